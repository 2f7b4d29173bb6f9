import type { Airport } from '../data/network';
import { type Aircraft, longHaul, shortHaul } from './aircraft';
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
const numbersPerPair = 12;
const firstNumber = 100;

/** On this route the sandbox can put on far more flights than usual, to see how the app copes. */
const busyPair = 'DAD-SGN';
const busyFlightsPerDay = 60;
const firstBusyNumber = 5000;

/** The flights of a day, by time of departure. */
export function flightsOn(route: Route, day: string, busy = false): Flight[] {
  const crowded = busy && route.pair === findRoute(busyPair)?.pair;
  const count = crowded ? busyFlightsPerDay : flightsPerDay(route, day);
  return Array.from({ length: count }, (_, slot) => flight(route, day, slot, count, crowded));
}

export function findFlight(key: string): Flight | undefined {
  const [, number, year, month, date] = /^MQ(\d+)-(\d{4})(\d\d)(\d\d)$/.exec(key) ?? [];
  const day = `${year}-${month}-${date}`;
  if (!number || !isDay(day)) return undefined;
  const crowded = Number(number) >= firstBusyNumber;
  const position = Number(number) - (crowded ? firstBusyNumber : firstNumber);
  const pair = crowded ? findRoute(busyPair)?.pair : Math.floor(position / numbersPerPair);
  const route = pair === undefined ? undefined : findRouteByPair(pair, position % 2 === 1);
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
    aircraft: kilometres > longHaulKilometres ? longHaul : shortHaul,
  };
}

/** Thin routes rest on some weekdays; long ones begin in the two big cities only. */
function flightsPerDay({ from, to, kilometres, domestic, pair }: Route, day: string): number {
  const turn = (weekday(day) + pair) % 7;
  const viaHome = from.code === 'DAD' || to.code === 'DAD';
  if (kilometres > longHaulKilometres) return !viaHome && [0, 2, 4, 5].includes(turn) ? 1 : 0;
  if (pair === findRoute('DAD-SGN')?.pair || pair === findRoute('DAD-HAN')?.pair) return 6;
  if (domestic) return kilometres > 1000 ? 5 : 3;
  return turn === 1 || turn === 4 ? 0 : 2;
}

/** From six in the morning to eleven at night, when the last ones land after midnight. */
function departureMinute(route: Route, slot: number, count: number): number {
  const [first, last] = [6 * 60, 23 * 60];
  const step = (last - first) / Math.max(1, count - 1);
  const shift = chance(route.identifier, slot) * Math.min(40, step);
  const minute = count === 1 ? 9 * 60 + chance(route.identifier) * 14 * 60 : first + slot * step + shift;
  return Math.floor(minute / 5) * 5;
}
