import { expect, test } from 'vitest';
import type { ReservationView } from '@/state/myBooking/types';
import type { AncillaryChoice, SeatChoice } from '@/state/service/types';
import { isSameChoice } from './isSameChoice';
import { flightsOfReservation } from './tripFlights';

test('the flights that are left of a reservation keep their own numbers and keys', () => {
  const journeys = ['first', 'second', 'third'].map((key, position) => ({
    key,
    index: position + 1,
    deadline: position === 0,
    passengerJourneyDetails: [],
  }));
  const flights = flightsOfReservation({ journeys } as unknown as ReservationView);
  expect(flights.map(({ index, journeyKey }) => [index, journeyKey])).toEqual([
    [2, 'second'],
    [3, 'third'],
  ]);
});

const bag = (passenger: string, journey: number) =>
  ({
    passenger: { index: 1, key: passenger },
    journey: { index: journey },
    ancillaryItem: { key: 'bag' },
  }) as AncillaryChoice;
const seat = (passenger: string, selectionKey: string) =>
  ({
    passenger: { index: 1, key: passenger },
    journey: { index: 1 },
    segment: { index: 1 },
    selectionKey,
  }) as SeatChoice;

test.each([
  [
    'the same in another order',
    [bag('lan', 2), bag('lan', 1)],
    [seat('minh', '7B'), seat('lan', '7A')],
    true,
  ],
  [
    'one bag more',
    [bag('lan', 1), bag('lan', 2), bag('lan', 2)],
    [seat('lan', '7A'), seat('minh', '7B')],
    false,
  ],
  [
    'a bag for somebody else',
    [bag('lan', 1), bag('minh', 2)],
    [seat('lan', '7A'), seat('minh', '7B')],
    false,
  ],
  ['exchanged seats', [bag('lan', 1), bag('lan', 2)], [seat('lan', '7B'), seat('minh', '7A')], false],
])('%s', (_, bags, seats, isSame) => {
  const heldExtras = { Baggage: [bag('lan', 1), bag('lan', 2)] };
  const heldSeats = [seat('lan', '7A'), seat('minh', '7B')];
  expect(isSameChoice({ extras: { Baggage: bags }, seats, heldExtras, heldSeats })).toBe(isSame);
});
