import { pick } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { TypeCall } from '@/core/constants/enums';
import { flows, isNewBooking } from '@/core/constants/flows';
import { payable } from '@/core/money';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { PaymentMethodRecord, PaymentTransaction } from '@/core/records/payments';
import type { InsuranceQuote } from '@/core/records/services';
import { getTwoLetterLanguageCode, trimUnicode } from '@/core/text';
import { selectUser } from '@/state/auth/selectors';
import { toOrsina } from '@/state/booking/bookingRequest';
import type { PassengerFormData } from '@/state/booking/types';
import { type EmptyRecord, isFilled } from '@/state/emptyRecord';
import { toDataEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { ReservationView } from '@/state/myBooking/types';
import {
  getProcessingFee,
  getProcessingFeeEditFlight,
  getProcessingFeeReservation,
  pay_to_fly,
  paymentChangeFlight,
  paymentDueBalance,
  paymentReservationAddAncillary,
} from '@/state/payment/actions';
import { travellersOf } from '@/state/payment/bookingView';
import { type PaymentKind, paymentKinds } from '@/state/payment/kinds';
import type { PaymentRequest, ReservationChangeRequest } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { hasWishes, journeysOf, servicesOf } from '@/state/trip/journeys';
import { listExtras, servicesChange } from '@/state/trip/servicesChange';
import { nothing } from '@/state/trip/wishes';
import { amountDue, selectVouchers, voucherAmount } from './price/amounts';

export type PaymentCriteria = PaymentTransaction['paymentMethodCriteria'];

/** How the traveller wants to pay, and for what. */
export interface PaymentChoice {
  typeCall: TypeCall;
  kind: PaymentKind;
  method?: PaymentMethodRecord;
  /** What the method asks for. Some bring headers of their own along, which the paying request carries. */
  criteria?: PaymentCriteria;
  /** What else a bank's gateway wants to know, such as where it sends the traveller back to. */
  dataMore?: Record<string, unknown>;
}

/** The reservation that the flow changes; a new booking has none yet. */
export function reservationInPlay(state: RootState, typeCall: TypeCall) {
  const slice = flows[typeCall].reservation;
  const reservation = slice && state[slice].reservation;
  return reservation && isFilled<ReservationView>(reservation) ? reservation : undefined;
}

const isCheckingIn = (typeCall: TypeCall) => flows[typeCall].reservation === 'checkIn';

/** The journey that is to be changed, and its new flight. A change that was given up has no part in a check-in. */
export function flightChange({ myBooking }: RootState, typeCall: TypeCall) {
  const { journeyChooseEdit: journey, flightSelected: flight } = myBooking;
  return journey && flight && !isCheckingIn(typeCall) ? { journey, flight } : undefined;
}

/** What is paid for a reservation stands in its own currency, whatever travellers search in by now. */
export const selectCurrency = (state: RootState, typeCall: TypeCall) =>
  reservationInPlay(state, typeCall)?.bookingInformation.currency ?? state.payment.currency;

function transaction(
  state: RootState,
  { method, criteria, typeCall }: PaymentChoice & { method: PaymentMethodRecord },
  totalAmount: number,
  fees: CurrencyAmount[] | null = null,
): PaymentTransaction {
  const currency = selectCurrency(state, typeCall) ?? { code: '' };
  return {
    paymentMethod: pick(method, ['key', 'identifier', 'description']),
    paymentMethodCriteria: criteria ?? null,
    currencyAmounts: [{ totalAmount, currency, exchangeRate: 1 }],
    processingCurrencyAmounts: fees,
    allPassengers: true,
  };
}

/** What the payment would take now; shown and charged are always the same. */
export const selectAmountDue = (state: RootState, typeCall: TypeCall) =>
  payable(
    amountDue(
      state.payment,
      selectVouchers(state),
      isNewBooking(typeCall) || flightChange(state, typeCall) !== undefined,
    ),
    selectCurrency(state, typeCall)?.code,
  );

/** The chosen method pays what the vouchers leave. */
function toTransactions(state: RootState, choice: PaymentChoice): PaymentTransaction[] | null {
  const { method } = choice;
  const due = selectAmountDue(state, choice.typeCall);
  const { processing_fee } = state.payment;
  const fees = processing_fee.length ? processing_fee : null;
  const transactions = [
    ...(method && due > 0 ? [transaction(state, { ...choice, method }, due, fees)] : []),
    ...selectVouchers(state)
      .filter(voucherAmount)
      .map((voucher) => ({ ...voucher, allPassengers: true })),
  ];
  return transactions.length ? transactions : null;
}

/** A name as a ticket has it, without the accents that accounts keep. */
const onTicket = (name?: string | null) => trimUnicode(name ?? '').trim();

/** The passengers, the first one with their club number if they are the member who is signed in. */
function withLoyaltyNumber(
  passengers: readonly PassengerFormData[],
  infoUser: RootState['auth']['infoUser'],
): readonly PassengerFormData[] {
  const [first, ...others] = passengers;
  if (!first || first.loyaltyNumber || !infoUser.userLoyaltyNumber) return passengers;
  const isSamePerson =
    onTicket(first.name) === onTicket(infoUser.firstName) &&
    onTicket(first.surName) === onTicket(infoUser.lastName) &&
    onTicket(first.middleName) === onTicket(infoUser.middleName);
  return isSamePerson ? [{ ...first, loyaltyNumber: infoUser.userLoyaltyNumber }, ...others] : passengers;
}

const chosenInsurance = (insurance: InsuranceQuote | EmptyRecord) =>
  isFilled(insurance) && insurance.purchaseKey ? insurance : undefined;

/** The insurance that is booked with a new trip. */
export function insurancePoliciesOf({ service }: RootState) {
  const insurance = chosenInsurance(service.CardInsurance);
  return insurance ? [{ purchaseKey: insurance.purchaseKey }] : null;
}

function newBookingRequest(
  state: RootState,
  { kind, dataMore }: PaymentChoice,
  paymentTransactions: PaymentTransaction[] | null,
): PaymentRequest {
  const { booking, system } = state;
  const request = toOrsina({
    journeys: journeysOf(state),
    passengers: withLoyaltyNumber(booking.passengers, selectUser(state)),
    paymentTransactions,
    insurancePolicies: insurancePoliciesOf(state),
    paymentType: kind,
    languageCode: getTwoLetterLanguageCode(system.language),
  });
  return { ...request, ...dataMore, SendMail: booking.sendReservation.email };
}

function reservationChange(
  state: RootState,
  { kind, typeCall, dataMore }: PaymentChoice,
  paymentTransactions: PaymentTransaction[] | null,
): ReservationChangeRequest {
  const reservation = reservationInPlay(state, typeCall);
  if (!reservation) throw new Error('There is no reservation to pay for');
  const changing = flightChange(state, typeCall);
  const services = servicesOf(state);
  const insurance = chosenInsurance(state.service.CardInsurance);
  const insurancePolicies = insurance ? { ...insurance, totalOld: reservation.remainingAmount } : null;
  const common = {
    paymentTransactions,
    purchaseKey: insurance?.purchaseKey,
    PaymentType: App.paymentType[kind],
    reservationCode: reservation.locator,
    reservationKey: reservation.key,
    typePayment: kind,
    Ancillaries: listExtras(services),
    SeatSelections: [...services.seats],
    insurancePolicies,
    ...dataMore,
    passengers: travellersOf(reservation),
    remainingAmount: reservation.remainingAmount,
  };

  if (changing) {
    const { journey, flight } = changing;
    return {
      ...common,
      ...toDataEditFlight(journey, reservation, flight),
      DepartureAirport: journey.from.code,
      ArrivalAirport: journey.to.code,
      OldBaggage: listExtras(state.service.heldFrom ?? nothing),
    };
  }
  return { ...common, ...servicesChange(state, reservation), Insurance: insurancePolicies };
}

/** Pays: one action for each of the four things that can be paid for. */
export function payAction(state: RootState, choice: PaymentChoice) {
  const { typeCall, criteria, kind } = choice;
  const transactions = toTransactions(state, choice);
  const extraHeadersData = criteria?.extraHeadersData as Record<string, string> | undefined;
  if (isNewBooking(typeCall)) {
    return pay_to_fly({ ...newBookingRequest(state, choice, transactions), typeCall, extraHeadersData });
  }
  const change = { ...reservationChange(state, choice, transactions), extraHeadersData };
  const isOtherFlight = flightChange(state, typeCall) !== undefined;
  // Orsina takes the money alone: what it is for has to be in the booking before.
  const isAddedFirst = paymentKinds[kind].requestTo === 'Orsina' && hasWishes(state) && !isOtherFlight;
  if (change.remainingAmount && !isAddedFirst) return paymentDueBalance(change);
  if (isOtherFlight) return paymentChangeFlight(change);
  return paymentReservationAddAncillary({ ...change, typeCall });
}

/** Asks what the method costs on top, for the whole price: vouchers don't lower the fee. */
export function quoteAction(state: RootState, choice: PaymentChoice & { method: PaymentMethodRecord }) {
  const transactions = [transaction(state, choice, state.payment.totalPrice)];
  if (isNewBooking(choice.typeCall)) return getProcessingFee(newBookingRequest(state, choice, transactions));
  const change = reservationChange(state, choice, transactions);
  return flightChange(state, choice.typeCall)
    ? getProcessingFeeEditFlight(change)
    : getProcessingFeeReservation(change);
}
