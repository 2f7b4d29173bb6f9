import type { CheckInReservation } from '@/state/checkIn/types';
import type { JourneyView } from '@/state/myBooking/types';
import { getAncillary, getSeatCheckin } from '@/state/service/actions';

/** Nothing is sold for a flight that has left, or that is cancelled. */
const extrasOf = ({ journeys }: CheckInReservation) =>
  (['departureFlight', 'arrivalFlight'] as const).flatMap((keyTrip, position) => {
    const trip = journeys[position];
    const key = !trip?.wasDeadline && !trip?.isCancelled && trip?.passengerJourneyDetails[0]?.bookingKey;
    return key ? [getAncillary({ key, keyTrip })] : [];
  });

/** What the steps of a check-in show: the seats of the journey, and the services for the whole booking. */
export function askForServices(journey: JourneyView, reservation: CheckInReservation) {
  const { number, locator, passengers } = reservation;
  return [
    getSeatCheckin({
      keyFlight: journey.nameType,
      bookingKey: journey.passengerJourneyDetails[0]?.bookingKey ?? '',
      reservationNumber: number,
      reservationLocator: locator,
      journeyKey: journey.key,
      passengerLastName: passengers[0]?.surName ?? '',
    }),
    ...extrasOf(reservation),
  ];
}

export const knowsExtras = (reservation: CheckInReservation, offered: object) =>
  extrasOf(reservation).every(({ payload }) => payload.keyTrip in offered);
