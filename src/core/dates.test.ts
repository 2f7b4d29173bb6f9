/*
 * Pins down how birth dates are normalised and how strictly patterns are applied.
 */
import { expect, it } from 'vitest';
import { formatBirthdate, parseDate } from './dates';

// Only the first ten characters of an ISO text count, so 23:30+07:00 stays on the fifth in every
// time zone.
it.each([
  ['1990-03-05', '1990-03-05'],
  ['05/03/1990', '1990-03-05'],
  ['1990-03-05T00:00:00.000Z', '1990-03-05'],
  ['1990-03-05T23:30:00+07:00', '1990-03-05'],
  ['5 March 1990', '1990-03-05'],
  ['nonsense', ''],
  [undefined, ''],
])('birth date %s becomes %s', (text, date) => {
  expect(formatBirthdate(text)).toBe(date);
});

it('takes no date that does not fit the pattern', () => {
  expect(parseDate('31/02/2026', 'DD/MM/YYYY')).toBeUndefined();
  expect(parseDate('2026-03-05', 'DD/MM/YYYY')).toBeUndefined();
  // Months count from zero, so March is 2.
  expect(parseDate('05/03/2026', 'DD/MM/YYYY')?.month()).toBe(2);
});
