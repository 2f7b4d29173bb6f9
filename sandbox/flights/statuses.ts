import { findAirport } from '../data/network';
import { inLanguage } from '../texts/text';
import { chance } from './chance';
import { wallTime } from './days';
import { allRoutes } from './routes';
import { airline, type Flight, flightsOn } from './timetable';

export interface StatusSearch {
  day: string;
  /** Without the airline's code. */
  number?: string;
  from?: string;
  to?: string;
}

const MINUTE = 60_000;

/** Most flights leave on time; the same ones are late or cancelled on every run. */
function fateOf({ key }: Flight) {
  const luck = chance('status', key);
  const late = luck < 0.25 ? 10 + 5 * Math.floor(luck * 40) : 0;
  const early = luck > 0.9 ? 5 : 0;
  return { isCancelled: luck > 0.42 && luck < 0.45, late, early };
}

/** The state of a day's flights as the airports tell it. */
export function flightStatuses({ day, number, from, to }: StatusSearch, language: string) {
  return allRoutes()
    .filter((route) => (!from || route.from.code === from) && (!to || route.to.code === to))
    .flatMap((route) => flightsOn(route, day))
    .filter((flight) => !number || flight.number === number)
    .map((flight) => statusRecord(flight, language));
}

function statusRecord(flight: Flight, language: string) {
  const { isCancelled, late, early } = fateOf(flight);
  const code = { code: airline };
  const end = (airportCode: string, scheduled: number, shift: number) => {
    const airport = findAirport(airportCode);
    if (!airport) throw new Error(`There is no airport ${airportCode}`);
    const estimated = scheduled + shift * MINUTE;
    return {
      now: {
        airport: { code: airportCode, name: inLanguage(airport.city, language) },
        localEstimatedTime: wallTime(estimated, airport.timeZone),
        estimatedTime: new Date(estimated).toISOString(),
      },
      planned: {
        scheduledTime: new Date(scheduled).toISOString(),
        localScheduledTime: wallTime(scheduled, airport.timeZone),
      },
    };
  };
  const departure = end(flight.from.code, flight.departure, late);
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
        delays: late ? [delay('departure'), delay('arrival')] : [],
        flightLegStatus: { cancelled: isCancelled },
        flight: { airlineCode: code },
      },
    ],
  };
}
