/*
 * Checks the progress and punctuality of one fixed flight. The moment to judge it at is passed in
 * as a number, so the results don't depend on the clock of the machine.
 */
import { expect, test } from 'vitest';
import { configTranslation } from '@/core/texts/translation';
import type { FlightStatusItem } from '@/state/flightStatus/types';
import { progressOf, punctualityOf } from './progress';

// Sets the unit texts that the expected durations are written with, including their leading
// blanks.
configTranslation('en-US', { 'en-US': { day: ' d', hours: ' h', minutes: ' min' } });

/** Leaves Hanoi before midnight and lands in Tokyo two time zones on: 4 h 10 min in the air. */
const flight = {
  offTime: '2026-12-22T16:20:00Z',
  inTime: '2026-12-22T20:30:00Z',
  departureScheduledTime: '2026-12-22T16:05:00Z',
  arrivalScheduledTime: '2026-12-22T20:40:00Z',
  isDepartureDelay: true,
  departureDelayMinutes: 15,
  isArrivalDelay: false,
  arrivalDelayMinutes: 0,
  legs: [{ departure: { estimatedTime: '2026-12-22T16:20:00Z' } }],
} as FlightStatusItem;

// The flight lasts 250 minutes. At 18:25, 125 have passed, which gives 0.5; at 16:00 the share is
// negative and shows as 0.05; at 22:30 it exceeds 1 and is cut to 1.
test.each([
  ['before it leaves', '16:00', { isActive: false, partDurationTime: 0.05, timeDepartStr: '20 min' }],
  ['half-way', '18:25', { isActive: true, partDurationTime: 0.5, elapsedDurationStr: '2 h 5 min' }],
  ['after landing', '22:30', { isActive: false, partDurationTime: 1, timeLandedStr: '2 h' }],
])('%s a flight is where the clock says', (_, time, expected) => {
  const progress = progressOf(flight, Date.parse(`2026-12-22T${time}:00Z`));
  expect(progress).toMatchObject({ totalDurationStr: '4 h 10 min', ...expected });
});

// Leaving at 16:20 instead of 16:05 is 15 minutes late, and landing at 20:30 instead of 20:40 is
// 10 minutes early.
test('each end is late or early by itself', () => {
  expect(punctualityOf(flight)).toEqual({
    departure: { isKnown: true, late: '15 min', early: undefined },
    arrival: { isKnown: true, late: undefined, early: '10 min' },
  });
});
