import { nameOfFare } from '../booking/sameFare';
import type { RootState } from '../rootState';
import { journeysOf } from '../trip/journeys';
import { openReservation } from '../trip/openReservation';
import { isInPlay, isLost, isOfPresent, mayBePaid, paymentInPlay, waitingPayments } from './records';
import type { PaymentRecord } from './types';

// What was begun before, and whether it may have been paid: for whoever pays once more.

export type RequestSubject = 'payment' | 'booking' | 'change';

/** What the latest request was: nothing is charged with a mere booking, nor before the page opens on which it is paid. */
export function subjectOfRequest({ purpose, stage, charged, sources }: PaymentRecord): RequestSubject {
  const isAnswered = stage !== 'sent' && stage !== 'lost';
  const isCharged = purpose === 'balance' || charged === 'at once' || (isAnswered && charged === 'on a page');
  // Of several tries for a new trip each may have charged something.
  if (isCharged || (purpose === 'trip' && sources.length)) return 'payment';
  return purpose === 'trip' ? 'booking' : 'change';
}

/** The flights of the new trip, as they are chosen now. */
export const chosenFares = (state: RootState) =>
  journeysOf(state)
    .map(({ flight }) => nameOfFare(flight))
    .join();

/**
 * All that was begun for the trip at hand and has come to no end, whatever was tried since. The same flights may be
 * somebody else's: good for a warning, and no more.
 */
export function earlierPayments(state: RootState): PaymentRecord[] {
  const inPlay = paymentInPlay(state);
  const isBooked = openReservation(state) !== undefined;
  const trip = isBooked ? inPlay : { tripId: state.booking.tripId, flights: chosenFares(state) };
  if (!trip) return [];
  const isPresent = isOfPresent(state);
  return state.paymentRecords.filter(
    (payment) =>
      isInPlay(state, payment) ||
      (trip.tripId !== undefined && payment.tripId === trip.tripId) ||
      (isPresent(payment) &&
        payment.purpose === 'trip' &&
        payment.flights === trip.flights &&
        // Another booking for the same flights is another traveller's, or is paid for itself.
        !(isBooked && payment.booking)),
  );
}

/** Another attempt for the same new trip, which may have booked and paid it. */
export const lostTry = (state: RootState, { tripId }: PaymentRecord): PaymentRecord | undefined =>
  waitingPayments(state).find((other) => isLost(other) && other.tripId === tripId);

/** Whether a booking for the trip as it was before is kept until it is paid: paying now would make another one beside it. */
const isKeptBeside = (state: RootState, { stage, booking, tripId }: PaymentRecord) =>
  stage === 'open' && booking && tripId && tripId === state.booking.tripId && !openReservation(state);

/** Payments that may make paying now paying or booking twice, and about which the traveller hasn't been asked yet. */
export const earlierRisks = (state: RootState): PaymentRecord[] =>
  earlierPayments(state).filter((payment) => {
    const subject = subjectOfRequest(payment);
    // Nothing was paid with a mere booking: it matters to whoever books once more.
    const isHarmless = subject === 'change' || (subject === 'booking' && openReservation(state));
    const isRisk = mayBePaid(payment) || isKeptBeside(state, payment);
    return isRisk && !payment.isPaidAnyway && !isHarmless;
  });

/** Whether a payment still has no end, for messages about it: they close when it has one. */
export const isStillWaiting =
  (getState: () => RootState, { id }: PaymentRecord) =>
  () =>
    getState().paymentRecords.some((payment) => payment.id === id);
