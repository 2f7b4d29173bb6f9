/*
 * Checks the rules behind the search form without rendering it: how passenger counts may change,
 * when the form's input makes a search, and which chosen days survive against the days with
 * flights. The functions read the airline's settings, parameters and the clock from shared places,
 * so tests set these before they call. After each test all three are put back, which keeps one
 * test's settings out of the next.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { actionsMainInit } from '@/core/facade';
import type { AirportRecord, CurrencyRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { changeCount } from './passengers';
import { readSearch, type SearchInput } from './searchCriteria';
import { fitToFlights } from './tripDates';

/**
 * Kept before a test replaces it, so that the hook below can restore the same object.
 */
const minorsFeature = App.featureUnaccompaniedMinors;

/**
 * Feeds parameters in through the app's own initialiser, so getParam finds them as it would in the
 * running app. Pages and departures stay empty because these tests don't need them.
 */
function setParameters(values: Record<string, unknown>) {
  const params = Object.entries(values).map(([parameterKey, parameterValue]) => ({
    parameterKey,
    parameterValue,
  }));
  actionsMainInit({ pages: [], params, departures: [], dispatch: vi.fn() });
}

afterEach(() => {
  App.featureUnaccompaniedMinors = minorsFeature;
  setParameters({});
  vi.useRealTimers();
});

const counts = (adult: number, child: number, infant: number) => ({ adult, child, infant });
/**
 * Names the undefined that changeCount returns for a change it doesn't allow, which keeps the
 * table readable.
 */
const refused = undefined;

// Each row holds a description, the counts before, the type to change, its new count (not the
// difference) and the expected answer. From 5 adults and 4 infants, a fifth infant makes 10 and is
// refused, but a sixth adult counts as 6 because the infants are left out. With 3 adults and 3
// infants, going down to 2 adults also cuts the infants to 2.
test.each([
  ['a tenth traveller', counts(9, 0, 0), 'child', 1, refused],
  ['an infant beyond the maximum', counts(5, 0, 4), 'infant', 5, refused],
  ['an adult, for whom infants don’t count', counts(5, 0, 4), 'adult', 6, counts(6, 0, 4)],
  ['fewer infants than before, however full it is', counts(9, 0, 4), 'infant', 3, counts(9, 0, 3)],
  ['an infant without a lap', counts(1, 0, 1), 'infant', 2, refused],
  ['an adult less, whose infant stays behind', counts(3, 0, 3), 'adult', 2, counts(2, 0, 2)],
  ['a child alone', counts(1, 1, 0), 'adult', 0, refused],
  ['less than nobody', counts(1, 0, 0), 'child', -1, refused],
])('the counters answer %s', (_, held, type, count, expected) => {
  expect(changeCount(held, type, count)).toEqual(expected);
});

test('infants can count towards the maximum, and children can travel alone', () => {
  setParameters({ infantsContributeToMaxPassengers: 'true' });
  // The same step is allowed in the table above; here the 4 infants count too, and 6 + 4 goes
  // beyond the maximum.
  expect(changeCount(counts(5, 0, 4), 'adult', 6)).toBeUndefined();

  App.featureUnaccompaniedMinors = { enabled: true, solitaryPassengerTypeCodes: ['CHD'] };
  // The child may stay without an adult, but the infant can't: the infants are cut to the number
  // of adults, which is 0.
  expect(changeCount(counts(1, 1, 1), 'adult', 0)).toEqual(counts(0, 1, 0));
  expect(changeCount(counts(1, 0, 0), 'adult', 0)).toBeUndefined();
  expect(changeCount(counts(0, 1, 0), 'child', 0)).toBeUndefined();
  expect(changeCount(counts(0, 1, 0), 'infant', 1)).toBeUndefined();
});

const airport = (airportID: string) => ({ airportID }) as AirportRecord;
const currency: CurrencyRecord = { code: 'USD', format: '#,##0.00 $' };

/**
 * A valid input from which the other tests take one thing away at a time. The zero children and
 * the padded, lower-case code are there to show what readSearch tidies up.
 */
