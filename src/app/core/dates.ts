import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

// No card expires in the last century, which the plugin would read 99 as.
dayjs.extend(customParseFormat, { parseTwoDigitYear: (year: string) => 2000 + Number(year) });

/** The one dayjs of the app, with its plugins. */
export { dayjs };

/** Only a text that fits the pattern is a date: a lenient reading of 05/03 swaps day and month. */
export function parseDate(text: string | null | undefined, pattern: string): Dayjs | undefined {
  if (!text) return undefined;
  const date = dayjs(text, pattern, true);
  return date.isValid() ? date : undefined;
}

/** Days in this form compare as texts in the order of the days. */
export const ISO_DAY = 'YYYY-MM-DD';

export const toDay = (when: Date | number): string => dayjs(when).format(ISO_DAY);

/** Whether the day lies before today. */
export const hasPassed = (when: Date | number): boolean => toDay(when) < toDay(Date.now());

/** The day of a backend's date, whatever follows: shifted to the local time zone it might become another one. */
export const parseDay = (text: string | null | undefined): Dayjs | undefined =>
  parseDate(text?.slice(0, ISO_DAY.length), ISO_DAY);

/** As "YYYY-MM-DD", from any form in which a backend or a traveller gives it; empty when it is no date. */
export function formatBirthdate(text: string | null | undefined): string {
  const date = parseDay(text) ?? parseDate(text, 'DD/MM/YYYY') ?? dayjs(text);
  return text && date.isValid() ? date.format(ISO_DAY) : '';
}
