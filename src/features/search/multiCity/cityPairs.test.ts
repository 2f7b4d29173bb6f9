/*
 * Checks the rules for a trip's flights: how many a new trip starts with, which problem is told
 * first, and that equal days are in order. The dates are taken relative to today, so the cases
 * don't age.
 */
import { beforeAll, expect, test } from 'vitest';
import { addDays, today } from '@/core/dates';
import { actionsMainInit } from '@/core/facade';
import type { AirportRecord } from '@/core/records/reference';
import type { MultiCityBookingCityPair } from '@/state/booking/types';
import { createCityPairs, hasEntries, problemOf } from './cityPairs';

// `createCityPairs` takes its length from this parameter, and `problemOf` stops at its first check
// unless `enabled` is set.
beforeAll(() => {
  const parameterValue = { enabled: true, minNumberOfCityPairs: 2 };
  actionsMainInit({
    params: [{ parameterKey: 'feature_multi_city_booking', parameterValue }],
  } as never);
});

const yesterday = addDays(today(), -1);
const tomorrow = addDays(today(), 1);

const airport = { airportID: 'DAD' } as AirportRecord;
/**
 * Complete by default, so that each case spoils just the entry it is about.
 */
const flight = (entries: Partial<MultiCityBookingCityPair> = {}): MultiCityBookingCityPair => ({
  key: 'one',
  cabinClass: null,
  departureAirport: airport,
  arrivalAirport: airport,
  departureDate: tomorrow,
  ...entries,
});

test('a new trip has as many empty flights as the airline wants at least', () => {
  const pairs = createCityPairs('Y');
  // Counting distinct keys proves both that there are two flights and that they don't share a key.
  expect(new Set(pairs.map(({ key }) => key)).size).toBe(2);
  expect(hasEntries(pairs)).toBe(false);
});

test.each([
  ['a flight without an origin', [flight({ departureAirport: undefined })], /1.*select_departure$/],
  [
    'a second one without a day',
    [flight(), flight({ departureDate: undefined })],
    /2.*select_departure_date$/,
  ],
  ['a day that has passed meanwhile', [flight({ departureDate: yesterday })], /1.*select_departure_date$/],
  ['days out of order', [flight(), flight({ departureDate: today() })], /departure_dates_are_overlapped/],
])('%s is told', (_, pairs, problem) => {
  expect(problemOf(pairs)).toMatch(problem);
});

test('several flights on one day may follow each other', () => {
  expect(problemOf([flight(), flight()])).toBeUndefined();
});
