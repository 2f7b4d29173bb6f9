import type { ShownLeg } from './FlightLegCard';

const DAY_MS = 86_400_000;

/** The days between departure and arrival as raised digits, small enough to leave the flight's duration its room. */
const RAISED: Record<number, string> = { [-1]: '⁻¹', 1: '⁺¹', 2: '⁺²', 3: '⁺³' };

const dayNumber = (localTime = '') => Date.parse(localTime.slice(0, 10)) / DAY_MS;

interface TimedRoute {
  toTimeHours: string;
  flights: readonly Pick<ShownLeg, 'departure' | 'arrival'>[];
}

/** The route with "⁺¹" behind an arrival on the day after the departure. */
export function withArrivalDay<Route extends TimedRoute>(route: Route): Route {
  const { flights, toTimeHours } = route;
  const later =
    dayNumber(flights.at(-1)?.arrival.localScheduledTime) -
    dayNumber(flights[0]?.departure.localScheduledTime);
  return later ? { ...route, toTimeHours: toTimeHours + (RAISED[later] ?? '') } : route;
}