const complete: SearchInput = {
  from: airport('DAD'),
  to: airport('HAN'),
  pax: counts(2, 0, 1),
  type: BookingType.RoundTrip,
  dateStart: '2030-01-05',
  dateReturn: '2030-01-09',
  currency,
  discountCode: ' summer ',
  cabinClass: 'all',
};

test('a complete form becomes a search', () => {
  expect(readSearch(complete)).toEqual({
    criteria: {
      from: complete.from,
      to: complete.to,
      pax: { adult: 2, infant: 1 },
      type: 0,
      dateStart: '2030-01-05',
      dateReturn: '2030-01-09',
      currency,
      promoCode: 'SUMMER',
      cabinClass: 'all',
    },
  });
  // The input still has a return day, left from a round trip; a one-way search must not carry it
  // along.
  const oneWay = readSearch({ ...complete, type: BookingType.OneWay });
  expect(oneWay).toMatchObject({ criteria: { dateReturn: undefined } });
});

test('of several missing things the first in the form’s order is asked for', () => {
  const missing: SearchInput = {
    ...complete,
    from: null,
    to: null,
    dateStart: undefined,
    dateReturn: undefined,
  };
  // Travellers are checked before the airports, so empty counts win although the airports and days
  // are missing as well.
  expect(readSearch({ ...missing, pax: {} })).toEqual({ problem: 'error_booking_empty_passengers' });
  expect(readSearch(missing)).toEqual({ problem: 'select_departure' });
  expect(readSearch({ ...missing, from: complete.from })).toEqual({ problem: 'select_destination' });
  expect(readSearch({ ...complete, dateStart: undefined })).toEqual({ problem: 'select_departure_date' });
  expect(readSearch({ ...complete, dateReturn: undefined })).toEqual({ problem: 'select_return_date' });
});

test('chosen days keep to the days with flights', () => {
  // Noon in local time on 5 January 2030, so that "today" is the 5th in whichever time zone the
  // test runs.
  vi.useFakeTimers({ now: new Date(2030, 0, 5, 12) });
  const dateStart = '2030-01-07';
  const dates = { dateStart, dateReturn: '2030-01-09' } as const;
  const both = ['2030-01-07', '2030-01-09'] as const;

  expect(fitToFlights({}, ['2030-01-05'], both)).toEqual({ dateStart: '2030-01-05' });
  expect(fitToFlights({}, ['2030-01-06'], both)).toEqual({ dateStart: '2030-01-06' });
  // Neither today, the 5th, nor tomorrow, the 6th, has a flight, so no day is proposed although
  // later ones exist.
  expect(fitToFlights({}, both, both)).toEqual({});
  // toBe asks for the very same object: unchanged days must not look like new state to React.
  expect(fitToFlights(dates, both, both)).toBe(dates);
  expect(fitToFlights(dates, both, ['2030-01-08'])).toEqual({ dateStart });
  // Once the chosen departure on the 7th has no flight, the return day goes too, even though the
  // 9th has one.
  expect(fitToFlights(dates, ['2030-01-08'], both)).toEqual({});
  expect(fitToFlights(dates, [], both)).toEqual({});

  // The app has stayed open over midnight.
  vi.setSystemTime(new Date(2030, 0, 8, 8));
  const days = [...both, '2030-01-08'] as const;
  // The 7th has passed, so today, the 8th, takes its place; the return on the 9th still lies after
  // it and stays.
  expect(fitToFlights(dates, days, both)).toEqual({ ...dates, dateStart: '2030-01-08' });
  expect(fitToFlights({ dateStart, dateReturn: dateStart }, days, days)).toEqual({ dateStart: '2030-01-08' });
  expect(fitToFlights(dates, ['2030-01-07'], both)).toEqual({});
  // Today's last flight has gone.
  const sameDay = { dateStart, dateReturn: '2030-01-08' } as const;
  // Today has no flight, so the departure moves to the 9th, and the return on the 8th, now before
  // it, is dropped.
  expect(fitToFlights(sameDay, ['2030-01-09'], days)).toEqual({ dateStart: '2030-01-09' });
  expect(readSearch({ ...complete, dateStart })).toEqual({ problem: 'select_departure_date' });
});
