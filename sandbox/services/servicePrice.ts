import type { Amount } from '../flights/money';
import { extraPrice, findExtraOffer } from './extraOptions';
import { findInsuredTrip, insurancePrice } from './insurance';
import { findSeatSelection, seatPrice } from './seatSelections';

/** What one unit costs, by the key with which the app chooses a seat, an extra or the insurance. */
export function servicePriceOf(key: string): Amount | undefined {
  const seat = findSeatSelection(key);
  if (seat) return seatPrice(seat);
  const offer = findExtraOffer(key);
  if (offer) return extraPrice(offer);
  const trip = findInsuredTrip(key);
  return trip && insurancePrice(trip);
}
