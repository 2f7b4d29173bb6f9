import { hasPassed, toDay } from '@/app/core/dates';

export interface TripDates {
  dateStart?: Date;
  dateReturn?: Date;
}

export const NO_DATES: TripDates = {};

/** A day that has passed meanwhile is no choice any more. */
const stillToCome = (date: Date | undefined) => (date && hasPassed(date) ? undefined : date);

/** Keeps what is chosen on days with flights ("YYYY-MM-DD"). Without a choice the trip begins today, if there are any. */
export function fitToFlights(
  dates: TripDates,
  outboundDays: readonly string[] | undefined,
  returnDays: readonly string[] | undefined,
): TripDates {
  const dateStart = stillToCome(dates.dateStart) ?? new Date();
  if (!outboundDays?.includes(toDay(dateStart))) return dates.dateStart ? NO_DATES : dates;
  const back = stillToCome(dates.dateReturn);
  const dateReturn = back && returnDays?.includes(toDay(back)) === false ? undefined : back;
  const isAsChosen = dateStart === dates.dateStart && dateReturn === dates.dateReturn;
  return isAsChosen ? dates : { dateStart, dateReturn };
}
