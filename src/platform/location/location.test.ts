import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { withinTime } from './timeLimit';
import { countryOfTimeZone } from './timeZoneCountry';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const after = <Value>(ms: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(resolve, ms, value));

test('a position counts only when it comes in time', async () => {
  const early = withinTime(10_000, after(9_999, 'here'));
  const late = expect(withinTime(10_000, after(10_001, 'here'))).rejects.toThrow('10000 ms');
  await vi.runAllTimersAsync();
  expect(await early).toBe('here');
  await late;
});

test.each([
  ['Asia/Ho_Chi_Minh', 'VN'],
  ['Asia/Saigon', 'VN'],
  ['Asia/Singapore', 'SG'],
  ['Europe/Berlin', 'DE'],
  ['Europe/London', 'GB'],
  ['America/Los_Angeles', 'US'],
  ['UTC', ''],
])('the time zone %s belongs to "%s"', (timeZone, country) => {
  expect(countryOfTimeZone(timeZone)).toBe(country);
});
