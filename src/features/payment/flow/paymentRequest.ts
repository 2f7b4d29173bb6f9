import { pick } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { filterFlattenAndEmptyData, getTwoLetterLanguageCode } from '@/app/core/values';
import { toOrsina } from '@/state/booking/bookingRequest';
import type {
  CurrencyAmount,
  PassengerFormData,
  PaymentMethodRecord,
  PaymentTransaction,
} from '@/state/booking/types';
import { type EmptyRecord, isFilled } from '@/state/emptyRecord';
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
import type { PaymentRequest, ReservationChangeRequest } from '@/state/payment/types';
import type { InsuranceQuote } from '@/state/service/types';
import type { RootState } from '@/state/store';
import { acceptedVouchers, amountDue } from './amounts';

export type PaymentKind = keyof typeof App.paymentType;
export type PaymentCriteria = PaymentTransaction['paymentMethodCriteria'];

/** How the traveller wants to pay, and for what. */
export interface PaymentChoice {
  typeCall: TypeCall;
  kind: PaymentKind;
  method?: PaymentMethodRecord;
  criteria?: PaymentCriteria;
}

export const isNewBooking = (typeCall: TypeCall) =>
  typeCall === TYPE_CALL.BOOKING || typeCall === TYPE_CALL.MULTI_CITY_BOOKING;

export function reservationInPlay({ checkIn, myBooking }: RootState, typeCall: TypeCall) {
  const reservation =
    typeCall === TYPE_CALL.CHECKIN_MORE_ANCILLARY ? checkIn.reservation : myBooking.reservation;
  return isFilled<ReservationView>(reservation) ? reservation : undefined;
}

/** A change of flight that was given up stays in the store, and has no part in a check-in. */
export const journeyInChange = ({ myBooking }: RootState, typeCall: TypeCall) =>
  typeCall === TYPE_CALL.CHECKIN_MORE_ANCILLARY ? undefined : myBooking.journeyChooseEdit;

function transaction(
  state: RootState,
  { method, criteria, typeCall }: PaymentChoice & { method: PaymentMethodRecord },
  totalAmount: number,
  fees: CurrencyAmount[] | null = null,
): PaymentTransaction {
  const currency = state.payment.currency ??
    reservationInPlay(state, typeCall)?.bookingInformation.currency ?? { code: '' };
  return {
    paymentMethod: pick(method, ['key', 'identifier', 'description']),
    paymentMethodCriteria: criteria ?? null,
    currencyAmounts: [{ totalAmount, currency, exchangeRate: 1 }],
    processingCurrencyAmounts: fees,
    allPassengers: true,
  };
}

/** What the payment would take now; shown and charged are always the same. */
export const selectAmountDue = ({ payment, booking }: RootState, typeCall: TypeCall) =>
  amountDue(isNewBooking(typeCall) ? payment : { ...payment, totalQuotation: 0 }, booking.voucher_data);

/** The chosen method pays what the vouchers leave. */
function toTransactions(state: RootState, choice: PaymentChoice): PaymentTransaction[] | null {
  const { payment, booking } = state;
  const { method } = choice;
  const due = selectAmountDue(state, choice.typeCall);
  const fees = payment.processing_fee.length ? payment.processing_fee : null;
  const transactions = [
    ...(method && due > 0 ? [transaction(state, { ...choice, method }, due, fees)] : []),
    ...acceptedVouchers(booking.voucher_data),
  ];
  return transactions.length ? transactions : null;
}

/** The number of a signed-in club member goes with the booking when he is the first passenger. */
function withLoyaltyNumber(
  passengers: readonly PassengerFormData[],
  { infoUser }: RootState['auth'],
): readonly PassengerFormData[] {
  const [first, ...others] = passengers;
  if (!first || first.loyaltyNumber || !infoUser.userLoyaltyNumber) return passengers;
  const isSamePerson =
    first.name === infoUser.firstName &&
    first.surName === infoUser.lastName &&
    (first.middleName ?? '') === (infoUser.middleName ?? '');
  return isSamePerson ? [{ ...first, loyaltyNumber: infoUser.userLoyaltyNumber }, ...others] : passengers;
}

const chosenInsurance = (insurance: InsuranceQuote | EmptyRecord) =>
  isFilled(insurance) && insurance.purchaseKey ? insurance : undefined;

