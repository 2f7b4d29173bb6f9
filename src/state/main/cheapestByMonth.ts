import type { FaresByDate } from './types';

/** The lowest fares by month, 1 to 12. */
export function cheapestByMonth(fares: FaresByDate): Record<number, number> {
  const cheapest: Record<number, number> = {};
  for (const [day, fare] of Object.entries(fares)) {
    const month = Number(day.slice(5, 7));
    cheapest[month] = Math.min(fare, cheapest[month] ?? fare);
  }
  return cheapest;
}
