import type { Fare } from '../flights/bookingKey';
import type { Itinerary } from '../flights/itineraries';
import { type Amount, amountRecord, fromDollars } from '../flights/money';
import { taxShareOf } from '../flights/pricing';

/** The price of a service that costs this many dollars on a short flight at home. */
export function serviceAmount(dollars: number, itinerary: Itinerary, { currency }: Fare): Amount {
  const base = fromDollars(dollars * distanceFactor(itinerary), currency);
  return amountRecord({ base, tax: Math.round(base * taxShareOf(itinerary)) }, currency);
}

function distanceFactor(itinerary: Itinerary): number {
  if (itinerary.some(({ route }) => route.kilometres > 4500)) return 2.5;
  return itinerary.every(({ route }) => route.domestic) ? 1 : 1.5;
}
