/*
 * Pins down how sums are cleaned, rounded, written, split for display and compared, mostly in
 * tables of rows that each run as a test of their own. Amounts go in as plain numbers, often ones
 * that binary fractions can't hold exactly, and the expected values are written out by hand.
 * Formatters come from `getMoneyByCode`, as in the app.
 */
import { describe, expect, it } from 'vitest';
import {
  convertDecimalCurrencyAmountToSmallestUnits,
  exact,
  getCurrencyFormatWithoutSymbol,
  getMoneyByCode,
  getStringPrice,
  isSamePrice,
  payable,
} from './money';

it.each([
  [0.1 + 0.2, 0.3],
  [0.3 - 0.1 - 0.2, 0],
  [333.1 + 0.2, 333.3],
  [24.355 * 3, 73.065],
  [-0.1 - 0.2, -0.3],
  [12_345_678_901.1 + 0.2, 12_345_678_901.3],
  [undefined, 0],
  [Number.NaN, 0],
])('a sum of %s is exactly %s', (amount, sum) => {
  // `toBe` tells -0 from 0 and wants the exact number. 0.3 - 0.1 - 0.2 leaves a tiny negative rest
  // that may round to -0, which the `|| 0` in `exact` makes 0; NaN ends there too.
  expect(exact(amount)).toBe(sum);
});

const thirds = 100 / 3;

describe('a currency’s own decimals', () => {
  // `units` counts the smallest unit and `text` is what people read, and the two may differ in
  // decimals: IDR 1500 is 150,000 units but is written without cents. A pattern with too few
  // decimals doesn't cut a currency short: KWD with "0.00" still shows three.
  it.each([
    { code: 'USD', amount: 1.005, paid: 1.01, units: 101, text: '$1.01' },
    { code: 'USD', amount: 3 * 33.3333, paid: 100, units: 10000, text: '$100.00' },
    { code: 'KWD', amount: 24.35, paid: 24.35, units: 24350, text: '24.350 KWD' },
    { code: 'KWD', amount: 1.2345, paid: 1.235, units: 1235, text: '1.235 KWD' },
    { code: 'KWD', format: '#,##0.00 KWD', amount: 24.355, paid: 24.355, units: 24355, text: '24.355 KWD' },
    { code: 'KWD', amount: -0.06, paid: -0.06, units: -60, text: '-0.060 KWD' },
    { code: 'JPY', format: '#,##0.00 ¥', amount: thirds, paid: 33, units: 33, text: '¥33' },
    { code: 'VND', amount: 1_250_000, paid: 1_250_000, units: 1_250_000, text: '1,250,000 ₫' },
    { code: 'ISK', amount: 1234, paid: 1234, units: 1234, text: '1,234 ISK' },
    { code: 'IDR', amount: 1500, paid: 1500, units: 150_000, text: 'Rp1,500' },
    { code: 'CLF', amount: 2.34567, paid: 2.3457, units: 23457, text: '2.3457 CLF' },
  ])('$amount $code', ({ code, format, amount, paid, units, text }) => {
    expect(payable(amount, code)).toBe(paid);
    expect(convertDecimalCurrencyAmountToSmallestUnits(amount, code)).toBe(units);
    expect(getMoneyByCode(code, format)?.func(amount)).toBe(text);
  });

  // The tolerance is ten units of the coarser of the paid and the written decimals. USD 0.03 is 3
  // units and passes, 0.6 is 60 and doesn't. TWD is written without decimals, so 3 counts as 3
  // units, not 300.
  it.each([
    { code: 'USD', off: 0.03, isSame: true },
    { code: 'USD', off: 0.6, isSame: false },
    { code: 'KWD', off: 0.003, isSame: true },
    { code: 'KWD', off: 0.06, isSame: false },
    { code: 'JPY', off: 3, isSame: true },
    { code: 'HUF', format: '#,##0 Ft', off: 3, isSame: true },
    { code: 'TWD', off: 3, isSame: true },
    { code: 'TWD', off: 60, isSame: false },
  ])('$off $code beside a price: $isSame', ({ off, isSame, ...currency }) => {
    expect(isSamePrice(100, 100 + off, currency)).toBe(isSame);
    // The order of the two sums must not matter.
    expect(isSamePrice(100 + off, 100, currency)).toBe(isSame);
  });
});

// EUR has no written form of its own, so its code follows the number wherever the pattern puts the
// symbol; only the pattern's decimals count.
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
  // The fallback only satisfies the type: a code that isn't empty always gets a formatter.
  const split = (code: string, amount: unknown) =>
    getStringPrice(amount, getMoneyByCode(code) ?? { func: String, delimiter: ',' });

  // Up to and including 1000 the number is parted from its symbol; above that the text is cut at
  // its last delimiter, so "$1,000.50" becomes "$1" and "000.50". Only a final ".00" is dropped,
  // hence "24.350" keeps its zero.
  it.each([
    ['VND', 1250000, { first: '1,250', second: '000 ₫' }],
    ['USD', 89, { first: '89', second: '$' }],
    ['USD', 1000, { first: '1,000', second: '$' }],
    ['USD', 1000.5, { first: '$1', second: '000.50' }],
    ['KWD', 24.35, { first: '24.350', second: ' KWD' }],
    ['KWD', 1250.5, { first: '1', second: '250.500 KWD' }],
    ['USD', undefined, { first: '', second: '' }],
    ['USD', -1, {}],
  ])('%s %s', (code, amount, parts) => {
    expect(split(code, amount)).toEqual(parts);
  });
});

it('keeps the pattern of a currency without its symbol and without forced decimals', () => {
  // `toMatchObject`, because the result also carries the fields of the currency passed in.
  expect(getCurrencyFormatWithoutSymbol({ code: 'USD', format: '#,##0.00 $' })).toMatchObject({
    formatWithoutSymbol: '#,##0.00',
    formatWithoutDecimal: '#,##0.## $',
  });
});
