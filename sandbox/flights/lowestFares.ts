import { minBy } from 'es-toolkit';
import { bookingKeyOf, type Fare } from './bookingKey';
import { daysBetween } from './days';
import { saleEnd } from './deadlines';
import { itinerariesOn } from './itineraries';
import { baseFare, priceOf } from './pricing';
import { findRoute } from './routes';
import { offeredFamilies, type Search } from './travelOptions';

export interface DayFare {
  day: string;
  fare: Fare;
  /** An adult's fare before discount and tax, in smallest units. */
  base: number;
}

/** What an adult pays in all for a ticket. */
export const adultPrice = (fare: Fare): number =>
  priceOf(bookingKeyOf(fare), { adult: 1, child: 0, infant: 0 })?.totalAmount ?? Number.POSITIVE_INFINITY;

/** The fare of each day on which somebody can still fly that is the cheapest by `costOf`. */
export function lowestFares(
  cityPair: string,
  firstDay: string,
  lastDay: string,
  search: Search,
  costOf: (fare: Fare) => number = baseFare,
): DayFare[] {
  const route = findRoute(cityPair);
  if (!route) return [];
  const { currency, promoCode } = search;
  return daysBetween(firstDay, lastDay).flatMap((day) => {
    const fares = itinerariesOn(route, day, search.busy)
      .filter((itinerary) => saleEnd(itinerary) > search.now)
      .flatMap((itinerary) =>
        offeredFamilies(itinerary, search)
          .filter(({ left }) => left > 0)
          .map(({ family }) => ({ itinerary, family, currency, promoCode })),
      )
      .map((fare) => ({ fare, cost: costOf(fare) }));
    const cheapest = minBy(fares, ({ cost }) => cost);
    return cheapest ? [{ day, fare: cheapest.fare, base: baseFare(cheapest.fare) }] : [];
  });
}
