import { toDay } from '@/app/core/dates';

export interface TripDates {
  dateStart?: Date;
  dateReturn?: Date;
}

export const NO_DATES: TripDates = {};

/**
 * Keeps what is chosen on days with flights ("YYYY-MM-DD"). Without a choice the trip begins today, if
 * there are flights.
 */
export function fitToFlights(
  dates: TripDates,
  outboundDays: readonly string[] | undefined,
  returnDays: readonly string[] | undefined,
): TripDates {
  const { dateStart, dateReturn } = dates;
  const hasFlights = (days: readonly string[], date: Date) => days.includes(toDay(date));

  if (!outboundDays?.length) return dateStart ? NO_DATES : dates;
  if (!dateStart) {
    const today = new Date();
    return hasFlights(outboundDays, today) ? { dateStart: today } : dates;
  }
  if (!hasFlights(outboundDays, dateStart)) return NO_DATES;
  return dateReturn && returnDays && !hasFlights(returnDays, dateReturn) ? { dateStart } : dates;
}
