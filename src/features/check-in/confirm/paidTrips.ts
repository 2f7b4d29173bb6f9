import { describeServices } from '@/features/common/services/tripServices';
import { getActiveJourneys } from '@/state/myBooking/allowance';
import type { RootState } from '@/state/rootState';
import { ofJourney, servicesOf } from '@/state/trip/journeys';
import { reservationAtCheckIn } from '@/state/trip/openReservation';

/** What everybody who checks in will have on each way once the services are paid. */
export function paidTrips(state: RootState) {
  const { passengers, journey, seatsChoose = [] } = state.checkIn;
  const reservation = reservationAtCheckIn(state);
  if (!reservation) return [];
  const services = servicesOf(state);
  // `infoTrip.trip` has an entry for each journey that isn't cancelled.
  const journeys = getActiveJourneys(reservation.journeys);
  return passengers.flatMap((passenger) => {
    if (passenger.isCheckin) return [];
    const { infoTrip, passengerKey } = passenger;
    const trip = infoTrip.trip.map((way, position) => {
      const { key, index = 0 } = journeys[position] ?? {};
      const chosen = ofJourney(services, index);
      const newSeats = key === journey?.key ? seatsChoose : [];
      const seats = [...chosen.seats, ...newSeats];
      return { ...way, ...describeServices(passengerKey, { ...chosen, seats }) };
    });
    return { ...infoTrip, trip };
  });
}
