import type { TravelOption } from '@/state/booking/types';

const DAY_MS = 86_400_000;

const dayNumber = (localTime = '') => Date.parse(localTime.slice(0, 10)) / DAY_MS;

/** The route with "+1" behind an arrival on the day after the departure, so that nobody books a night off. */
export function withArrivalDay(option: TravelOption): TravelOption {
  const { flights, toTimeHours } = option;
  const later =
    dayNumber(flights.at(-1)?.arrival.localScheduledTime) -
    dayNumber(flights[0]?.departure.localScheduledTime);
  if (!later) return option;
  return { ...option, toTimeHours: `${toTimeHours} ${later > 0 ? '+' : '−'}${Math.abs(later)}` };
}
