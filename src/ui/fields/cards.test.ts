import { expect, test } from 'vitest';
import { setCardTypes } from '@/core/airline/paymentMethods';
import { expiryPattern, formatExpiry } from './cardExpiry';
import { findBrand, formatCardNumber } from './cardNumbers';

const typeInto = (format: (typed: string, before: string) => string, keys: string) =>
  Array.from(keys).reduce((text, key) => format(key === '<' ? text.slice(0, -1) : text + key, text), '');

test.each([
  ['1', '1/'],
  ['13', '12/'],
  ['05', '05/'],
  ['0526', '05/26'],
  ['05267', '05/26'],
  ['5/30', '05/30'],
  ['1/30', '01/30'],
  ['12/2030', '12/30'],
  ['122030', '12/30'],
  ['1/2030', '01/30'],
  ['12 / 30', '12/30'],
  ['122<', '12/'],
  ['12<', '1/'],
  ['12<<', ''],
])('typing %s as expiry gives "%s"', (keys, text) => {
  expect(typeInto(formatExpiry, keys)).toBe(text);
});

test.each(['12/2030', '12 / 30', '12 / 2030', '122030', '1230', '12-30', '2030-12', '203012', '2030/12/31'])(
  '%s is understood when it is pasted',
  (pasted) => {
    expect(formatExpiry(pasted, '')).toBe('12/30');
    expect(formatExpiry(pasted, '05/26')).toBe('12/30');
  },
);

test('replacing a part of the expiry is no deletion', () => {
  expect(formatExpiry('05/7', '05/26')).toBe('05/7');
  expect(formatExpiry('', '05/26')).toBe('');
});

test('a card is good through the month on it', () => {
  const pattern = expiryPattern(new Date(2026, 9, 31));
  for (const text of ['10/26', '12/26', '01/27', '12/99']) expect(text).toMatch(pattern);
  for (const text of ['09/26', '12/25', '13/27', '1/27', '10/2', '']) expect(text).not.toMatch(pattern);
  expect('01/99').not.toMatch(expiryPattern(new Date(2099, 5, 1)));
});

test('card numbers stand in groups of four', () => {
  expect(typeInto(formatCardNumber, '41111')).toBe('4111-1');
  expect(typeInto(formatCardNumber, '41111<')).toBe('4111');
  expect(formatCardNumber('4111 1111-1111 1111')).toBe('4111-1111-1111-1111');
  expect(formatCardNumber('4111-1111-1111-11112', '4111-1111-1111-1111')).toBe('4111-1111-1111-1111');
});

test('only brands that a payment method on offer takes are recognised', () => {
  setCardTypes([
    { paymentMethodIdentifier: 'VI', cardBrands: ['visa'] },
    { paymentMethodIdentifier: 'MC', cardBrands: ['mastercard', 'maestro'] },
  ]);
  expect(findBrand('4111', ['MC', 'VI'])).toEqual({ brand: 'visa', method: 'VI' });
  expect(findBrand('5555', ['MC', 'VI'])).toEqual({ brand: 'mastercard', method: 'MC' });
  expect(findBrand('4111', ['MC'])).toEqual({ brand: 'unknown', method: undefined });
  expect(findBrand('', ['VI']).brand).toBe('unknown');
});
