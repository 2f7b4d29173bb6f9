/*
 * Checks that an exact code wins over one that shares only the language, that the device's order
 * counts before the list's, and that no match isn't taken for right to left.
 */
import { expect, test } from 'vitest';
import { bestMatch, isRightToLeft } from './bestMatch';

test.each([
  [['vi-VN', 'en-GB'], ['en-US', 'vi-VN'], 'vi-VN'],
  [['fr-FR', 'en-GB'], ['vi-VN', 'en-US'], 'en-US'],
  [['en-GB'], ['en-US', 'en-GB'], 'en-GB'],
  [['fr-FR'], ['en-US'], undefined],
])('a device in %j gets, of %j, %s', (device, listed, match) => {
  expect(bestMatch(device, listed)).toBe(match);
});

test('Arabic runs from right to left, in any region; no match does not', () => {
  expect([isRightToLeft('ar-AE'), isRightToLeft('en-US'), isRightToLeft(undefined)]).toEqual([
    true,
    false,
    false,
  ]);
});
