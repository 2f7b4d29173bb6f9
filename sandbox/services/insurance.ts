/*
 * Quotes the insurance and finds it again by its purchase key, which holds the number of
 * travellers and the booking keys. insuranceQuote reads its own new key back through
 * findInsuredTrip, so it quotes only what can be found again.
 */
import { type Fare, findFare } from '../flights/bookingKey';
import { type Amount, amountRecord, fromDollars } from '../flights/money';

interface InsuredTrip {
  travellers: number;
  fares: readonly [Fare, ...Fare[]];
}

/** The one policy that is offered, for so many travellers on all of these journeys. */
export function insuranceQuote(travellers: number, bookingKeys: readonly string[]) {
  const purchaseKey = ['insurance', travellers, ...bookingKeys].join(':');
  const trip = findInsuredTrip(purchaseKey);
  return trip && { purchaseKey, chargeAmount: insurancePrice(trip) };
}

export function findInsuredTrip(purchaseKey: string): InsuredTrip | undefined {
  const [kind, travellers, ...bookingKeys] = purchaseKey.split(':');
  const [first, ...others] = bookingKeys.map(findFare).filter((fare) => fare !== undefined);
  // One unknown booking key voids the whole trip, since the filter then leaves fewer fares than
  // keys.
  const complete = first && others.length === bookingKeys.length - 1 && Number(travellers) > 0;
  return kind === 'insurance' && complete
    ? { travellers: Number(travellers), fares: [first, ...others] }
    : undefined;
}

export function insurancePrice({ travellers, fares }: InsuredTrip): Amount {
  const { currency } = fares[0];
  // Two travellers on two domestic journeys pay 2 × (2.5 + 2.5) = 10 dollars.
  const premiums = fares.map(({ itinerary }) =>
    fromDollars(itinerary.every(({ route }) => route.domestic) ? 2.5 : 9, currency),
  );
  return amountRecord({ base: travellers * premiums.reduce((sum, premium) => sum + premium, 0) }, currency);
}
