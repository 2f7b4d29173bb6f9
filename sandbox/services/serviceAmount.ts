import type { Fare } from '../flights/bookingKey';
import type { Itinerary } from '../flights/itineraries';
import { type Amount, amountRecord, fromDollars } from '../flights/money';
import { taxShareOf } from '../flights/pricing';

/** What travellers pay for a service that costs this many dollars on a short flight at home, taxes included. */
export function serviceAmount(dollars: number, itinerary: Itinerary, { currency }: Fare): Amount {
  const total = fromDollars(dollars * distanceFactor(itinerary), currency);
  const base = Math.round(total / (1 + taxShareOf(itinerary)));
  return amountRecord({ base, tax: total - base }, currency);
}

function distanceFactor(itinerary: Itinerary): number {
  if (itinerary.some(({ route }) => route.kilometres > 4500)) return 2.5;
  return itinerary.every(({ route }) => route.domestic) ? 1 : 1.5;
}
