import type { TypeCall } from '@/core/constants/enums';
import { flows, isNewBooking } from '@/core/constants/flows';
import { isReadyToPay } from '@/features/common/bookingSteps/steps';
import { checkIsPaymentEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { ReservationView } from '@/state/myBooking/types';
import { flightsIn, hasEnded, isPaid } from '@/state/payment/bookingState';
import { type PaymentKind, paymentKinds } from '@/state/payment/kinds';
import { FeeQuoteStatus } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { hasWishes } from '@/state/trip/journeys';
import { flightChange, reservationInPlay, selectAmountDue } from './paymentRequest';

export function hasSomethingToPay(state: RootState, typeCall: TypeCall): boolean {
  if (isNewBooking(typeCall) || state.payment.totalPrice > 0) return true;
  const journey = flightChange(state, typeCall)?.journey;
  return checkIsPaymentEditFlight(journey, reservationInPlay(state, typeCall)).isPaymentEditFlight;
}

/** Whether there is another flight, or extras: these are confirmed on the payment page also when they cost nothing more. */
const hasSomethingToChange = (state: RootState, typeCall: TypeCall): boolean =>
  flightChange(state, typeCall) !== undefined || hasWishes(state);

/** Whether a purchase ends with the answer; with all other ways it begins with a reservation that is still to be paid. */
export const endsWithAnswer = (kind: PaymentKind) => paymentKinds[kind].ends === 'with answer';

/** Whether a payment was begun on a provider's page, and its end isn't known: another one might take the money twice. */
export const hasOpenPayment = ({ payment }: RootState, kind: PaymentKind) =>
  !endsWithAnswer(kind) && payment.payment !== null && !isPaid(payment.payment);

/**
 * Whether a way to pay may cost a fee: paying later doesn't, nor does what is free, or paid by vouchers. What another flight
 * costs only a quotation says.
 */
export function needsFeeQuote(state: RootState, typeCall: TypeCall, kind: PaymentKind): boolean {
  if (kind === 'pay_later' || !hasSomethingToPay(state, typeCall)) return false;
  return flightChange(state, typeCall) !== undefined || selectAmountDue(state, typeCall) > 0;
}

/** Whether it is known that nothing is to be paid: a fee may still make something of nothing. */
export const costsNothing = (state: RootState, typeCall: TypeCall, kind: PaymentKind): boolean =>
  selectAmountDue(state, typeCall) <= 0 &&
  (state.payment.statusGetProcessingFee === FeeQuoteStatus.Quoted || !needsFeeQuote(state, typeCall, kind));

/**
 * Whether a traveller's wishes were for a booking that the airline doesn't have any more: somebody else has changed its flights,
 * or has left something to be paid, before which no other flight can be taken.
 */
export const isOutdated = (
  state: RootState,
  typeCall: TypeCall,
  before: ReservationView,
  now: ReservationView,
): boolean =>
  (hasSomethingToChange(state, typeCall) && flightsIn(before) !== flightsIn(now)) ||
  (flightChange(state, typeCall) !== undefined && now.remainingAmount > before.remainingAmount);

/** Whether there is still something to pay: a screen that was left open may be for what was given up, or paid elsewhere. */
export function isStillPayable(state: RootState, typeCall: TypeCall): boolean {
  if (isNewBooking(typeCall)) return isReadyToPay(state);
  const reservation = reservationInPlay(state, typeCall);
  if (state.booking.departureFlight || !reservation || hasEnded(reservation)) return false;
  return state.payment.totalPrice > 0 || hasSomethingToChange(state, typeCall);
}

/** Whether another flight may still cost a fee, which is quoted together with the insurance. */
export const awaitsChangeFee = (state: RootState, typeCall: TypeCall): boolean =>
  flightChange(state, typeCall) !== undefined && state.payment.travelInsuranceFee === undefined;

/** Whether nothing is to be paid in any way. Check-in buys free extras by itself. */
export const isSurelyFree = (state: RootState, typeCall: TypeCall): boolean =>
  !awaitsChangeFee(state, typeCall) &&
  flows[typeCall].reservation !== 'checkIn' &&
  isStillPayable(state, typeCall) &&
  selectAmountDue(state, typeCall) <= 0;
