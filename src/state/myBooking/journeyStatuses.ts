import { uniqBy } from 'es-toolkit';
import { backendClients } from '@/core/backends/clients';
import { spellingsOf } from '@/core/records/flights';
import { readRecords, recordsOf } from '@/core/records/reading';
import type { FlightLeg, Journey, Reservation, Segment } from '@/core/records/reservation';
import { anyFlag, anyText, partial, type Read, wallTime } from '@/core/shapes';
import { flightDay } from '../booking/flightTimes';
import { aside, getPatiently, path } from '../http';
import { isStanding } from './allowance';

const journeyStatus = partial({
  flightChangeRestriction: partial({ byFareClass: partial({ enabled: anyFlag }) }),
});

const end = partial({ airport: partial({ code: anyText }), localEstimatedTime: wallTime });
const statusLeg = partial({
  flightLegStatus: partial({ cancelled: anyFlag }),
  departure: end,
  arrival: end,
});
type StatusLeg = Read<typeof statusLeg>;
const flightStatus = partial({ legs: recordsOf(statusLeg) });

/**
 * What forbids to change a journey. Without an answer the traveller may try: the reservation system has the last word on a
 * change.
 */
async function fetchChangeRestriction(reservationKey: string, journeyKey: string) {
  const { velaApi } = backendClients;
  try {
    const address = path`/reservations/${reservationKey}/journeys/${journeyKey}/status`;
    const { data } = await velaApi.get(address, aside);
    return journeyStatus(data)?.flightChangeRestriction?.byFareClass?.enabled;
  } catch {
    return undefined;
  }
}

interface FlightOfDay {
  flight: Pick<Segment['flight'], 'airlineCode' | 'flightNumber'>;
  departure: Pick<Segment['departure'], 'localScheduledTime'>;
}

async function fetchStatusLegs(
  { flight, departure }: FlightOfDay,
  longestSilence?: number,
): Promise<StatusLeg[]> {
  for (const [attempt, flightNumber] of spellingsOf(flight).entries()) {
    const search = { airlineCode: flight.airlineCode.code, flightNumber, departure: flightDay(departure) };
    const answer = await getPatiently(
      '/RESTv1/flightStatuses',
      search,
      longestSilence,
    )(backendClients.sls).catch((error: unknown) => {
      // Some airlines refuse a flight number that they write otherwise.
      if (!attempt) throw error;
    });
    const [found] = readRecords(answer?.data, flightStatus);
    if (found) return found.legs ?? [];
  }
  return [];
}

const AIRLINE_CODE_LENGTH = 2;

/** Whether a flight doesn't take place, by its code and its planned day. */
export async function fetchIsCancelled(flightCode: string, day: string): Promise<boolean> {
  const flight = {
    airlineCode: { code: flightCode.slice(0, AIRLINE_CODE_LENGTH) },
    flightNumber: flightCode.slice(AIRLINE_CODE_LENGTH),
  };
  const legs = await fetchStatusLegs({ flight, departure: { localScheduledTime: day } }, aside.timeout);
  return legs.some(({ flightLegStatus }) => flightLegStatus?.cancelled);
}

/** A way with the times that are expected now in place of those that were known before. */
function withExpectedTimes<Way extends Pick<FlightLeg, 'departure' | 'arrival'>>(
  way: Way,
  legs: readonly StatusLeg[],
): Way {
  const endOf = (side: 'departure' | 'arrival') => {
    const found = legs.find((leg) => leg[side]?.airport?.code === way[side].airport.code);
    return { ...way[side], localEstimatedTime: found?.[side]?.localEstimatedTime };
  };
  return { ...way, departure: endOf('departure'), arrival: endOf('arrival') };
}

/** What is known of a journey's flights, by their numbers: which don't take place, and when the others leave and land. */
function withStatusLegs(journey: Journey, legsOf: (flightNumber: string) => readonly StatusLeg[]): Journey {
  const segments = journey.segments.map((segment) => {
    const legs = legsOf(segment.flight.flightNumber);
    const isCancelled = legs.some(({ flightLegStatus }) => flightLegStatus?.cancelled);
    return {
      ...withExpectedTimes(segment, legs),
      legs: segment.legs.map((leg) => withExpectedTimes(leg, legs)),
      flight: { ...segment.flight, isCancelled },
    };
  });
  return { ...journey, isJourneyCancelled: segments.some(({ flight }) => flight.isCancelled), segments };
}

async function withFlightStatuses(journey: Journey, longestSilence?: number): Promise<Journey> {
  const flights = uniqBy(journey.segments, ({ flight }) => flight.flightNumber);
  const found = await Promise.all(flights.map((segment) => fetchStatusLegs(segment, longestSilence)));
  return withStatusLegs(
    journey,
    (number) => found[flights.findIndex(({ flight }) => flight.flightNumber === number)] ?? [],
  );
}

async function withStatus(journey: Journey, reservationKey: string): Promise<Journey> {
  const [flightChangeRestriction, found] = await Promise.all([
    fetchChangeRestriction(reservationKey, journey.key),
    withFlightStatuses(journey),
  ]);
  return { ...found, flightChangeRestriction };
}

/** Drops the cancelled journeys, and finds out of each other one whether it takes place and may be changed. */
export async function fetchJourneyStatuses(reservation: Reservation): Promise<Reservation> {
  const standing = reservation.journeys.filter(isStanding);
  const journeys = await Promise.all(standing.map((journey) => withStatus(journey, reservation.key)));
  return { ...reservation, journeys };
}

/**
 * For check-in, which keeps all journeys, and goes on without an answer: the reservation system has the last word on it, too.
 */
export async function fetchFlightStatuses(reservation: Reservation): Promise<Reservation> {
  const journeys = await Promise.all(
    reservation.journeys.map((journey) =>
      isStanding(journey) ? withFlightStatuses(journey, aside.timeout).catch(() => journey) : journey,
    ),
  );
  return { ...reservation, journeys };
}

/** What is known of the open reservation's flights: the answer to a payment says nothing of it. */
export function withKnownStatuses(
  reservation: Reservation,
  known: readonly Pick<Journey, 'key' | 'segments'>[] = [],
): Reservation {
  const journeys = reservation.journeys.map((journey) => {
    const before = known.find(({ key }) => key === journey.key);
    if (!before) return journey;
    return withStatusLegs(journey, (number) =>
      before.segments
        .filter(({ flight }) => flight.flightNumber === number)
        .flatMap(({ flight, legs }) =>
          legs.map((leg) => ({ ...leg, flightLegStatus: { cancelled: flight.isCancelled } })),
        ),
    );
  });
  return { ...reservation, journeys };
}
