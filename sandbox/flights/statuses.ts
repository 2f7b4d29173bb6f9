/*
 * Turns timetable flights into status records with planned and estimated times, delays and
 * cancellation. A flight's fate is worked out anew on each call from its key and the bookings
 * passed in, and nothing is stored, so the same input gives the same fate. Only the clock changes
 * what a record reveals: estimates and delays stay hidden until departure is near.
 */
import { findAirport } from '../data/network';
import type { Reservation } from '../reservations/reservation';
import { inLanguage } from '../texts/text';
import { chance } from './chance';
import { addDays, instantAt, wallTime } from './days';
import { allRoutes } from './routes';
import { airline, type Flight, flightsOn } from './timetable';

export interface StatusSearch {
  day: string;
  /** The flight number, without the airline's code. */
  number?: string;
  from?: string;
  to?: string;
}

const MINUTE = 60_000;
/** How long before departure it is known whether a flight will be late. */
const KNOWN_BEFORE_MS = 48 * 60 * MINUTE;

type Bookings = readonly Pick<Reservation, 'fares' | 'gate'>[];

/**
 * Whether a flight is cancelled, late or early. Most are on time, and on every run the same ones aren't. A flight that somebody
 * has booked takes place, and may be put off past midnight.
 */
export function fateOf({ key, from, day, departure }: Flight, bookings: Bookings) {
  const luck = chance('status', key);
  // Flights are built afresh on each lookup, so they are matched by key, not by identity.
  const booked = bookings.filter(({ fares }) =>
    fares.some(({ itinerary }) => itinerary.some((flight) => flight.key === key)),
  );
  const early = luck > 0.9 ? 5 : 0;
  if (booked.some(({ gate }) => gate?.pastMidnight)) {
    // Forty minutes past midnight on the next day, where the flight departs. One planned for 23:50
    // is thus 50 minutes late, whatever its luck.
    const putOffTo = instantAt(addDays(day, 1), 40, from.timeZone);
    return { isCancelled: false, late: (putOffTo - departure) / MINUTE, early };
  }
  // Delays run from 10 to 55 minutes in steps of five: a luck of 0.1 gives 10 + 5 * 4 = 30.
  const late = luck < 0.25 ? 10 + 5 * Math.floor(luck * 40) : 0;
  // This band lies apart from those for late and early, so a cancelled flight has neither.
  return { isCancelled: luck > 0.42 && luck < 0.45 && !booked.length, late, early };
}

/** The state of a day's flights as the airports tell it. */
export function flightStatuses(
  { day, number, from, to }: StatusSearch,
  bookings: Bookings,
  language: string,
) {
  // A filter left out matches everything. The result goes route by route, so it is not sorted by
  // time overall.
  return allRoutes()
    .filter((route) => (!from || route.from.code === from) && (!to || route.to.code === to))
    .flatMap((route) => flightsOn(route, day))
    .filter((flight) => !number || flight.number === number)
    .map((flight) => statusRecord(flight, bookings, language));
}

export function statusRecord(flight: Flight, bookings: Bookings, language: string) {
  // Also true once the flight has left, as the difference is then negative.
  const isKnown = flight.departure - Date.now() < KNOWN_BEFORE_MS;
  const { isCancelled, late, early } = fateOf(flight, bookings);
  const code = { code: airline };
  const end = (airportCode: string, scheduled: number, shift: number) => {
    const airport = findAirport(airportCode);
    if (!airport) throw new Error(`There is no airport ${airportCode}`);
    const estimated = scheduled + shift * MINUTE;
    return {
      now: {
        airport: { code: airportCode, name: inLanguage(airport.city, language) },
        localEstimatedTime: isKnown ? wallTime(estimated, airport.timeZone) : null,
        estimatedTime: isKnown ? new Date(estimated).toISOString() : null,
      },
      planned: {
        scheduledTime: new Date(scheduled).toISOString(),
        localScheduledTime: wallTime(scheduled, airport.timeZone),
      },
    };
  };
  const departure = end(flight.from.code, flight.departure, late);
  // An early flight still leaves on schedule; it only lands five minutes sooner.
  const arrival = end(flight.to.code, flight.arrival, late - early);
  const delay = (side: 'departure' | 'arrival') => ({
    delayApplicability: { departure: side === 'departure', arrival: side === 'arrival' },
    delayMinutes: late,
  });
  return {
    airlineCode: code,
    flightNumber: flight.number,
    legs: [
      {
        departure: departure.now,
        arrival: arrival.now,
        flightLeg: { departure: departure.planned, arrival: arrival.planned },
        aircraftModel: { name: flight.aircraft.name },
        delays: late && isKnown ? [delay('departure'), delay('arrival')] : [],
        flightLegStatus: { cancelled: isCancelled },
        flight: { airlineCode: code },
      },
    ],
  };
}
