import { minBy } from 'es-toolkit';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { getDisplayingFareChargeAmountPropertyName } from '@/state/booking/prices';
import { amountOf } from './prices';

/** Whether a fare is sold out for a party that needs so many seats. Not every airline counts the seats that are left. */
export const isSoldOut = (
  { fareValidity, availability }: { fareValidity?: { soldOut?: boolean }; availability?: number },
  seats: number,
): boolean => fareValidity?.soldOut === true || (availability ?? seats) < seats;

/** Whether a fare can be bought: nobody is told of a price that they can't have. */
export const canBuy = ({ fareValidity, isNonCombinable }: FareOption): boolean =>
  !fareValidity.soldOut && !isNonCombinable;

/** The price that travellers see and compare, with or without taxes, as the airline wishes. */
export const shownPrice = (
  { fareCharges }: FareOption,
  field = getDisplayingFareChargeAmountPropertyName(),
): number => amountOf(fareCharges[0], field);

/** The lowest fare that can be bought on these flights; of equal fares the first. */
export function lowestFare(options: readonly Pick<TravelOption, 'fareOptions'>[]): FareOption | undefined {
  const field = getDisplayingFareChargeAmountPropertyName();
  const fares = options.flatMap(({ fareOptions }) => fareOptions.filter(canBuy));
  return minBy(fares, (fare) => shownPrice(fare, field));
}
