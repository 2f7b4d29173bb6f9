/*
 * Checks that money is rounded once, by its currency, and that the sum shown, the sum paid and the
 * gateway's units agree. Tables of currencies and backend patterns run through `payable`, the
 * conversion to smallest units and the formatter from `getMoneyByCode`; the price comparison is
 * tested with the same patterns. Currencies with a form in `WRITTEN` use a ready formatter that
 * ignores the pattern passed in, while for others the pattern decides whether zero decimals show.
 * The last tests cover splitting a price and stripping its pattern.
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
  // `toBe` tells -0 from 0. 0.3 - 0.1 - 0.2 leaves about -2.8e-17, which may round to -0; the `||
  // 0` in `exact` turns that, and NaN, into 0.
  expect(exact(amount)).toBe(sum);
});

const thirds = 100 / 3;

/** A sum as it is written: no line ends in it. */
const unbroken = (text: string) => text.replaceAll(' ', '\u00a0');

// `paid` is in the main unit, `units` in the smallest: 24.35 KWD has three decimals, so 24350
// units. IDR is written whole, yet still counts two decimals for gateways: 1500 becomes 150,000.
describe('a currency’s own decimals', () => {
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
    expect(getMoneyByCode(code, format)?.func(amount)).toBe(unbroken(text));
  });
});

/** With the smallest coin that people count in, whatever the pattern shows. */
describe.each([
  ['EUR', '#,##0.00 €', 1127.59, '1,127.59 EUR', '40.00 EUR', 0.01],
  ['EUR', '#.##0,00 €', 1127.59, '1,127.59 EUR', '40.00 EUR', 0.01],
  ['EUR', '#,##0 €', 1127.59, '1,127.59 EUR', '40 EUR', 0.01],
  ['EUR', '€', 0.49, '0.49 EUR', '40.00 EUR', 0.01],
  ['GBP', '£#,##0.00', 8.1, '8.10 GBP', '40.00 GBP', 0.01],
  ['CHF', "CHF #'##0.00", 8.1, '8.10 CHF', '40.00 CHF', 0.01],
  ['PLN', '# ##0,00 zł', 8.1, '8.10 PLN', '40.00 PLN', 0.01],
  ['SEK', '#,##0.### kr', 499.5, '499.50 SEK', '40 SEK', 0.01],
  ['DKK', 'kr. #.##0', 499.5, '499.50 DKK', '40 DKK', 0.01],
  ['TRY', '#.##0,00;-#.##0,00', 0.1, '0.10 TRY', '40.00 TRY', 0.01],
  ['AUD', '#,##0.00;(#,##0)', 8.1, '8.10 AUD', '40.00 AUD', 0.01],
  ['USD', '#,##0 $', 49.99, '$49.99', '$40.00', 0.01],
  ['INR', '₹#,##,##0.00', 49.99, '₹49.99', '₹40.00', 0.01],
  ['KWD', '#,##0 KWD', 24.355, '24.355 KWD', '40 KWD', 0.001],
  ['KWD', '#,##0.00 KWD', 24.355, '24.355 KWD', '40.000 KWD', 0.001],
  ['HUF', '# ##0 Ft', 12_990, '12,990 HUF', '40 HUF', 1],
  ['RSD', '#.##0,00 RSD', 1234.5, '1,234.50 RSD', '40.00 RSD', 1],
  ['TWD', 'NT$#,##0.00', 1234, 'NT$1,234', 'NT$40', 1],
  ['IDR', 'Rp#.##0', 1_250_000, 'Rp1,250,000', 'Rp40', 1],
  ['JPY', '¥#,##0.00', 12_345, '¥12,345', '¥40', 1],
  ['KRW', '#,##0원', 12_345, '₩12,345', '₩40', 1],
  ['VND', '#.##0 ₫', 1_250_000, '1,250,000 ₫', '40 ₫', 1],
  ['ISK', '#.##0,00 kr.', 1234, '1,234 ISK', '40 ISK', 1],
])('%s written as "%s"', (code, pattern, price, text, whole, coin) => {
  const shown = (amount: number) => getMoneyByCode(code, pattern)?.func(amount) ?? '';

  it('shows what is paid', () => {
    // The price shows that paid decimals survive any pattern, the 40 whether zeros are written:
    // "#,##0 €" gives "1,127.59 EUR" but "40 EUR".
    expect([shown(price), shown(40)]).toEqual([text, whole].map(unbroken));
    for (const amount of [coin, 0.49, 9.995, price, 3 * price, 100 / 3, 999_999.99]) {
      // Reads the text back as a number. This works because the amounts are positive and no
      // written form has a point besides the decimal one. 100 / 3 must come back as 33.33 in EUR,
      // 33.333 in KWD and 33 in JPY.
      expect(Number(shown(amount).replace(/[^\d.]/g, ''))).toBe(payable(amount, code));
    }
  });

  it('is the same price up to ten of its smallest coins', () => {
    const currency = { code, format: pattern };
    // 10 and 11 stand on either side of the limit. 810 catches a count in the wrong unit: 810
    // cents are 8.10 EUR, which counted in whole euros would be 8 and pass as the same price.
    const coins = [-810, -11, -10, 3, 10, 11, 810];
    // The difference is rounded to whole coins before it is compared, so binary noise can't push
    // exactly ten coins over the limit.
    expect(coins.filter((count) => isSamePrice(price, price + count * coin, currency))).toEqual([-10, 3, 10]);
  });
});

// The code is looked up in lower case, so "usd" finds the dollar's formatter. EUR has no written
// form and falls back to number and code, wherever the pattern puts its symbol.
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
  expect(getMoneyByCode(code, format)?.func(amount)).toBe(unbroken(text));
});

describe('getStringPrice', () => {
  const split = (code: string, amount: unknown) =>
    getStringPrice(amount, getMoneyByCode(code) ?? { func: String });

  // Up to and including 1000 the digits are split from the symbol; above that the text is cut at
  // its last comma. So 1000 USD gives "1,000" and "$", but 1000.5 gives "$1" and "000.50". Only a
  // final ".00" is dropped, which leaves KWD its three decimals.
  it.each([
    ['VND', 1250000, { first: '1,250', second: unbroken('000 ₫') }],
    ['USD', 89, { first: '89', second: '$' }],
    ['USD', 1000, { first: '1,000', second: '$' }],
    ['USD', 1000.5, { first: '$1', second: '000.50' }],
    ['KWD', 24.35, { first: '24.350', second: unbroken(' KWD') }],
    ['KWD', 1250.5, { first: '1', second: unbroken('250.500 KWD') }],
    ['USD', undefined, { first: '', second: '' }],
    ['USD', -1, {}],
  ])('%s %s', (code, amount, parts) => {
    expect(split(code, amount)).toEqual(parts);
  });
});

it('keeps the pattern of a currency without its symbol and without forced decimals', () => {
  // Only a separator followed directly by zeros becomes ".##", so the comma in "#,##0" stays.
  expect(getCurrencyFormatWithoutSymbol({ code: 'USD', format: '#,##0.00 $' })).toMatchObject({
    formatWithoutSymbol: '#,##0.00',
    formatWithoutDecimal: '#,##0.## $',
  });
});
