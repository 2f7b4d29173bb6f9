/*
 * Runs the exported text checks, the card check and both pattern readers over samples. The two
 * readers are held apart by how they fail: one logs and gives back nothing, the other throws.
 */
import { expect, it, vi } from 'vitest';
import {
  createRegex,
  createRegexFromString,
  isEmail,
  isPhone,
  isUrl,
  isVoucher,
  luhnCheck,
} from './patterns';

it.each([
  [isEmail, 'mai.hanh+trip@mail.marenne.example', true],
  [isEmail, 'write to mai@marenne.example please', true],
  [isEmail, 'mai@marenne', false],
  [isPhone, '+84905123456', true],
  [isPhone, '0905-123', false],
  [isVoucher, 'SUMMER26', true],
  [isVoucher, 'SUMMER 26', false],
  [isUrl, 'https://marenne.example', true],
  [isUrl, '/news', false],
  [isUrl, 'zalo://chat', false],
  [isUrl, undefined, false],
])('%s of %s is %s, each time', (check, text, result) => {
  // The second call would differ if a pattern got the global flag, because `test` then goes on
  // from its last match.
  expect([check(text), check(text)]).toEqual([result, result]);
});

// In the first number the doubled digits give 22 and the others 8: 30 passes, while a last digit
// of 2 makes 31. Zeros alone would add up to 0, so they are refused separately.
it.each([
  ['4111 1111 1111 1111', true],
  ['378282246310005', true],
  ['4111 1111 1111 1112', false],
  ['0000000000000000', false],
  ['41111111111111', false],
  ['41111111111111111', false],
  ['a378282246310005', false],
])('card number %s: %s', (number, valid) => {
  expect(luhnCheck(number)).toBe(valid);
});

it('reads patterns from settings and logs those it cannot read', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  // The slash within belongs to the body, as only the last one ends it.
  expect(createRegex('/^a/b+$/i')?.test('A/BB')).toBe(true);
  expect(log).not.toHaveBeenCalled();
  // In turn: no slashes, a body that doesn't compile, unknown flags, and no text.
  for (const faulty of ['^a$', '/(/', '/a/xyz', undefined]) expect(createRegex(faulty)).toBeUndefined();
  expect(log).toHaveBeenCalledTimes(4);

  expect(createRegexFromString('^ab$')).toEqual(/^ab$/);
  expect(createRegexFromString('/^ab$/i')).toEqual(/^ab$/i);
  expect(() => createRegexFromString('(')).toThrow();
});
