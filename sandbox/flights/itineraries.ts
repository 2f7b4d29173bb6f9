import { hubs } from '../data/network';
import { addDays } from './days';
import { findRoute, type Route } from './routes';
import { type Flight, findFlight, flightsOn } from './timetable';

/** One flight, or two with a change of aircraft. */
export type Itinerary = readonly [Flight, ...Flight[]];

const shortestChange = 75 * 60_000;
const longestChange = 9 * 3_600_000;
/** The shortest route, in kilometres, that is also sold with a change: on others that would take longer than the flight. */
const shortestRouteWithChange = 1300;
const longestDetour = 1.35;

/** All ways to travel a route on a day, by time of departure. */
export function itinerariesOn(route: Route, day: string, busy = false): Itinerary[] {
  const direct = flightsOn(route, day, busy).map((flight): Itinerary => [flight]);
  const changing = [...hubs].flatMap((hub) => connections(route, hub, day));
  return [...direct, ...changing].sort((one, other) => one[0].departure - other[0].departure);
}

export function itineraryKey(itinerary: Itinerary): string {
  return itinerary.map(({ key }) => key).join('_');
}

export function findItinerary(key: string): Itinerary | undefined {
  const keys = key.split('_');
  const [first, ...others] = keys.map(findFlight).filter((flight) => flight !== undefined);
  return first && others.length === keys.length - 1 ? [first, ...others] : undefined;
}

function connections(route: Route, hub: string, day: string): Itinerary[] {
  const first = findRoute(`${route.from.code}-${hub}`);
  const second = findRoute(`${hub}-${route.to.code}`);
  if (!first || !second || route.kilometres < shortestRouteWithChange) return [];
  if (first.kilometres + second.kilometres > route.kilometres * longestDetour) return [];
  const feeders = flightsOn(first, day);
  const onward = [0, 1, 2].flatMap((later) => flightsOn(second, addDays(day, later)));
  // Of several flights that reach the same onward one, only the last is offered: it means the shortest wait.
  return onward.flatMap((next) => {
    const feeder = feeders.findLast(({ arrival }) => {
      const wait = next.departure - arrival;
      return wait >= shortestChange && wait <= longestChange;
    });
    return feeder ? [[feeder, next] as const] : [];
  });
}
