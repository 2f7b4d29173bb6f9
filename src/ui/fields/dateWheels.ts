import { clamp, range } from 'es-toolkit';
import { dayjs } from '@/core/dates';
import { dateFormat, translate } from '@/core/texts/translation';
import type { Wheel } from './WheelPicker.types';

export interface DateLimits {
  minimumDate?: Date;
  maximumDate?: Date;
}

/** Far enough for the birth date of any traveller, and for the expiry of any document. */
const YEARS_BACK = 120;
const YEARS_AHEAD = 50;

/** Limits count as whole days: a birthday isn't missed by some hours. */
export const isWithin = (date: Date, { minimumDate, maximumDate }: DateLimits) =>
  !(minimumDate && dayjs(date).isBefore(minimumDate, 'day')) &&
  !(maximumDate && dayjs(date).isAfter(maximumDate, 'day'));

/**
 * For a field that refuses a wrong day with a reason. Its wheels go beyond the limits, to a passport that has run out,
 * but neither to one of a hundred years ago nor to a birthday in years to come.
 */
export function yearsAround({ minimumDate, maximumDate }: DateLimits): DateLimits {
  const now = dayjs();
  return {
    minimumDate: minimumDate && now.isBefore(minimumDate) ? now.subtract(10, 'year').toDate() : undefined,
    maximumDate: maximumDate && !now.isBefore(maximumDate) ? now.endOf('year').toDate() : undefined,
  };
}

/** The nearest day that the limits allow, at its start. */
export function nearestWithin(date: Date, { minimumDate, maximumDate }: DateLimits): Date {
  const limit =
    (minimumDate && date < minimumDate && minimumDate) || (maximumDate && date > maximumDate && maximumDate);
  return dayjs(limit || date)
    .startOf('day')
    .toDate();
}

const named = (label: string, selected: number, options: Wheel['options']): Wheel => ({
  label: translate(label),
  selected,
  options,
});

/** Wheels for day, month and year. */
export function dateWheels(date: Date, { minimumDate, maximumDate }: DateLimits): Wheel[] {
  const thisYear = new Date().getFullYear();
  const firstYear = Math.min(minimumDate?.getFullYear() ?? thisYear - YEARS_BACK, date.getFullYear());
  const lastYear = Math.max(maximumDate?.getFullYear() ?? thisYear + YEARS_AHEAD, date.getFullYear());
  const numbers = (first: number, last: number) =>
    range(first, last + 1).map((value) => ({ value, label: String(value) }));

  return [
    named('label_day', date.getDate(), numbers(1, dayjs(date).daysInMonth())),
    named(
      'label_month',
      date.getMonth(),
      range(12).map((value) => ({ value, label: dateFormat(new Date(2023, value, 1), '%b') })),
    ),
    named('label_year', date.getFullYear(), numbers(firstYear, lastYear)),
  ];
}

/** The date after one wheel was turned. In a shorter month the day moves to its last. */
export function turnDate(date: Date, wheel: number, value: number, limits: DateLimits): Date {
  const parts = [date.getDate(), date.getMonth(), date.getFullYear()];
  parts[wheel] = value;
  const [day = 1, month = 0, year = 0] = parts;
  const firstOfMonth = dayjs(new Date(year, month, 1));
  return nearestWithin(firstOfMonth.date(clamp(day, 1, firstOfMonth.daysInMonth())).toDate(), limits);
}
