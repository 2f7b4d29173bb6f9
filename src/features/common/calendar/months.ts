import { range } from 'es-toolkit';
import { type Day, dateOf } from '@/core/dates';

type Month = `${number}-${number}`;

export interface MonthDays {
  /** The month as "YYYY-MM". */
  key: Month;
  /** Seven places a week; those outside the month are empty. */
  weeks: (Day | undefined)[][];
}

function monthOf(key: Month, startOfWeekMonday: boolean): MonthDays {
  const first = dateOf(`${key}-01`);
  const emptyPlaces = (first.day() + (startOfWeekMonday ? 6 : 0)) % 7;
  const length = first.daysInMonth();
  const dayAt = (place: number): Day | undefined => {
    const day = place - emptyPlaces + 1;
    return day >= 1 && day <= length ? (`${key}-${String(day).padStart(2, '0')}` as Day) : undefined;
  };
  const weeks = range(Math.ceil((emptyPlaces + length) / 7)).map((week) =>
    range(7).map((weekday) => dayAt(week * 7 + weekday)),
  );
  return { key, weeks };
}

interface MonthRange {
  /** A day of the first month. */
  from: Day;
  /** How many months follow the first one. */
  further: number;
  startOfWeekMonday: boolean;
  /** Weeks that end before this day are left out, and months that begin after the last one: nothing in them can be chosen. */
  firstDay?: Day;
  lastDay?: Day;
}

export function listCalendarMonths({
  from,
  further,
  startOfWeekMonday,
  firstDay,
  lastDay,
}: MonthRange): MonthDays[] {
  const first = dateOf(from).startOf('month');
  return range(further + 1)
    .map((offset) => monthOf(first.add(offset, 'month').format('YYYY-MM') as Month, startOfWeekMonday))
    .map(({ key, weeks }) => ({
      key,
      weeks: weeks.filter((week) => week.some((day) => day && !(firstDay && day < firstDay))),
    }))
    .filter(({ key, weeks }) => weeks.length > 0 && !(lastDay && `${key}-01` > lastDay));
}
