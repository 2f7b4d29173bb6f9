import { range } from 'es-toolkit';
import { dayjs } from '@/app/core/dates';
import type { Day } from './dayRules';

export interface Month {
  /** "YYYY-MM" */
  key: string;
  /** Seven places a week; those outside the month are empty. */
  weeks: (Day | undefined)[][];
}

function monthOf(key: string, startOfWeekMonday: boolean): Month {
  const first = dayjs(`${key}-01`, 'YYYY-MM-DD', true);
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

/** The month of the given day and as many further ones. */
export function listMonths(from: Date, further: number, startOfWeekMonday: boolean): Month[] {
  const first = dayjs(from).startOf('month');
  return range(further + 1).map((offset) =>
    monthOf(first.add(offset, 'month').format('YYYY-MM'), startOfWeekMonday),
  );
}
