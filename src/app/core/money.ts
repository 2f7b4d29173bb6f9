import type { CurrencyRecord } from './records/reference';
import { toWholeUnits } from './rounding';
import { formatCurrency } from './translation';

export interface MoneyFormatter extends Partial<CurrencyRecord> {
  func: (amount: number) => string;
  /** Between thousands. */
  delimiter: string;
}

const DELIMITER = ',';

/** Every amount of money is rounded here: halves go up. What is no number counts as 0. */
export function roundMoney(value: unknown, digits = 2): number {
  if (typeof value !== 'number') return 0;
  return toWholeUnits(value, digits) / 10 ** digits || 0;
}

interface Format {
  unit: string;
  precision: number;
  /** "%n" is the number, "%u" the unit. */
  format: string;
}

/** Price lists ask for the same amounts at every render, so each formatter remembers its texts. */
function createFormatter(format: Format): MoneyFormatter {
  const texts = new Map<number, string>();
  const func = (amount: number) => {
    let text = texts.get(amount);
    if (text === undefined) {
      text = formatCurrency(amount, { ...format, delimiter: DELIMITER, separator: '.' });
      texts.set(amount, text);
    }
    return text;
  };
  return { func, delimiter: DELIMITER };
}

const before = (unit: string, precision: number) => createFormatter({ unit, precision, format: '%u%n' });
const after = (unit: string, precision: number) => createFormatter({ unit, precision, format: '%n %u' });

/** By currency code in lower case, written as people who pay with it write it. */
const MONEY: Record<string, MoneyFormatter> = {
  cny: before('CN¥', 2),
  hkd: before('HK$', 2),
  idr: before('Rp', 0),
  jpy: before('¥', 0),
  khr: after('៛', 0),
  krw: before('₩', 0),
  mmk: after('Ks', 0),
  myr: before('RM', 2),
  sgd: before('S$', 2),
  thb: before('฿', 2),
  twd: before('NT$', 0),
  inr: before('₹', 2),
  vnd: after('₫', 0),
  usd: before('$', 2),
  cad: before('CA$', 2),
};

/** Adds what the backend tells of each currency. Rows are replaced, since one in use is frozen in the store. */
export function completeMoneyFormats(currencies: readonly CurrencyRecord[]): void {
  for (const currency of currencies) {
    const key = currency.code.toLowerCase();
    const formatter = MONEY[key];
    if (formatter) MONEY[key] = { ...formatter, ...currency };
  }
}

/** `format` is the backend's pattern, such as "#,##0.00 €": it tells the number of decimals. */
export function getMoneyByCode(code: string | undefined, format?: string): MoneyFormatter | undefined {
  if (!code) return undefined;
  const precision = format ? (/\.(0+)/.exec(format)?.[1]?.length ?? 0) : 2;
  return MONEY[code.toLowerCase()] ?? after(code, precision);
}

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

const minorUnitDigits = new Map<string, number>([
  ...['CLF', 'UYW'].map((code) => [code, 4] as const),
  ...['BHD', 'IQD', 'JOD', 'KWD', 'LYD', 'OMR', 'TND'].map((code) => [code, 3] as const),
  ...[
    ...['BIF', 'CLP', 'DJF', 'GNF', 'ISK', 'JPY', 'KMF', 'KRW', 'PYG'],
    ...['RWF', 'UGX', 'UYI', 'VND', 'VUV', 'XAF', 'XOF', 'XPF'],
  ].map((code) => [code, 0] as const),
]);

/** Cents of a dollar, whole đồng: the form that payment gateways expect. */
export const convertDecimalCurrencyAmountToSmallestUnits = (amount: number, currencyCode: string) =>
  toWholeUnits(amount, minorUnitDigits.get(currencyCode) ?? 2);

/** As many cents as a bill may have lines. */
const ROUNDING = 10;

/** Whether two sums are the same price: whoever rounds each line by itself comes out some cents beside it. */
export const isSamePrice = (one: number, other: number, currencyCode = ''): boolean =>
  Math.abs(convertDecimalCurrencyAmountToSmallestUnits(one - other, currencyCode)) <= ROUNDING;
