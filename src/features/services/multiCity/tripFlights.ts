import { useMemo } from 'react';
import { positionsOn, toServiceFlight } from '@/features/common/services/reservationServices';
import type { ServiceFlight, ServicePassenger } from '@/features/common/services/serviceRow';
import { useAppSelector } from '@/state/hooks';
import { getUpcomingActiveJourneys } from '@/state/myBooking/allowance';
import type { ReservationView } from '@/state/myBooking/types';
import { filterInfantPass } from '@/state/service/choices';
import { journeysOf } from '@/state/trip/journeys';

/** One of many flights that services are chosen for. */
export interface TripFlight extends ServiceFlight {
  /** The flight's number, from 1. The journeys of a reservation keep theirs when the first ones have left. */
  index: number;
  /** The journey's key, which only those of a reservation have. */
  journeyKey?: string;
  /** The positions of those who fly on it, in the list of passengers. */
  positions: readonly number[];
}

export interface ServicedTrip {
  /** The flights that services can still be chosen for. */
  flights: TripFlight[];
  /** How many flights the whole trip has. */
  count: number;
  /** The passengers without the infants. */
  passengers: readonly ServicePassenger[];
  isManaged: boolean;
  /** The position of the flight with which a service begins; the first one, where it isn't given. */
  firstFlight?: number;
}

/** The journeys of a reservation that haven't left. */
export const flightsOfReservation = ({ journeys }: Pick<ReservationView, 'journeys'>) =>
  getUpcomingActiveJourneys(journeys).map((journey) => ({
    ...toServiceFlight(journey),
    index: journey.index,
    journeyKey: journey.key,
  }));

/** The flights and travellers of the reservation that is open, else of the trip that is being booked. */
export function useServicedTrip(choosing?: readonly ServicePassenger[]): ServicedTrip {
  const chosen = useAppSelector(journeysOf);
  const formPassengers = useAppSelector(({ booking }) => booking.passengers);
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);

  return useMemo(() => {
    const everybody: readonly ServicePassenger[] = choosing ?? reservation?.passengers ?? formPassengers;
    const passengers = filterInfantPass(everybody);
    if (!reservation) {
      const positions = passengers.map((_, position) => position);
      const flights = chosen.map(({ index, flight }) => ({ ...flight, index, positions }));
      return { flights, count: flights.length, passengers, isManaged: false };
    }
    return {
      flights: flightsOfReservation(reservation)
        .map((flight) => ({ ...flight, positions: positionsOn(flight, passengers, reservation) }))
        .filter(({ positions }) => positions.length),
      count: reservation.journeys.length,
      passengers,
      isManaged: true,
    };
  }, [chosen, formPassengers, reservation, choosing]);
}
