import type { Fare } from './bookingKey';
import { daysBetween } from './days';
import { itinerariesOn } from './itineraries';
import { baseFare } from './pricing';
import { findRoute } from './routes';
import { offeredFamilies, type Search } from './travelOptions';

export interface DayFare {
  day: string;
  fare: Fare;
  /** An adult's fare before discount and tax, in smallest units. */
  base: number;
}

/** The cheapest fare of each day on which somebody can still fly. */
export function lowestFares(cityPair: string, firstDay: string, lastDay: string, search: Search): DayFare[] {
  const route = findRoute(cityPair);
  if (!route) return [];
  const { currency, promoCode } = search;
  return daysBetween(firstDay, lastDay).flatMap((day) => {
    const fares = itinerariesOn(route, day, search.busy)
      .filter(([first]) => first.departure > search.now)
      .flatMap((itinerary) =>
        offeredFamilies(itinerary, search)
          .filter(({ left }) => left > 0)
          .map(({ family }) => ({ itinerary, family, currency, promoCode })),
      )
      .map((fare) => ({ day, fare, base: baseFare(fare) }));
    return fares.length > 0 ? [fares.reduce((one, other) => (other.base < one.base ? other : one))] : [];
  });
}
