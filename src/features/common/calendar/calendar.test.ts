/*
 * Checks the calendar's rules on plain values, without drawing anything: which choice a tap leads
 * to, which bounds a mode sets, how months are cut into weeks, and how short a fare is written.
 * Each function gets all it needs as arguments, even the present day, so the results don't depend
 * on the clock. Days are "YYYY-MM-DD" strings, whose alphabetical order is also their order in
 * time.
 */
import { expect, test } from 'vitest';
import type { Day } from '@/core/dates';
import { type ChosenDays, type FlightDays, type LimitRules, pickDay, selectableDays } from './dayRules';
import { fareFormatter } from './fareText';
import { listCalendarMonths } from './months';

/**
 * The two sets differ on purpose: the 8th has only return flights and the 1st and 9th only
 * outbound ones, so a tap judged by the wrong direction gives another result. The 5th is in both,
 * for the trip there and back on one day.
 */
const flights: FlightDays = {
  outbound: new Set(['2027-03-01', '2027-03-05', '2027-03-09']),
  return: new Set(['2027-03-05', '2027-03-08']),
  knownUntil: '2027-03-31',
};

// Without `next`, a tap chooses the end while only a start is there, and a new start once both
// are. An explicit `next` overrules that: 'end' stays in the record after the tap, while a new
// departure drops both `end` and `next`.
test.each<[what: string, before: ChosenDays, day: Day, after: ChosenDays]>([
  ['the first tap chooses the departure', {}, '2027-03-05', { start: '2027-03-05' }],
  ['a day without outbound flights is refused', {}, '2027-03-08', {}],
  [
    'a later day with return flights ends the range',
    { start: '2027-03-01' },
    '2027-03-08',
    { start: '2027-03-01', end: '2027-03-08' },
  ],
  [
    'a later day without return flights is refused',
    { start: '2027-03-01' },
    '2027-03-09',
    { start: '2027-03-01' },
  ],
  [
    'there and back on one day',
    { start: '2027-03-05' },
    '2027-03-05',
    { start: '2027-03-05', end: '2027-03-05' },
  ],
  ['an earlier day becomes the departure', { start: '2027-03-05' }, '2027-03-01', { start: '2027-03-01' }],
  [
    'after a range the choice begins anew',
    { start: '2027-03-01', end: '2027-03-08' },
    '2027-03-09',
    { start: '2027-03-09' },
  ],
  [
    'the end of a range can be chosen anew, and once more',
    { start: '2027-03-01', end: '2027-03-08', next: 'end' },
    '2027-03-05',
    { start: '2027-03-01', end: '2027-03-05', next: 'end' },
  ],
  [
    'the departure can be chosen anew',
    { start: '2027-03-01', next: 'start' },
    '2027-03-05',
    { start: '2027-03-05' },
  ],
  ['nothing is ruled out beyond the known days', {}, '2027-04-02', { start: '2027-04-02' }],
])('round trip: %s', (_, before, day, after) => {
  expect(pickDay(day, before, true, flights)).toEqual(after);
});

// The 9th would be refused as a return day, but one way it is looked up among the outbound days.
test('one way, every tap chooses the departure; without flight days any day will do', () => {
  expect(pickDay('2027-03-09', { start: '2027-03-01' }, false, flights)).toEqual({ start: '2027-03-09' });
  expect(pickDay('2027-03-08', {}, false)).toEqual({ start: '2027-03-08' });
});

