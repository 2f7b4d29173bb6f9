/*
 * Checks the order inTurn gives to passes when no journey is in question. Names such as “A 3” hold
 * the booking and the hours until departure, so an expected order can be read directly.
 */
import { expect, test } from 'vitest';
import { now } from '@/core/backends/clock';
import { dayjs } from '@/core/dates';
import { inTurn } from './passTurns';

/**
 * Times count from the present, because hasLeft compares them with the clock; fixed dates would
 * change sides as time passes.
 */
const pass = (booking: string, inHours: number) => ({
  name: `${booking} ${inHours}`,
  reservationLocator: booking,
  journeyKey: `${booking} ${inHours}`,
  dateTime: dayjs(now()).add(inHours, 'hour').format('YYYY-MM-DD HH:mm:ss'),
});

// In the fourth row both passes of A rank by its earliest flight, 3 hours ahead, so they come
// before B at 10 and keep their given order, 30 before 3.
test.each([
  ['of two bookings that of today comes first', [pass('B', 20), pass('A', 3)], ['A 3', 'B 20']],
  ['one that was flown comes last', [pass('A', -5), pass('A', 9), pass('B', 4)], ['B 4', 'A 9', 'A -5']],
  ['over the date line the first flight stays the first', [pass('A', 9), pass('A', 4)], ['A 9', 'A 4']],
  ['the way back may be listed first', [pass('A', 30), pass('A', 3), pass('B', 10)], ['A 30', 'A 3', 'B 10']],
  ['one without a time comes last', [{ ...pass('B', 1), dateTime: '' }, pass('A', 3)], ['A 3', 'B 1']],
])('passes stand in turn: %s', (_, passes, names) =>
  expect(inTurn(passes).map(({ name }) => name)).toEqual(names),
);
