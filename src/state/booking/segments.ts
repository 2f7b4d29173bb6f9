import type { FlightEnd } from '@/core/records/flights';

interface Flight {
  flightCode: string;
  departure: FlightEnd;
  arrival: FlightEnd;
}

/** The flights of a journey, a flight with a stop counted once: seats are chosen for the whole of it. */
export function reduceFlightToSegments<Leg extends Flight>({
  flights,
}: {
  flights: readonly Leg[];
}): (Leg & { cityPair: string })[] {
  const segments: (Leg & { cityPair: string })[] = [];
  for (const flight of flights) {
    const previous = segments.at(-1);
    const isContinued = previous?.flightCode === flight.flightCode;
    const first = isContinued ? (segments.pop() ?? flight) : flight;
    const cityPair = `${first.departure.airport.code}-${flight.arrival.airport.code}`;
    segments.push({ ...first, arrival: flight.arrival, cityPair });
  }
  return segments;
}
