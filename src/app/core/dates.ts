import dayjs, { type Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);

/** The one dayjs of the app, with its plugins. */
export { dayjs };

/** Only a text that fits the pattern is a date: a lenient reading of 05/03 swaps day and month. */
export function parseDate(text: string | null | undefined, pattern: string): Dayjs | undefined {
  if (!text) return undefined;
  const date = dayjs(text, pattern, true);
  return date.isValid() ? date : undefined;
}

const ISO_DATE = 'YYYY-MM-DD';

/** As "YYYY-MM-DD", from any form in which a backend or a traveller gives it; empty when it is no date. */
export function formatBirthdate(text: string | null | undefined): string {
  // Of a date with a time only the day counts: shifted to the local time zone it might become another one.
  const date =
    parseDate(text?.slice(0, ISO_DATE.length), ISO_DATE) ?? parseDate(text, 'DD/MM/YYYY') ?? dayjs(text);
  return text && date.isValid() ? date.format(ISO_DATE) : '';
}
