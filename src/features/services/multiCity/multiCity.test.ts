/*
 * Checks that number and key come from the journey, not from the place in the shortened list: the
 * second journey moves to position 0 but still has index 2.
 */
import { expect, test } from 'vitest';
import type { ReservationView } from '@/state/myBooking/types';
import { flightsOfReservation } from './tripFlights';

test('the flights that are left of a reservation keep their own numbers and keys', () => {
  const journeys = ['first', 'second', 'third'].map((key, position) => ({
    key,
    index: position + 1,
    wasDeadline: position === 0,
    passengerJourneyDetails: [],
  }));
  const flights = flightsOfReservation({ journeys } as unknown as ReservationView);
  expect(flights.map(({ index, journeyKey }) => [index, journeyKey])).toEqual([
    [2, 'second'],
    [3, 'third'],
  ]);
});
