import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { now } from './backends/clock';
import { dateFormat } from './texts/translation';

// Two digits are a year of this century: the plugin would have a card that expires in '99 expire in 1999.
dayjs.extend(customParseFormat, { parseTwoDigitYear: (year: string) => 2000 + Number(year) });

/** The one dayjs of the app, with its plugins. */
export { dayjs };

/** Only a text that fits the pattern is a date: a lenient reading of 05/03 swaps day and month. */
export function parseDate(text: string | null | undefined, pattern: string): Dayjs | undefined {
  if (!text) return undefined;
  const date = dayjs(text, pattern, true);
  return date.isValid() ? date : undefined;
}

/** The form of a `Day`, for reading and writing one. */
export const ISO_DAY = 'YYYY-MM-DD';

/**
 * A day of the calendar, as days are kept, handed on and sent. "2026-03-01" is the same day wherever the device is, while a moment
 * may fall on another day after the next landing. Such texts compare in the order of the days.
 */
export type Day = `${number}-${number}-${number}`;

export const toDay = (when: Date | Dayjs | number): Day => dayjs(when).format(ISO_DAY) as Day;

export const today = (): Day => toDay(now());

/** The day, unless it has passed. */
export const stillToCome = (day: Day | undefined) => (day && day >= today() ? day : undefined);

/** A day as a moment on this device, only for counting and drawing. */
export const dateOf = (day: Day): Dayjs => dayjs(day, ISO_DAY, true);

/** A day to be read, "02 Jan 2027". In numbers it would be the first of February to an American. */
export const writtenDay = (day: Day): string => dateFormat(dateOf(day).toDate(), '%d %b %Y');

export const addDays = (day: Day, count: number): Day => toDay(dateOf(day).add(count, 'day'));

/** The day of a backend's date, whatever follows: shifted to the local time zone it might become another one. */
export const parseDay = (text: string | null | undefined): Dayjs | undefined =>
  parseDate(text?.slice(0, ISO_DAY.length), ISO_DAY);

/** A birth date as "YYYY-MM-DD", from any form in which a backend or a traveller gives it; empty when it is no date. */
export function formatBirthdate(text: string | null | undefined): string {
  const date = parseDay(text) ?? parseDate(text, 'DD/MM/YYYY') ?? dayjs(text);
  return text && date.isValid() ? date.format(ISO_DAY) : '';
}
