/*
 * Checks the earliest and latest day that dateLimits gives, with the clock held shortly before
 * midnight. The compare mode is a shared parameter, so each test sets it with countFrom before it
 * asks for days.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { dayjs } from '@/core/dates';
import { actionsMainInit } from '@/core/facade';
import { bornAs, fromTheDayOn } from '../definitions/fields';
import { dateLimits } from './dateLimits';

const countFrom = (mode: string) =>
  actionsMainInit({
    pages: [],
    params: [
      {
        parameterKey: 'config_dob_compare_mode',
        parameterValue: mode,
      },
    ],
    departures: [],
    dispatch: (action) => action,
  });

const days = (restrictions: Parameters<typeof dateLimits>[0], departureDate?: string) => {
  const { minimumDate, maximumDate } = dateLimits(restrictions, departureDate);
  return [minimumDate, maximumDate].map((date) => date && dayjs(date).format('YYYY-MM-DD HH:mm'));
};

beforeAll(() => {
  // Months count from 0, so this is 15 June. At 23:59, the expected 00:00 shows that limits are
  // cut to the start of the day.
  vi.useFakeTimers({ now: new Date(2026, 5, 15, 23, 59) });
});
afterAll(() => {
  vi.useRealTimers();
});

it.each([
  ['an adult has turned 12', bornAs.adult, undefined, '2014-06-15 00:00'],
  ['a child is 2 and not yet 12', bornAs.child, '2014-06-16 00:00', '2024-06-15 00:00'],
  ['an infant is not yet 2', bornAs.infant, '2024-06-16 00:00', '2026-06-15 00:00'],
  ['a document lasts for the day', fromTheDayOn, '2026-06-15 00:00', undefined],
  ['no range', undefined, undefined, undefined],
])('%s', (_, restrictions, first, last) => {
  countFrom('today');
  expect(days(restrictions, '2026-12-01')).toEqual([first, last]);
});

// For the infant, two years back from 1 December, plus a day, gives 2 December 2024; the latest
// day would lie ahead and is cut to today, 15 June. Without a departure date, the adult counts
// from today.
it('counts ages from the day of departure where the airline wants it', () => {
  countFrom('relative');
  expect(days(bornAs.infant, '2026-12-01T08:00:00')).toEqual(['2024-12-02 00:00', '2026-06-15 00:00']);
  expect(days(bornAs.child, '2026-12-01')).toEqual(['2014-12-02 00:00', '2024-12-01 00:00']);
  expect(days(bornAs.adult)).toEqual([undefined, '2014-06-15 00:00']);
});
