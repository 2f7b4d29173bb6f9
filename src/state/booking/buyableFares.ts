import { minBy } from 'es-toolkit';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { getDisplayingFareChargeAmountPropertyName } from '@/core/values';
import { amountOf } from './prices';

/** For a party that needs so many seats; not every airline counts those that are left. */
export const isSoldOut = (
  { fareValidity, availability }: { fareValidity?: { soldOut?: boolean }; availability?: number },
  seats: number,
): boolean => fareValidity?.soldOut === true || (availability ?? seats) < seats;

/** Nobody is told of a price that they can't have. */
export const canBuy = ({ fareValidity, isNonCombinable }: FareOption): boolean =>
  !fareValidity.soldOut && !isNonCombinable;

/** What travellers see and compare: with or without taxes, as the airline wishes. */
export const shownPrice = (
  { fareCharges }: FareOption,
  field = getDisplayingFareChargeAmountPropertyName(),
): number => amountOf(fareCharges[0], field);

/** Of flights one after the other, for a day or a single one; of equal fares the first. */
export function lowestFare(options: readonly Pick<TravelOption, 'fareOptions'>[]): FareOption | undefined {
  const field = getDisplayingFareChargeAmountPropertyName();
  const fares = options.flatMap(({ fareOptions }) => fareOptions.filter(canBuy));
  return minBy(fares, (fare) => shownPrice(fare, field));
}
