/*
 * Builds the store actions that request extras and seats at check-in, and tells whether the extras
 * are there already. That test derives the same requests as the loading does, so the two can't
 * disagree about which journeys count.
 */
import type { CheckInReservation } from '@/state/checkIn/types';
import type { JourneyView } from '@/state/myBooking/types';
import { getAncillary, getSeatCheckin } from '@/state/service/actions';

/** Requests for the extras of one journey, or of all. Nothing is sold for a journey that has begun or is cancelled. */
export const askForExtras = ({ journeys }: CheckInReservation, only?: JourneyView) =>
  (['departureFlight', 'arrivalFlight'] as const).flatMap((keyTrip, position) => {
    // The position pairs the names with the journeys: the first is departureFlight, the second
    // arrivalFlight. A reservation with one journey yields no arrivalFlight request, as no key is
    // found for it.
    const trip = journeys[position];
    if (only && trip?.key !== only.key) return [];
    const key = !trip?.wasDeadline && !trip?.isCancelled && trip?.passengerJourneyDetails[0]?.bookingKey;
    return key ? [getAncillary({ key, keyTrip })] : [];
  });

export const askForSeats = (journey: JourneyView, { number, locator, passengers }: CheckInReservation) =>
  getSeatCheckin({
    keyFlight: journey.nameType,
    bookingKey: journey.passengerJourneyDetails[0]?.bookingKey ?? '',
    reservationNumber: number,
    reservationLocator: locator,
    journeyKey: journey.key,
    passengerLastName: passengers[0]?.surName ?? '',
  });

/**
 * An entry under the trip's name is enough, even an empty one. With no requests to make, the
 * result is true.
 */
export const knowsExtras = (
  reservation: CheckInReservation,
  journey: JourneyView | undefined,
  offered: object,
) => askForExtras(reservation, journey).every(({ payload }) => payload.keyTrip in offered);
