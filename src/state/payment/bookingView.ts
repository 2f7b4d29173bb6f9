import { omit } from 'es-toolkit';
import type { Reservation } from '@/core/records/reservation';
import { withKnownStatuses } from '../myBooking/journeyStatuses';
import { mapDataReservation } from '../myBooking/reservationView';
import type { ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { openReservation } from '../trip/openReservation';
import { hasEnded, outcomeOf, showsIn } from './bookingState';
import type { PaymentResult } from './types';

/** Travellers as requests name them: who has an infant on their lap, and who owns the booking, is for the app alone. */
export const travellersOf = ({ passengers }: Pick<ReservationView, 'passengers'>) =>
  passengers.map((passenger) => omit(passenger, ['lap', 'reservationOwner']));

/** A booking as the pages of a payment show it, whoever has answered with it: only the app knows the cancelled flights. */
export const viewOf = (reservation: Reservation, state: RootState): ReservationView =>
  mapDataReservation(withKnownStatuses(reservation, openReservation(state)?.journeys), {
    services: state.service,
  });

/** The payment under way, with its booking as it is now. Where it is paid, and how much, only the first answer says. */
export function renewed(data: ReservationView, state: RootState): PaymentResult {
  const { payment } = state.payment;
  const begun = payment?.data.locator === data.locator ? payment : undefined;
  const change = state.paymentRecords.find(({ booking }) => booking?.locator === data.locator);
  // The airline may still show the booking as it was before the change: that owes nothing for it.
  const isOutdated = change && !showsIn(change, data) && !hasEnded(data) && data.remainingAmount <= 0;
  if (begun && isOutdated) return begun;
  const awaited = begun?.data.paymentTransactions.filter(({ key }) => !key) ?? [];
  const made = data.paymentTransactions.filter(({ key }) => key);
  // Some airlines list money that is still to come as if it had come.
  const isOwed = data.remainingAmount > 0 || (change !== undefined && outcomeOf(change, data) !== 'paid');
  const open = begun && isOwed && { paymentTransactions: [...awaited, ...made] };
  // What was begun for a booking that existed before makes no new one.
  const isBooking = begun ? Boolean(begun.isBooking) : !openReservation(state);
  return { ...begun, isBooking, record: change ?? begun?.record, data: { ...begun?.data, ...data, ...open } };
}
