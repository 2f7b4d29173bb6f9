import { describe, expect, it } from 'vitest';
import {
  convertDecimalCurrencyAmountToSmallestUnits,
  getCurrencyFormatWithoutSymbol,
  getMoneyByCode,
  getStringPrice,
  roundMoney,
} from './money';

it.each([
  [1.005, 1.01],
  [12.344, 12.34],
  [0.1 + 0.2, 0.3],
  [1.1 + 2.2 + 0.005, 3.31],
  [-0.001, 0],
  ['12.34', 0],
  [undefined, 0],
  [Number.NaN, 0],
])('rounds %s to %s', (amount, rounded) => {
  expect(roundMoney(amount)).toBe(rounded);
});

it.each([
  ['VND', '#,##0.00 ₫', 1250000, '1,250,000 ₫'],
  ['usd', undefined, 1234.5, '$1,234.50'],
  ['USD', undefined, -5, '-$5.00'],
  ['JPY', undefined, 12345, '¥12,345'],
  ['EUR', '#,##0.00 €', 1234.5, '1,234.50 EUR'],
  ['EUR', '€#,##0.00', 1234.5, '1,234.50 EUR'],
  ['EUR', '#,##0 €', 1234, '1,234 EUR'],
  ['AUD', undefined, 1.005, '1.01 AUD'],
])('%s with %s shows %s as %s', (code, format, amount, text) => {
  expect(getMoneyByCode(code, format)?.func(amount)).toBe(text);
});

describe('getStringPrice', () => {
  const split = (code: string, amount: unknown) =>
    getStringPrice(amount, getMoneyByCode(code) ?? { func: String, delimiter: ',' });

  it.each([
    ['VND', 1250000, { first: '1,250', second: '000 ₫' }],
    ['USD', 89, { first: '89', second: '$' }],
    ['USD', 1000, { first: '1,000', second: '$' }],
    ['USD', 1000.5, { first: '$1', second: '000.50' }],
    ['USD', undefined, { first: '', second: '' }],
    ['USD', -1, {}],
  ])('%s %s', (code, amount, parts) => {
    expect(split(code, amount)).toEqual(parts);
  });
});

it.each([
  [12.34, 'USD', 1234],
  [1.005, 'USD', 101],
  [1500, 'VND', 1500],
  [1.2345, 'KWD', 1235],
])('%s %s is %s of its smallest units', (amount, code, units) => {
  expect(convertDecimalCurrencyAmountToSmallestUnits(amount, code)).toBe(units);
});

it('keeps the pattern of a currency without its symbol and without forced decimals', () => {
  expect(getCurrencyFormatWithoutSymbol({ code: 'USD', format: '#,##0.00 $' })).toMatchObject({
    formatWithoutSymbol: '#,##0.00',
    formatWithoutDecimal: '#,##0.## $',
  });
});
