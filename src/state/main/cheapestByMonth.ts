import type { FaresByDate, FaresByMonth } from './types';

export function cheapestByMonth(fares: FaresByDate): FaresByMonth {
  const cheapest: FaresByMonth = {};
  for (const [day, fare] of Object.entries(fares)) {
    const month = Number(day.slice(5, 7));
    cheapest[month] = Math.min(fare, cheapest[month] ?? fare);
  }
  return cheapest;
}
