import { type Airport, hubs } from '../data/network';
import { type Aircraft, jumbo, longHaul, regional, shortHaul, shortHaulInTheEvening } from './aircraft';
import { chance } from './chance';
import { instantAt, isDay, weekday } from './days';
import { findRoute, findRouteByPair, type Route } from './routes';

export const airline = 'MQ';

export interface Flight {
  /** "MQ112-20260301": number and day; `findFlight` finds the flight again by it. */
  key: string;
  number: string;
  route: Route;
  from: Airport;
  to: Airport;
  /** The day at the airport of departure. */
  day: string;
  departure: number;
  arrival: number;
  aircraft: Aircraft;
}

const longHaulKilometres = 4500;
/** The longest route for the propeller aircraft. */
const regionalKilometres = 450;
const flightsBetweenHubs = 6;
const firstNumber = 100;
const numbersPerPair = 12;

/** The pair of airports between which the sandbox can put on far more flights than usual, to see how the app copes. */
const busyPair = findRoute('DAD-SGN')?.pair ?? 0;
const busyFlightsPerDay = 60;
const firstBusyNumber = 5000;

/** The flights of a day, by time of departure. */
export function flightsOn(route: Route, day: string, busy = false): Flight[] {
  const crowded = busy && route.pair === busyPair;
  const count = crowded ? busyFlightsPerDay : flightsPerDay(route, day);
  return Array.from({ length: count }, (_, slot) => flight(route, day, slot, count, crowded));
}

/** Finds a flight by its key, also an additional one that was taken off again: somebody may have booked it. */
export function findFlight(key: string): Flight | undefined {
  const [, number, year, month, date] = /^MQ(\d+)-(\d{4})(\d\d)(\d\d)$/.exec(key) ?? [];
  const day = `${year}-${month}-${date}`;
  if (!number || !isDay(day)) return undefined;
  const crowded = Number(number) >= firstBusyNumber;
  const pair = crowded ? busyPair : Math.floor((Number(number) - firstNumber) / numbersPerPair);
  const route = findRouteByPair(pair, Number(number) % 2 === 1);
  return route && flightsOn(route, day, crowded).find((candidate) => candidate.key === key);
}

function flight(route: Route, day: string, slot: number, count: number, crowded: boolean): Flight {
  const { from, to, kilometres, pair } = route;
  const number =
    (crowded ? firstBusyNumber : firstNumber + pair * numbersPerPair) + slot * 2 + Number(route.back);
  const departure = instantAt(day, departureMinute(route, slot, count), from.timeZone);
  const minutes = Math.round((30 + kilometres / 13.2) / 5) * 5;
  return {
    key: `${airline}${number}-${day.replaceAll('-', '')}`,
    number: String(number),
    route,
    from,
    to,
    day,
    departure,
    arrival: departure + minutes * 60_000,
    aircraft: aircraftFor(route, slot),
  };
}

function aircraftFor({ identifier, kilometres }: Route, slot: number): Aircraft {
  if (kilometres > longHaulKilometres) return identifier.includes('IST') ? jumbo : longHaul;
  if (kilometres <= regionalKilometres) return regional;
  const isLast = slot === flightsBetweenHubs - 1;
  return isLast && ['DAD-SGN', 'SGN-DAD'].includes(identifier) ? shortHaulInTheEvening : shortHaul;
}

/** How many flights a route has on a day. Thin routes rest on some weekdays; long ones begin in the two big cities only. */
function flightsPerDay({ from, to, kilometres, domestic, pair }: Route, day: string): number {
  const turn = (weekday(day) + pair) % 7;
  const fromHome = from.code === 'DAD' || to.code === 'DAD';
  if (kilometres > longHaulKilometres) return !fromHome && [0, 2, 4, 5].includes(turn) ? 1 : 0;
  if (hubs.has(from.code) && hubs.has(to.code)) return flightsBetweenHubs;
  if (domestic) return 3;
  return turn === 1 || turn === 4 ? 0 : 2;
}

/** When the day's n-th flight leaves: they are spread from six in the morning until shortly before midnight. */
function departureMinute(route: Route, slot: number, count: number): number {
  const [first, last] = [6 * 60, 23 * 60 + 50];
  const position = (slot + 0.9 * chance(route.identifier, slot)) / count;
  return Math.floor((first + position * (last - first)) / 5) * 5;
}
