import { type Airport, airports, destinationsFrom, isDomestic } from '../data/network';

export interface Route {
  /** "DAD-SGN" */
  identifier: string;
  from: Airport;
  to: Airport;
  kilometres: number;
  domestic: boolean;
  /** Both directions share the number of their pair, from which the flight numbers are made. */
  pair: number;
  back: boolean;
}

const routes = new Map<string, Route>();
let pairs = 0;
for (const [index, one] of airports.entries()) {
  const connected = new Set(destinationsFrom(one.code));
  for (const other of airports.slice(index + 1).filter((airport) => connected.has(airport))) {
    addRoute(one, other, pairs, false);
    addRoute(other, one, pairs, true);
    pairs += 1;
  }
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

/** Along the great circle. */
function distance(from: Airport, to: Airport): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const [one, other] = [radians(from.latitude), radians(to.latitude)];
  const between = radians(to.longitude - from.longitude);
  return (
    6371 * Math.acos(Math.sin(one) * Math.sin(other) + Math.cos(one) * Math.cos(other) * Math.cos(between))
  );
}

export const allRoutes = (): Route[] => [...routes.values()];
