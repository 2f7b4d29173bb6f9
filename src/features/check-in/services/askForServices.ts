import type { CheckInReservation } from '@/state/checkIn/types';
import type { JourneyView } from '@/state/myBooking/types';
import { getAncillary, getSeatCheckin } from '@/state/service/actions';

/** Nothing is sold for a flight that has left, or that is cancelled. */
export const askForExtras = ({ journeys }: CheckInReservation) =>
  (['departureFlight', 'arrivalFlight'] as const).flatMap((keyTrip, position) => {
    const trip = journeys[position];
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

export const knowsExtras = (reservation: CheckInReservation, offered: object) =>
  askForExtras(reservation).every(({ payload }) => payload.keyTrip in offered);
