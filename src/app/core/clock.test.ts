import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { hearTime, now } from './clock';

const HOUR = 3_600_000;
/** When the device believes it to be noon. */
const NOON = Date.parse('2032-05-01T12:00:00Z');

const answer = (time: number, headers = {}) =>
  hearTime({ headers: { date: new Date(time).toUTCString(), ...headers } });
const offBy = (time: number) => Math.round((now() - time) / 60_000);

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date', 'performance'], now: NOON }));
afterEach(() => {
  answer(Date.now());
  vi.useRealTimers();
});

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
    expect(offBy(time + open)).toBe(0);
    answer(time + open);
    expect(offBy(time + open)).toBe(0);
  },
);

test('neither a slow answer nor one that a cache has kept is taken for the time', () => {
  answer(NOON - 80_000);
  expect(now()).toBe(NOON);
  answer(NOON - 5 * HOUR, { 'cache-control': 'public, max-age=86400' });
  answer(NOON - 5 * HOUR, { age: '18000' });
  hearTime({ headers: {} });
  expect(now()).toBe(NOON);
});
