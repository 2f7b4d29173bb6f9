import { type Day, stillToCome, today } from '@/core/dates';

export interface TripDates {
  dateStart?: Day;
  dateReturn?: Day;
}

export const NO_DATES: TripDates = {};

/** Keeps the chosen days that have flights. Without a choice the trip begins today, if there are flights then. */
export function fitToFlights(
  dates: TripDates,
  outboundDays: readonly Day[] | undefined,
  returnDays: readonly Day[] | undefined,
): TripDates {
  const dateStart = stillToCome(dates.dateStart) ?? today();
  if (!outboundDays?.includes(dateStart)) return dates.dateStart ? NO_DATES : dates;
  const back = stillToCome(dates.dateReturn);
  const dateReturn = back && returnDays?.includes(back) === false ? undefined : back;
  const isAsChosen = dateStart === dates.dateStart && dateReturn === dates.dateReturn;
  return isAsChosen ? dates : { dateStart, dateReturn };
}
