import { addDays, type Day, stillToCome, today } from '@/core/dates';

export interface TripDates {
  dateStart?: Day;
  dateReturn?: Day;
}

export const NO_DATES: TripDates = {};

/** Keeps the chosen days that have flights. Without a choice the trip begins today, or tomorrow once today's last flight has gone. */
export function fitToFlights(
  dates: TripDates,
  outboundDays: readonly Day[] | undefined,
  returnDays: readonly Day[] | undefined,
): TripDates {
  const next = [today(), addDays(today(), 1)].find((day) => outboundDays?.includes(day));
  const dateStart = stillToCome(dates.dateStart) ?? next;
  if (!dateStart || !outboundDays?.includes(dateStart)) return dates.dateStart ? NO_DATES : dates;
  const back = stillToCome(dates.dateReturn);
  const isPossible = back && back >= dateStart && returnDays?.includes(back) !== false;
  const dateReturn = isPossible ? back : undefined;
  const isAsChosen = dateStart === dates.dateStart && dateReturn === dates.dateReturn;
  return isAsChosen ? dates : { dateStart, dateReturn };
}
