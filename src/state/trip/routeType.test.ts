/*
 * Checks that the flights chosen decide the kind of a trip, and that the kind of the last search
 * counts only while there are none.
 */
import { expect, test } from 'vitest';
import { BookingType } from '@/core/trips';
import type { RootState } from '../rootState';
import { routeTypeOf } from './routeType';

const cityPairs = [
  { identifier: 'DAD-SGN', routeType: { identifier: 'DOM' } },
  { identifier: 'SGN-SIN', routeType: { identifier: 'INT' } },
];

test.each([
  ['of flights at home after a look at one abroad', ['DAD-SGN', 'DAD-SGN'], 'INT', 'DOM'],
  ['of flights of which one leads abroad', ['DAD-SGN', 'SGN-SIN'], 'DOM', 'INT'],
  ['of none yet, but for the search', [], 'INT', 'INT'],
])('the kind %s', (_, routes, ofSearch, expected) => {
  const selectedFlights = routes.map((identifier) => ({ flight: { cityPair: { identifier } } }));
  // Journeys come with their extras and seats, so the state needs a service part although nothing
  // is chosen in it.
  const state = {
    main: { cityPairs, cityPairRouteTypeIdentifier: ofSearch },
    booking: { type: BookingType.MultiCity, multiCityBooking: { selectedFlights } },
    service: {
      multiCityBooking: { chosenAncillaries: {}, chosenSeats: [], ancillaries: [] },
      chooseAncillary: {},
      seatsChoose: { departure: [], return: [] },
    },
  } as unknown as RootState;
  // One INT is enough, even as the second flight.
  expect(routeTypeOf(state)).toBe(expected);
});
