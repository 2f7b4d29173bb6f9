/*
 * Checks that the app's time follows the airline's while the device's clock is wrong, and that
 * slow, kept or contradictory answers don't lead it astray. `answer` feeds the clock one reply's
 * headers, and `offBy` tells by how many minutes its time then misses the expected one. The clock
 * remembers what it heard at module level, so each test loads it afresh.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const HOUR = 3_600_000;
/** When the device believes it to be noon. */
const NOON = Date.parse('2032-05-01T12:00:00Z');

let clock: typeof import('./clock');
const answer = (time: number, headers = {}) =>
  clock.hearTime({ headers: { date: new Date(time).toUTCString(), ...headers } });
const offBy = (time: number) => Math.round((clock.now() - time) / 60_000);

beforeEach(async () => {
  // Advancing the timers moves both clocks, as passing time does. Setting the system time moves
  // `Date` alone, which is how a sleep or a newly set clock looks to the code.
  vi.useFakeTimers({ toFake: ['Date', 'performance'], now: NOON });
  // Each device has just started the app.
  vi.resetModules();
  clock = await import('./clock');
});
afterEach(() => void vi.useRealTimers());

test.each([3 * HOUR, -9 * HOUR, 24 * HOUR, -365 * 24 * HOUR])(
  'a device %d ms behind goes by the airline',
  (behind) => {
    const time = NOON + behind;
    answer(time);
    expect(offBy(time)).toBe(0);

    // The app stays open for half as long as the device is off.
    const open = Math.abs(behind) / 2;
    vi.advanceTimersByTime(open);
    expect(offBy(time + open)).toBe(0);

    // It sleeps for ten hours.
    vi.setSystemTime(NOON + 10 * HOUR);
    expect(offBy(time + 10 * HOUR)).toBe(0);

    // Somebody puts its clock right.
    vi.setSystemTime(time + open);
    // The device's start has now shifted by exactly `behind`, say three hours, so `now()` adds
    // nothing more, even before another answer comes.
    expect(offBy(time + open)).toBe(0);
    answer(time + open);
    expect(offBy(time + open)).toBe(0);
  },
);

const DAY = 24 * HOUR;
const minutesOff = (time: number) => (time - NOON) / 60_000;

test.each<[string, number, [time: number, headers?: object][]]>([
  ['a slow answer', 0, [[NOON - 80_000]]],
  ['one that a browser has kept', 0, [[NOON - DAY, { 'cache-control': 'public, max-age=86400' }]]],
  ['one that it has kept for an old server', 0, [[NOON - DAY, { expires: new Date(NOON).toUTCString() }]]],
  ['one without a time', 0, [[Number.NaN]]],
  ['a kept one after a new one, without a word of it', 0, [[NOON], [NOON - DAY]]],
  ['a kept one before a new one', 0, [[NOON - DAY], [NOON]]],
  ['a backend that is wrong beside one that is right', 0, [[NOON + HOUR], [NOON], [NOON + HOUR]]],
  ['a proxy that says how old its answer is', 3 * HOUR, [[NOON - 2 * HOUR, { age: '18000' }]]],
  ['a proxy that has kept nothing', -3 * HOUR, [[NOON - 3 * HOUR, { age: '0' }]]],
  ['a kept one on a device that is off', 3 * HOUR, [[NOON + 3 * HOUR], [NOON - DAY]]],
  ['a slow one on a device that is off', 3 * HOUR, [[NOON + 3 * HOUR], [NOON + 3 * HOUR - 5 * 60_000]]],
])('%s leaves the airline %d ms from the device', (_, behind, answers) => {
  // The order matters: an answer is judged against what the ones before it left behind.
  for (const [time, headers] of answers) answer(time, headers);
  expect(offBy(NOON)).toBe(minutesOff(NOON + behind));
});

test('a clock that was right is found out when somebody sets it, but not when the device has slept', () => {
  answer(NOON);
  vi.setSystemTime(NOON + 10 * HOUR);
  answer(NOON - DAY);
  expect(offBy(NOON + 10 * HOUR)).toBe(0);
  vi.setSystemTime(NOON - 2 * HOUR);
  answer(NOON + 10 * HOUR);
  expect(offBy(NOON + 10 * HOUR)).toBe(0);
  // No two answers are equally fast.
  vi.setSystemTime(NOON + 5 * HOUR);
  answer(NOON + 10 * HOUR - 3000);
  // The answer's three seconds make -0.05 minutes, which rounds to -0, and `toBe(0)` would reject
  // that.
  expect(offBy(NOON + 10 * HOUR)).toBeCloseTo(0);
});