test('the selectable days follow the mode, and given bounds replace them', () => {
  // The 31st shows what happens when a month is added: February has no such day, so the upper
  // bound of mode 'all' becomes the 28th.
  const rules: LimitRules = {
    today: '2027-01-31',
    months: 1,
    daysBefore: 2,
    daysAfter: 1,
    maxDaysAfterDeparture: 30,
  };
  const stay = 'max_days_after_departure_date';
  const start = '2027-02-10';

  expect(selectableDays(rules, {})).toEqual({ from: '2027-01-31' });
  expect(selectableDays({ ...rules, mode: 'all' }, {})).toEqual({ from: '2026-12-31', to: '2027-02-28' });
  expect(selectableDays({ ...rules, mode: 'current_date_adjacent' }, {})).toEqual({
    from: '2027-01-29',
    to: '2027-02-01',
  });
  // Thirty days count from today until a departure is chosen: 31 January gives 2 March, 10
  // February gives 12 March. Once the end is chosen too, this bound falls away.
  expect(selectableDays({ ...rules, mode: stay }, {}).to).toBe('2027-03-02');
  expect(selectableDays({ ...rules, mode: stay }, { start }).to).toBe('2027-03-12');
  expect(selectableDays({ ...rules, mode: stay }, { start, end: start }).to).toBeUndefined();
  // Given bounds are taken as they are, even when they lie before today.
  expect(selectableDays({ ...rules, minDate: '2026-07-01', maxDate: '2027-01-01' }, {})).toEqual({
    from: '2026-07-01',
    to: '2027-01-01',
  });
});

test('months begin on the right day of the week and hold all their days', () => {
  const from = '2028-02-20';
  const [february, march] = listCalendarMonths({ from, further: 1, startOfWeekMonday: false });
  // 1 February 2028 is a Tuesday.
  expect(february?.weeks[0]).toEqual([
    undefined,
    undefined,
    ...['01', '02', '03', '04', '05'].map((d) => `2028-02-${d}`),
  ]);
  // 2028 is a leap year; the empty places before the 1st and after the 29th are filtered out.
  expect(february?.weeks.flat().filter(Boolean)).toHaveLength(29);
  expect(march?.key).toBe('2028-03');
  const [mondayFirst] = listCalendarMonths({ from, further: 0, startOfWeekMonday: true });
  // Tuesday is the second place of a week that begins on Monday, so one empty place comes first.
  expect(mondayFirst?.weeks[0]?.[1]).toBe('2028-02-01');
  const [fromToday] = listCalendarMonths({
    from,
    further: 0,
    startOfWeekMonday: true,
    firstDay: '2028-02-20',
  });
  // 20 February 2028 is a Sunday, the last place of its week. That week stays, with its earlier
  // days, and the weeks before it are dropped.
  expect(fromToday?.weeks[0]?.[6]).toBe('2028-02-20');
  // March begins on the last day itself and so is kept; April begins after it and is left out,
  // although six further months were asked for.
  const untilMarch = { from, further: 6, startOfWeekMonday: true, lastDay: '2028-03-01' } as const;
  expect(listCalendarMonths(untilMarch).map(({ key }) => key)).toEqual(['2028-02', '2028-03']);
});

test('fares fit into a day in every currency', () => {
  expect(fareFormatter('USD', 'en-US')(1234.5)).toBe('$ 1.23K');
  expect(fareFormatter('USD', 'en-US', 0)(89.4)).toBe('$ 89');
  expect(fareFormatter('VND', 'en-US', 1)(1_250_000)).toBe('₫ 1.3M');
  expect(fareFormatter('VND', 'vi-VN')(2_480_000)).toBe('2,48\u00a0tr');
  expect(fareFormatter('VND', 'vi-VN')(990_000)).toBe('990k');
  // A currency without a symbol of its own shows the bare amount.
  expect(fareFormatter('XTS', 'en-US')(12)).toBe('12');
  // The formatter returns its last attempt whatever the length, so this tries many combinations.
  // In Vietnamese, 12,750,000 dollars with one decimal takes nine characters, one more than the
  // formatter likes, and is written again without decimals.
  for (const currency of ['USD', 'VND', 'EUR', 'SGD', 'JPY', 'THB', 'AUD']) {
    for (const locale of ['en-US', 'vi-VN']) {
      for (const fare of [7, 999.99, 48_250, 1_250_000, 12_750_000]) {
        expect(fareFormatter(currency, locale, 1)(fare).length).toBeLessThanOrEqual(9);
      }
    }
  }
});
