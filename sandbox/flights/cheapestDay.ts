import { minBy } from 'es-toolkit';
import { adultPrice, lowestFares } from './lowestFares';

/** The day on which an adult flies for the least, with the price of the ticket, taxes included. */
export function cheapestDay(
  route: string,
  firstDay: string,
  lastDay: string,
  { currency, now }: { currency: string; now: number },
): { day: string; price: number } | undefined {
  const search = {
    cabins: ['Y'],
    currency,
    party: { adult: 1, child: 0, infant: 0 },
    language: '',
    sold: new Map(),
    busy: false,
    now,
  } as const;
  return minBy(
    lowestFares(route, firstDay, lastDay, search, adultPrice).map(({ day, fare }) => ({
      day,
      price: adultPrice(fare),
    })),
    ({ price }) => price,
  );
}
