import { afterEach, expect, test, vi } from 'vitest';
import { withinTime } from '../timeLimit';
import { countryOfTimeZone } from './timeZoneCountry';

afterEach(() => void vi.useRealTimers());

const after = <Value>(ms: number, value: Value) =>
  new Promise<Value>((resolve) => setTimeout(resolve, ms, value));

test('a position counts only when it comes in time', async () => {
  vi.useFakeTimers();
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
])('the time zone %s belongs to "%s"', async (timeZone, country) => {
  expect(await countryOfTimeZone(timeZone)).toBe(country);
});
