import { translate } from './texts/translation';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

interface Unit {
  count: number;
  /** Translation key. */
  label: string;
}

/** "1 d 0 h 5 min": zeros are left out at both ends, but not in between. */
function joinUnits(units: Unit[]): string {
  const first = units.findIndex(({ count }) => count > 0);
  const last = units.findLastIndex(({ count }) => count > 0);
  if (first < 0) return '';
  return units
    .slice(first, last + 1)
    .map(({ count, label }) => `${count}${translate(label)}`)
    .join(' ');
}

const minutesOf = (duration: number): Unit => ({
  count: Math.floor((duration % HOUR) / MINUTE),
  label: 'minutes',
});

interface Span {
  /** Both in milliseconds. */
  later: number;
  earlier: number;
  /** Either end may be the later one. */
  absolute?: boolean;
}

/** The time between two instants in days, hours and minutes; nothing unless it is positive. */
export function getDurationString({ later, earlier, absolute = true }: Span): string | undefined {
  const duration = absolute ? Math.abs(later - earlier) : later - earlier;
  if (!(duration > 0)) return undefined;
  const days = { count: Math.floor(duration / DAY), label: 'day' };
  const hours = { count: Math.floor((duration % DAY) / HOUR), label: 'hours' };
  return joinUnits([days, hours, minutesOf(duration)]);
}

/** A duration in hours and minutes only, so "36 h" for a day and a half. */
export function getTimeOnlyDisplayedDurationString(duration: number): string {
  const hours = { count: Math.floor(duration / HOUR), label: 'hours' };
  return joinUnits([hours, minutesOf(duration)]);
}
