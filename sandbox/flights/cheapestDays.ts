import { sortBy } from 'es-toolkit';
import { adultPrice, lowestFares } from './lowestFares';

/** The days on which an adult can fly, the cheapest first, with the price of the ticket, taxes included. */
export function cheapestDays(
  route: string,
  firstDay: string,
  lastDay: string,
  { currency, now }: { currency: string; now: number },
): { day: string; price: number }[] {
  const search = {
    cabins: ['Y'],
    currency,
    party: { adult: 1, child: 0, infant: 0 },
    language: '',
    sold: new Map(),
    busy: false,
    now,
  } as const;
  return sortBy(
    lowestFares(route, firstDay, lastDay, search, adultPrice).map(({ day, fare }) => ({
      day,
      price: adultPrice(fare),
    })),
    ['price'],
  );
}