function newBooking(
  state: RootState,
  { kind, typeCall }: PaymentChoice,
  paymentTransactions: PaymentTransaction[] | null,
): PaymentRequest {
  const { booking, service, system, auth } = state;
  const isMultiCity = typeCall === TYPE_CALL.MULTI_CITY_BOOKING;
  const { chosenSeats, chosenAncillaries } = service.multiCityBooking;
  const insurance = chosenInsurance(service.CardInsurance);
  const request = toOrsina({
    departureFlight: booking.departureFlight,
    arrivalFlight: booking.arrivalFlight,
    multiCityFlights: isMultiCity ? booking.multiCityBooking.selectedFlights : undefined,
    passengers: withLoyaltyNumber(booking.passengers, auth),
    seats: isMultiCity ? { chosenSeats } : { ...service.seatsChoose },
    ancillaries: isMultiCity ? chosenAncillaries : service.chooseAncillary,
    paymentTransactions,
    insurancePolicies: insurance ? [{ purchaseKey: insurance.purchaseKey }] : null,
    paymentType: kind,
    languageCode: getTwoLetterLanguageCode(system.language),
  });
  return { ...request, SendMail: booking.sendReservation.email, typeCall };
}

/** What the traveller holds and what he wants to hold, as lists. */
function servicesOf({ service }: RootState, { isMultiCityBooking }: ReservationView) {
  const { chosenSeats, chosenSeatsCache, chosenAncillaries, chosenAncillariesCache } =
    service.multiCityBooking;
  return isMultiCityBooking
    ? {
        seats: chosenSeats,
        heldSeats: chosenSeatsCache ?? [],
        ancillaries: filterFlattenAndEmptyData(chosenAncillaries, true),
        heldAncillaries: filterFlattenAndEmptyData(chosenAncillariesCache, true),
      }
    : {
        seats: filterFlattenAndEmptyData({ ...service.seatsChoose }),
        heldSeats: filterFlattenAndEmptyData({ ...service.seatsChooseCache }),
        ancillaries: filterFlattenAndEmptyData(service.chooseAncillary, true),
        heldAncillaries: filterFlattenAndEmptyData(service.chooseAncillaryCache, true),
      };
}

function reservationChange(
  state: RootState,
  { kind, typeCall }: PaymentChoice,
  paymentTransactions: PaymentTransaction[] | null,
): ReservationChangeRequest {
  const reservation = reservationInPlay(state, typeCall);
  if (!reservation) throw new Error('There is no reservation to pay for');
  const { seats, heldSeats, ancillaries, heldAncillaries } = servicesOf(state, reservation);
  const insurance = chosenInsurance(state.service.CardInsurance);
  const insurancePolicies = insurance ? { ...insurance, totalOld: reservation.remainingAmount } : null;
  const common = {
    paymentTransactions,
    purchaseKey: insurance?.purchaseKey,
    PaymentType: App.paymentType[kind],
    reservationCode: reservation.locator,
    reservationKey: reservation.key,
    typePayment: kind,
    Ancillaries: ancillaries,
    SeatSelections: seats,
    insurancePolicies,
    passengers: reservation.passengers,
    remainingAmount: reservation.remainingAmount,
  };

  const journey = journeyInChange(state, typeCall);
  if (journey) {
    const bookingKey = state.myBooking.flightSelected?.fareOption.bookingKey;
    return {
      ...common,
      journeyKey: journey.key,
      passengerJourneyDetails: journey.passengerJourneyDetails.map((detail) => ({
        ...detail,
        bookingKey: bookingKey ?? detail.bookingKey,
      })),
      JourneyIndex: journey.index,
      DepartureAirport: journey.from.code,
      ArrivalAirport: journey.to.code,
      OldBaggage: heldAncillaries,
    };
  }

  // Who isn't checking in now keeps what he has.
  const checkingIn = new Set(state.checkIn.passengers.map(({ passengerKey }) => passengerKey));
  const kept =
    typeCall === TYPE_CALL.CHECKIN_MORE_ANCILLARY
      ? heldAncillaries.filter(({ passenger }) => !passenger.key || !checkingIn.has(passenger.key))
      : [];
  return {
    ...common,
    handlingAncillary: [...ancillaries, ...kept],
    handlingSeat: seats,
    oldAncillary: heldAncillaries,
    oldSeat: heldSeats,
    Insurance: insurancePolicies,
  };
}

/** Pays: one action for each of the four things that can be paid for. */
export function payAction(state: RootState, choice: PaymentChoice) {
  const transactions = toTransactions(state, choice);
  if (isNewBooking(choice.typeCall)) return pay_to_fly(newBooking(state, choice, transactions));
  const change = reservationChange(state, choice, transactions);
  if (change.remainingAmount) return paymentDueBalance(change);
  if (journeyInChange(state, choice.typeCall)) return paymentChangeFlight(change);
  return paymentReservationAddAncillary(change);
}

/** Asks what the method costs on top, for the whole price: vouchers don't lower the fee. */
export function quoteAction(state: RootState, choice: PaymentChoice & { method: PaymentMethodRecord }) {
  const transactions = [transaction(state, choice, state.payment.totalPrice)];
  if (isNewBooking(choice.typeCall)) return getProcessingFee(newBooking(state, choice, transactions));
  const change = reservationChange(state, choice, transactions);
  return journeyInChange(state, choice.typeCall)
    ? getProcessingFeeEditFlight(change)
    : getProcessingFeeReservation(change);
}
