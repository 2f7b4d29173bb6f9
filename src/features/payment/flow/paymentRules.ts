import { App } from '@/app/core/constants/app';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import type { RootState } from '@/state/store';
import {
  isNewBooking,
  journeyInChange,
  type PaymentKind,
  reservationInPlay,
  selectAmountDue,
} from './paymentRequest';

/** A fare that may be changed for nothing. */
const freeOfChangeFees = (fareFamily: string | undefined) =>
  fareFamily === App.Premora || fareFamily === App.Deluxe;

export function hasSomethingToPay(state: RootState, typeCall: TypeCall): boolean {
  const journey = journeyInChange(state, typeCall);
  return (
    isNewBooking(typeCall) ||
    (journey !== undefined && !freeOfChangeFees(journey.tickedClass)) ||
    reservationInPlay(state, typeCall)?.isPayment === true ||
    state.payment.totalPrice > 0
  );
}

/** Who pays later pays no fee, and neither does a voucher that covers the whole booking. */
export function needsFeeQuote(state: RootState, typeCall: TypeCall, kind: PaymentKind): boolean {
  if (kind === 'pay_later' || !hasSomethingToPay(state, typeCall)) return false;
  return !isNewBooking(typeCall) || selectAmountDue(state, typeCall) > 0;
}

/** A booking that has been finished or given up can't be paid from a screen that was left open. */
export function isStillPayable({ booking }: RootState, typeCall: TypeCall): boolean {
  if (typeCall === TYPE_CALL.BOOKING) return Boolean(booking.departureFlight);
  return typeCall !== TYPE_CALL.MULTI_CITY_BOOKING || booking.multiCityBooking.selectedFlights.length > 0;
}
