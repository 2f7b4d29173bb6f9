import { uniqBy } from 'es-toolkit';
import { backendClients } from '@/core/backends/clients';
import { spellingsOf } from '@/core/records/flights';
import { readRecords, recordsOf } from '@/core/records/reading';
import type { Journey, Reservation, Segment } from '@/core/records/reservation';
import { anyFlag, partial } from '@/core/shapes';
import { flightDay } from '../booking/flightTimes';
import { aside, get, path } from '../http';
import { isStanding } from './allowance';

const journeyStatus = partial({
  flightChangeRestriction: partial({ byFareClass: partial({ enabled: anyFlag }) }),
});

const flightStatus = partial({
  legs: recordsOf(partial({ flightLegStatus: partial({ cancelled: anyFlag }) })),
});

/** Without an answer the traveller may try; the reservation system has the last word on a change. */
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

async function isFlightCancelled({ flight, departure }: Segment, longestSilence?: number): Promise<boolean> {
  for (const [attempt, flightNumber] of spellingsOf(flight).entries()) {
    const search = { airlineCode: flight.airlineCode.code, flightNumber, departure: flightDay(departure) };
    const answer = await get(
      '/RESTv1/flightStatuses',
      search,
      longestSilence,
    )(backendClients.sls).catch((error: unknown) => {
      // Some refuse a number that they write otherwise.
      if (!attempt) throw error;
    });
    const [found] = readRecords(answer?.data, flightStatus);
    if (found) return found.legs?.some(({ flightLegStatus }) => flightLegStatus?.cancelled) ?? false;
  }
  return false;
}

/** Finds out which of a journey's flights don't take place. */
async function withFlightStatuses(journey: Journey, longestSilence?: number): Promise<Journey> {
  const flights = uniqBy(journey.segments, ({ flight }) => flight.flightNumber);
  const cancelled = await Promise.all(flights.map((segment) => isFlightCancelled(segment, longestSilence)));
  const cancelledNumbers = flights
    .filter((_, position) => cancelled[position])
    .map(({ flight }) => flight.flightNumber);
  return {
    ...journey,
    isJourneyCancelled: cancelledNumbers.length > 0,
    segments: journey.segments.map((segment) => ({
      ...segment,
      flight: { ...segment.flight, isCancelled: cancelledNumbers.includes(segment.flight.flightNumber) },
    })),
  };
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

/** Check-in keeps all journeys, and goes on without an answer: the reservation system has the last word on it, too. */
export async function fetchFlightStatuses(reservation: Reservation): Promise<Reservation> {
  const journeys = await Promise.all(
    reservation.journeys.map((journey) =>
      isStanding(journey) ? withFlightStatuses(journey, aside.timeout).catch(() => journey) : journey,
    ),
  );
  return { ...reservation, journeys };
}

/** Cancelled flights as they are known of the open reservation: the answer to a payment says nothing of them. */
export function withKnownStatuses(
  reservation: Reservation,
  known: readonly Pick<Journey, 'key' | 'isJourneyCancelled' | 'segments'>[] = [],
): Reservation {
  const journeys = reservation.journeys.map((journey) => {
    const before = known.find(({ key }) => key === journey.key);
    if (!before?.isJourneyCancelled) return journey;
    const segments = journey.segments.map((segment, position) => {
      const isCancelled = before.segments[position]?.flight.isCancelled;
      return { ...segment, flight: { ...segment.flight, isCancelled } };
    });
    return { ...journey, isJourneyCancelled: true, segments };
  });
  return { ...reservation, journeys };
}
