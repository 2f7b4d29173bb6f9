/*
 * Checks both duration formatters, with and without days, against labels set up beforehand.
 */
import { beforeAll, expect, test } from 'vitest';
import { getDurationString, getTimeOnlyDisplayedDurationString } from './durations';
import { configTranslation } from './texts/translation';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

// Count and label are joined without a space, so each label brings its own.
beforeAll(() => configTranslation('en-US', { 'en-US': { day: ' d', hours: ' h', minutes: ' min' } }));

test.each([
  [24 * HOUR + 5 * MINUTE, '1 d 0 h 5 min', '24 h 5 min'],
  [2 * HOUR, '2 h', '2 h'],
  [5 * MINUTE, '5 min', '5 min'],
])('%i ms read %s, in hours %s', (duration, inDays, inHours) => {
  expect(getDurationString({ later: duration, earlier: 0 })).toBe(inDays);
  expect(getTimeOnlyDisplayedDurationString(duration)).toBe(inHours);
});

test('nothing is left of no time, nor of a time that has passed', () => {
  expect(getDurationString({ later: HOUR, earlier: HOUR })).toBeUndefined();
  // Without absolute: false the sign would be dropped and this would read "1 h".
  expect(getDurationString({ later: 0, earlier: HOUR, absolute: false })).toBeUndefined();
});
