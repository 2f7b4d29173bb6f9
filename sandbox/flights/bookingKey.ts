import { type FareFamily, findFamily } from './fareFamilies';
import { findItinerary, type Itinerary, itineraryKey } from './itineraries';
import { isCurrency } from './money';

/** What somebody has chosen: these flights in this fare, at the price of this currency and promotion. */
export interface Fare {
  itinerary: Itinerary;
  family: FareFamily;
  currency: string;
  promoCode?: string;
}

/** The key of a fare, which says everything about it: nothing has to be remembered until somebody books. */
export function bookingKeyOf({ itinerary, family, currency, promoCode }: Fare): string {
  return [itineraryKey(itinerary), family.code, currency, ...(promoCode ? [promoCode] : [])].join('.');
}

export function findFare(bookingKey: string): Fare | undefined {
  const [flights = '', familyCode = '', currency = '', promoCode] = bookingKey.split('.');
  const itinerary = findItinerary(flights);
  const family = findFamily(familyCode);
  return itinerary && family && isCurrency(currency) ? { itinerary, family, currency, promoCode } : undefined;
}
