import { bookingKeyOf } from './bookingKey';
import { type DayFare, lowestFares } from './lowestFares';
import { priceOf } from './pricing';

const oneAdult = { adult: 1, child: 0, infant: 0 };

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
    party: oneAdult,
    language: '',
    sold: new Map(),
    busy: false,
    now,
  } as const;
  const priceOfDay = ({ day, fare }: DayFare) => ({
    day,
    price: priceOf(bookingKeyOf(fare), oneAdult)?.totalAmount ?? Number.POSITIVE_INFINITY,
  });
  return lowestFares(route, firstDay, lastDay, search)
    .map(priceOfDay)
    .sort((one, other) => one.price - other.price)[0];
}
