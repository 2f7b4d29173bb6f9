import { sortBy } from 'es-toolkit';
import { type Airport, airports, destinationsFrom, isDomestic } from '../data/network';

export interface Route {
  /** "DAD-SGN" */
  identifier: string;
  from: Airport;
  to: Airport;
  kilometres: number;
  domestic: boolean;
  /** The number of the pair of airports, the same in both directions; the flight numbers are made from it. */
  pair: number;
  back: boolean;
}

/** Places that joined later. Their routes are counted after all others, so that every flight keeps its number. */
const joinedLater: readonly string[] = ['IST', 'KWI'];

const connected = airports.flatMap((one, index) => {
  const destinations = new Set(destinationsFrom(one.code));
  return airports
    .slice(index + 1)
    .filter((other) => destinations.has(other))
    .map((other) => ({ one, other, joined: joinedLater.indexOf(other.code) }));
});

const routes = new Map<string, Route>();
for (const [pair, { one, other }] of sortBy(connected, ['joined']).entries()) {
  addRoute(one, other, pair, false);
  addRoute(other, one, pair, true);
}

function addRoute(from: Airport, to: Airport, pair: number, back: boolean): void {
  const identifier = `${from.code}-${to.code}`;
  const kilometres = distance(from, to);
  routes.set(identifier, { identifier, from, to, kilometres, domestic: isDomestic(from, to), pair, back });
}

export function findRoute(identifier: string): Route | undefined {
  return routes.get(identifier);
}

export function findRouteByPair(pair: number, back: boolean): Route | undefined {
  return [...routes.values()].find((route) => route.pair === pair && route.back === back);
}

export function reverse(identifier: string): string {
  return identifier.split('-').reverse().join('-');
}

/** The distance along the great circle, in kilometres. */
function distance(from: Airport, to: Airport): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const [one, other] = [radians(from.latitude), radians(to.latitude)];
  const between = radians(to.longitude - from.longitude);
  return (
    6371 * Math.acos(Math.sin(one) * Math.sin(other) + Math.cos(one) * Math.cos(other) * Math.cos(between))
  );
}

export const allRoutes = (): Route[] => [...routes.values()];
