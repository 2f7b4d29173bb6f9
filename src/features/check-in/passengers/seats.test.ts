/*
 * Tests the two steps that surround choosing seats in the check-in: which choices of a sheet count
 * as newly picked, and who is asked to choose at all. Both tests build bare passengers and seats
 * through small helpers that are cast to the full types, so only the fields that the tested
 * functions read are there.
 */
import { beforeAll, expect, test } from 'vitest';
import { actionsMainInit } from '@/core/facade';
import type { CheckInPassenger } from '@/state/checkIn/types';
import type { SeatChoice, SeatMapsByFlight } from '@/state/service/types';
import { passengersToSeat, pickSeats } from './seats';

/**
 * A string, as the seat map names its rows, while the zone set up below lists the same row as the
 * number 12.
 */
const EXIT_ROW = '12';

// The seat zones come from parameters in the main state, so they have to be there before
// passengersToSeat looks for a free seat.
beforeAll(() =>
  actionsMainInit({
    params: [
      ...[['feature_seat_zone_availability', { enabled: true, lookUpParameter: 'seat_zones' }] as const],
      ...[['seat_zones', [{ rows: [12], passengerAccessCriteria: [{ key: 'lap', criteria: [] }] }]] as const],
    ].map(([parameterKey, parameterValue]) => ({ parameterKey, parameterValue })),
    ...{ pages: [], departures: [], dispatch: (action) => action },
  }),
);

/** A seat on one of two parts of a way that have the same flight number. */
const seat = (passenger: string, cityPair: string, seatName: string) =>
  ({ passenger: { key: passenger }, seatName, segmentInfo: { flightCode: 'MQ1', cityPair } }) as SeatChoice;

/**
 * Lacks a seat on HAN-SGN unless `more` says otherwise; `seatChoose` holds what the booking
 * already has.
 */
const passenger = (passengerKey: string, seatChoose: SeatChoice[], more: object = {}) =>
  ({
    ...{ passengerKey, seatChoose, key: 'adult' },
    segmentNotSeat: [{ flightCode: 'MQ1', cityPair: 'HAN-SGN' }],
    ...more,
  }) as unknown as CheckInPassenger;

// Minh's two seats share flight MQ1 and the name 7-A, so only the city pair tells them apart.
// DAD-HAN 7-A is in the booking and drops out; HAN-SGN 7-A stays, after Lan's 7-B, as the result
// follows the order of the passengers.
test('a seat that somebody has already is no new choice, only the one on the other part of the flight', () => {
  const held = seat('Minh', 'DAD-HAN', '7-A');
  const picked = [seat('Lan', 'DAD-HAN', '7-B'), seat('Minh', 'HAN-SGN', '7-A')];
  const toSeat = [passenger('Lan', []), passenger('Minh', [held])];
  expect(pickSeats([], toSeat, [held, ...picked])).toEqual(picked);
});

test('whoever carries an infant isn’t asked for a seat where only exits are left', () => {
  const free = {
    seatName: `${EXIT_ROW}-A`,
    seatMapCell: { rowIdentifier: EXIT_ROW },
    selectionValidity: { available: true },
  };
  // One map with a single free seat, 12-A. It fits Minh but not Lan with the infant, so Lan's list
  // of flights becomes empty and she drops out.
  const maps = { MQ1: [{ flightCode: 'MQ1', seats: [[free]] }] } as unknown as SeatMapsByFlight;
  const [lan, minh] = [passenger('Lan', [], { lap: 'infant' }), passenger('Minh', [])];
  const asked = passengersToSeat([lan, minh], [lan, minh], maps).map(({ passengerKey }) => passengerKey);
  expect(asked).toEqual(['Minh']);
});
