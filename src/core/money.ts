import type { CurrencyRecord } from './records/reference';
import { toWholeUnits } from './rounding';
import { formatCurrency } from './texts/translation';

export interface MoneyFormatter extends Partial<CurrencyRecord> {
  func: (amount: number) => string;
}

/**
 * A sum without what binary fractions add to it (0.1 + 0.2), and otherwise exact. Money is rounded by its currency only once, at
 * the end, when it is shown, paid or compared: `payable` does that.
 */
export const exact = (amount = 0): number => toWholeUnits(amount, 6) / 1e6 || 0;

/** How many decimals a currency's smallest unit stands for, where it isn't two: no smaller sum can be paid. */
const minorUnitDigits = new Map<string, number>([
  ...['CLF', 'UYW'].map((code) => [code, 4] as const),
  ...['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'].map((code) => [code, 3] as const),
  ...[
    ...['BIF', 'CLP', 'DJF', 'GNF', 'ISK', 'JPY', 'KMF', 'KRW', 'PYG'],
    ...['RWF', 'UGX', 'UYI', 'VND', 'VUV', 'XAF', 'XOF', 'XPF'],
  ].map((code) => [code, 0] as const),
]);

const digitsOf = (code: string) => minorUnitDigits.get(code.toUpperCase()) ?? 2;

/** Currencies whose cents only gateways still count: prices in them are whole, and so is what rounding adds. */
const withoutCents = new Set([
  ...['AMD', 'COP', 'CRC', 'HUF', 'IDR', 'IQD', 'IRR', 'KHR', 'KZT', 'LAK', 'LBP'],
  ...['MGA', 'MMK', 'MNT', 'NGN', 'PKR', 'RSD', 'TWD', 'TZS', 'UZS'],
]);

const hasCents = (code: string) => digitsOf(code) > 0 && !withoutCents.has(code.toUpperCase());

/** Cents of a dollar, whole đồng: the form that payment gateways expect. */
export const convertDecimalCurrencyAmountToSmallestUnits = (amount: number, currencyCode: string) =>
  toWholeUnits(amount, digitsOf(currencyCode));

/** A sum as it can be paid: nobody pays half a cent. Without its currency it stays as it is. */
export const payable = (amount: number, currencyCode: string | undefined): number =>
  currencyCode
    ? convertDecimalCurrencyAmountToSmallestUnits(amount, currencyCode) / 10 ** digitsOf(currencyCode) || 0
    : exact(amount);

/** Currencies that are written as the people who pay with them write them; "%n" is the number. */
const WRITTEN: Record<string, string> = {
  CNY: 'CN¥%n',
  HKD: 'HK$%n',
  IDR: 'Rp%n',
  JPY: '¥%n',
  KHR: '%n ៛',
  KRW: '₩%n',
  MMK: '%n Ks',
  MYR: 'RM%n',
  SGD: 'S$%n',
  THB: '฿%n',
  TWD: 'NT$%n',
  INR: '₹%n',
  VND: '%n ₫',
  USD: '$%n',
  CAD: 'CA$%n',
};

/** The number in a pattern: a symbol may have a point of its own ("kr."), and sums below 0 another form behind ";". */
const numberIn = (pattern = '') => /[#0](?:[^;]*[#0])?/.exec(pattern)?.[0] ?? '';

/**
 * How many decimals a sum is written with. A pattern ("#,##0 €") may leave out those that are all zeros, never what is
 * paid: 49.99 stays 49.99.
 */
export function writtenDigits(amount: number, code: string, pattern?: string): number {
  const number = numberIn(pattern);
  const isWhole = Number.isInteger(payable(amount, code));
  const endsInZeros = number ? /[.,]0+#*$/.test(number) : hasCents(code);
  return isWhole && !endsInZeros ? 0 : digitsOf(code);
}

/** Price lists ask for the same amounts at every render, so each formatter remembers its texts. */
function createFormatter(code: string, pattern?: string): MoneyFormatter {
  const texts = new Map<number, string>();
  // No line ends between a sum and its currency.
  const form = { unit: code, format: (WRITTEN[code] ?? '%n %u').replace(' ', '\u00a0') };
  const func = (amount: number) => {
    let text = texts.get(amount);
    if (text === undefined) {
      text = formatCurrency(amount, { ...form, precision: writtenDigits(amount, code, pattern) });
      texts.set(amount, text);
    }
    return text;
  };
  return { func };
}

/** By currency code in lower case. */
const MONEY: Record<string, MoneyFormatter> = Object.fromEntries(
  Object.keys(WRITTEN).map((code) => [code.toLowerCase(), createFormatter(code)]),
);

/** Gives each currency's formatter what the backend tells of that currency. */
export function completeMoneyFormats(currencies: readonly CurrencyRecord[]): void {
  for (const currency of currencies) {
    const key = currency.code.toLowerCase();
    const formatter = MONEY[key];
    if (formatter) MONEY[key] = { ...formatter, ...currency };
  }
}

/**
 * A formatter for a currency. `format` is the backend's pattern, such as "#,##0.00 €". Both stand in what comes back, since only
 * they outlive a restart, not the function.
 */
export const getMoneyByCode = (code: string | undefined, format?: string): MoneyFormatter | undefined =>
  code ? { code, format, ...(MONEY[code.toLowerCase()] ?? createFormatter(code, format)) } : undefined;

/** "#,##0.00" of "#,##0.00 €" */
export const withoutSymbol = (pattern: string) => numberIn(pattern).replace(/[^\d.,#]/g, '');

/** Adds the currency's patterns without its symbol and without forced decimals. */
export function getCurrencyFormatWithoutSymbol<Currency extends Partial<CurrencyRecord>>(
  currency: Currency | null | undefined,
) {
  if (!currency?.code) return undefined;
  const { format = '' } = currency;
  return {
    ...currency,
    formatWithoutSymbol: withoutSymbol(format),
    formatWithoutDecimal: format.replace(/[.,]0+/g, '.##'),
  };
}

/** Splits a price for a display in two sizes: "1,250" and "000 ₫", or "89" and "$" for small amounts. */
export function getStringPrice(
  amount: unknown,
  { func }: MoneyFormatter,
): { first?: string; second?: string } {
  if (typeof amount !== 'number' || Number.isNaN(amount)) return { first: '', second: '' };
  if (amount < 0) return {};
  const text = func(amount).replace(/\.00$/, '');
  if (amount <= 1000) return { first: text.replace(/[^\d.,]/g, ''), second: text.replace(/[\d.,]/g, '') };
  const parts = text.split(',');
  return { first: parts.slice(0, -1).join(','), second: parts.at(-1) };
}

/** By how many cents two sums may differ and still be the same price: one for each line that a bill may have. */
const ROUNDING = 10;

/**
 * Whether two sums are the same price: a backend that rounds each line by itself comes out some cents beside the app's sum, or
 * some forints. How the currency is written says nothing about that.
 */
export function isSamePrice(one: number, other: number, currency?: { code?: string } | null): boolean {
  const { code = '' } = currency ?? {};
  return Math.abs(toWholeUnits(one - other, hasCents(code) ? digitsOf(code) : 0)) <= ROUNDING;
}
