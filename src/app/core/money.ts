import type { CurrencyRecord } from './records/reference';
import { toWholeUnits } from './rounding';
import { formatCurrency } from './translation';

export interface MoneyFormatter extends Partial<CurrencyRecord> {
  func: (amount: number) => string;
  /** Between thousands. */
  delimiter: string;
}

const DELIMITER = ',';

/**
 * Sums of money are exact: only what binary fractions add to them (0.1 + 0.2) is dropped here. By its currency money
 * is rounded once, at the end, when it is shown, paid or compared.
 */
export const exact = (amount = 0): number => toWholeUnits(amount, 6) / 1e6 || 0;

/** How many decimals a currency's smallest unit stands for, where it isn't two. */
const minorUnitDigits = new Map<string, number>([
  ...['CLF', 'UYW'].map((code) => [code, 4] as const),
  ...['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'].map((code) => [code, 3] as const),
  ...[
    ...['BIF', 'CLP', 'DJF', 'GNF', 'ISK', 'JPY', 'KMF', 'KRW', 'PYG'],
    ...['RWF', 'UGX', 'UYI', 'VND', 'VUV', 'XAF', 'XOF', 'XPF'],
  ].map((code) => [code, 0] as const),
]);

const digitsOf = (code: string) => minorUnitDigits.get(code.toUpperCase()) ?? 2;

/** Cents of a dollar, whole đồng: the form that payment gateways expect. */
export const convertDecimalCurrencyAmountToSmallestUnits = (amount: number, currencyCode: string) =>
  toWholeUnits(amount, digitsOf(currencyCode));

/** A sum as it can be paid: nobody pays half a cent. Of which currency it is must be known for that. */
export const payable = (amount: number, currencyCode: string | undefined): number =>
  currencyCode
    ? convertDecimalCurrencyAmountToSmallestUnits(amount, currencyCode) / 10 ** digitsOf(currencyCode) || 0
    : exact(amount);

/** These are written as people who pay with them write them; "%n" is the number. */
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

/** Gateways count their cents, which nobody else does any more. */
const WITHOUT_CENTS = ['IDR', 'KHR', 'MMK', 'TWD'];

/** As prices are written. A pattern may leave decimals out; one with too few was made for another currency. */
function writtenDigits(code: string, format?: string): number {
  if (WITHOUT_CENTS.includes(code)) return 0;
  if (!format || code in WRITTEN) return digitsOf(code);
  const zeros = /\.(0+)/.exec(format)?.[1]?.length;
  return zeros ? Math.max(zeros, digitsOf(code)) : 0;
}

/** Price lists ask for the same amounts at every render, so each formatter remembers its texts. */
function createFormatter(code: string, pattern?: string): MoneyFormatter {
  const texts = new Map<number, string>();
  const form = {
    unit: code,
    precision: writtenDigits(code, pattern),
    format: WRITTEN[code] ?? '%n %u',
    delimiter: DELIMITER,
    separator: '.',
  };
  const func = (amount: number) => {
    let text = texts.get(amount);
    if (text === undefined) {
      text = formatCurrency(amount, form);
      texts.set(amount, text);
    }
    return text;
  };
  return { func, delimiter: DELIMITER };
}

/** By currency code in lower case. */
const MONEY: Record<string, MoneyFormatter> = Object.fromEntries(
  Object.keys(WRITTEN).map((code) => [code.toLowerCase(), createFormatter(code)]),
);

/** Adds what the backend tells of each currency. Rows are replaced, since one in use is frozen in the store. */
export function completeMoneyFormats(currencies: readonly CurrencyRecord[]): void {
  for (const currency of currencies) {
    const key = currency.code.toLowerCase();
    const formatter = MONEY[key];
    if (formatter) MONEY[key] = { ...formatter, ...currency };
  }
}

/** `format` is the backend's pattern, such as "#,##0.00 €". */
export const getMoneyByCode = (code: string | undefined, format?: string): MoneyFormatter | undefined =>
  code ? (MONEY[code.toLowerCase()] ?? createFormatter(code, format)) : undefined;

/** Adds the currency's patterns without its symbol and without forced decimals. */
export function getCurrencyFormatWithoutSymbol<Currency extends Partial<CurrencyRecord>>(
  currency: Currency | null | undefined,
) {
  if (!currency?.format) return undefined;
  return {
    ...currency,
    formatWithoutSymbol: currency.format.replace(/[^\d.,#]+/g, ''),
    formatWithoutDecimal: currency.format.replace(/[.,]0+/g, '.##'),
  };
}

/** Splits a price for a display in two sizes: "1,250" and "000 ₫", or "89" and "$" for small amounts. */
export function getStringPrice(
  amount: unknown,
  { func, delimiter }: MoneyFormatter,
): { first?: string; second?: string } {
  if (typeof amount !== 'number' || Number.isNaN(amount)) return { first: '', second: '' };
  if (amount < 0) return {};
  const text = func(amount).replace(/\.00$/, '');
  if (amount <= 1000) return { first: text.replace(/[^\d.,]/g, ''), second: text.replace(/[\d.,]/g, '') };
  const parts = text.split(delimiter);
  return { first: parts.slice(0, -1).join(delimiter), second: parts.at(-1) };
}

/** As many cents as a bill may have lines. */
const ROUNDING = 10;

/** Whether two sums are the same price: whoever rounds each line by itself comes out some cents beside it. */
export function isSamePrice(one: number, other: number, currency?: Partial<CurrencyRecord> | null): boolean {
  const { code = '', format } = currency ?? {};
  const digits = Math.min(digitsOf(code), writtenDigits(code, format));
  return Math.abs(toWholeUnits(one - other, digits)) <= ROUNDING;
}
