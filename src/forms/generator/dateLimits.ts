import type { Dayjs } from 'dayjs';
import { now } from '@/core/backends/clock';
import { dayjs, parseDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { CalendarRestrictions, TimeSpan } from '@/core/records/form';
import type { FormConditions } from '../validation/advancedValidation';

/** Ages count from today or, where the airline wants it so, from the day of departure ("YYYY-MM-DD…"). */
function referenceDay(departureDate: string | null | undefined): Dayjs {
  const isRelative = getParam('config_dob_compare_mode') === 'relative';
  const departureDay = isRelative ? parseDay(departureDate) : undefined;
  return (departureDay ?? dayjs(now())).startOf('day');
}

const goBack = (day: Dayjs, { years, months, days }: TimeSpan) =>
  day
    .subtract(Number(years) || 0, 'year')
    .subtract(Number(months) || 0, 'month')
    .subtract(Number(days) || 0, 'day')
    .toDate();

/** The latest day that counts. A birth date never lies ahead, even where ages count from a later day. */
function latestDay(day: Dayjs, span: TimeSpan): Date {
  const latest = goBack(day, span);
  const today = dayjs(now()).startOf('day').toDate();
  const liesAhead = latest > day.toDate();
  return liesAhead || latest < today ? latest : today;
}

/** Who turns 2 on the way needs a seat of their own from the start, so this age counts on the last flight. */
const LAP_YEARS = 2;

/** The earliest and the latest day that a date field takes. */
export function dateLimits(
  restrictions: CalendarRestrictions | null | undefined,
  departureDate?: string | null,
  { flights, isBooked }: FormConditions = {},
) {
  const lastDate = (!isBooked && flights?.at(-1)?.flight.departureDate) || departureDate;
  const dayFor = ({ years }: TimeSpan) =>
    referenceDay(Number(years) === LAP_YEARS ? lastDate : departureDate);
  const { min, max } = restrictions ?? {};
  // Who has grown older since they booked flies all the same.
  const hasNoFirst = isBooked && max;
  return {
    minimumDate: min && !hasNoFirst ? goBack(dayFor(min), min) : undefined,
    maximumDate: max ? latestDay(dayFor(max), max) : undefined,
  };
}
