import { range } from 'es-toolkit';
import { dayjs, ISO_DAY } from '@/app/core/dates';
import type { Day } from './dayRules';

export interface MonthDays {
  /** "YYYY-MM" */
  key: string;
  /** Seven places a week; those outside the month are empty. */
  weeks: (Day | undefined)[][];
}

function monthOf(key: string, startOfWeekMonday: boolean): MonthDays {
  const first = dayjs(`${key}-01`, ISO_DAY, true);
  const emptyPlaces = (first.day() + (startOfWeekMonday ? 6 : 0)) % 7;
  const length = first.daysInMonth();
  const dayAt = (place: number): Day | undefined => {
    const day = place - emptyPlaces + 1;
    return day >= 1 && day <= length ? `${key}-${String(day).padStart(2, '0')}` : undefined;
  };
  const weeks = range(Math.ceil((emptyPlaces + length) / 7)).map((week) =>
    range(7).map((weekday) => dayAt(week * 7 + weekday)),
  );
  return { key, weeks };
}

interface MonthRange {
  /** A day of the first month. */
  from: Date;
  /** Months after the first one. */
  further: number;
  startOfWeekMonday: boolean;
  /** Weeks that end before this day are left out: nothing in them can be chosen. */
  firstDay?: Day;
}

export function listCalendarMonths({
  from,
  further,
  startOfWeekMonday,
  firstDay = '',
}: MonthRange): MonthDays[] {
  const first = dayjs(from).startOf('month');
  return range(further + 1)
    .map((offset) => monthOf(first.add(offset, 'month').format('YYYY-MM'), startOfWeekMonday))
    .map(({ key, weeks }) => ({
      key,
      weeks: weeks.filter((week) => week.some((day) => day && day >= firstDay)),
    }))
    .filter(({ weeks }) => weeks.length > 0);
}
