import type { ShownLeg } from '@/features/common/flights/FlightLegCard';
import { flightNumbers } from '@/features/common/flights/flightNumbers';
import type { SelectedFlight } from '@/state/booking/types';
import type { JourneyView, ReservationPassengerView } from '@/state/myBooking/types';

/** A journey as the page shows it: as booked, or the flight that is about to replace it. */
export interface ShownJourney extends ShownLeg {
  key: string;
  isDeparture: boolean;
  isJourneyCancelled?: boolean;
  deadline?: boolean;
}

function toShownJourney({ flight }: SelectedFlight, { key, isDeparture }: JourneyView): ShownJourney {
  const [first] = flight.flights;
  const last = flight.flights.at(-1);
  if (!first || !last) throw new Error(`The flight ${flight.key} has no legs`);
  return {
    key,
    isDeparture,
    isEditingJourney: true,
    duration: flight.duration,
    cityPair: flight.cityPair.identifier,
    departure: first.departure,
    arrival: last.arrival,
    dateTimeDeparture: first.dateTimeDeparture,
    dateTimeArrival: last.dateTimeArrival,
    aircraftModel: first.aircraftModel,
    airlineCode: first.airlineCode,
    flightCode: flightNumbers(flight.flights),
  };
}

/** The journeys as they will be once the change is paid. */
export const withNewFlight = (
  journeys: readonly JourneyView[],
  changed: JourneyView | undefined,
  flight: SelectedFlight | undefined,
): readonly ShownJourney[] =>
  journeys.map((journey) =>
    changed && flight && journey.key === changed.key ? toShownJourney(flight, changed) : journey,
  );

type InfoTrip = ReservationPassengerView['infoTrip'];

/** A passenger's card with the airports of the changed way, which may lead from or to another one. */
export const withNewRoute = (passenger: InfoTrip, journeys: readonly ShownJourney[]): InfoTrip => ({
  ...passenger,
  trip: passenger.trip.map((way, position) => {
    const journey = journeys[position];
    if (!journey?.isEditingJourney || !way.from) return way;
    return { ...way, from: journey.departure.airport.code, come: journey.arrival.airport.code };
  }),
});
