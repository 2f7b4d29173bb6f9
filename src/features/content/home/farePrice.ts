import { writtenDigits } from '@/core/money';
import type { CurrencyRecord } from '@/core/records/reference';
import { formatNumber } from '@/core/texts/translation';

/** Writes an amount with the separators of a currency's pattern: "#,##0.00" gives 1,250.00 and "#.##0" 1.250. */
export function formatByPattern(amount: number, given?: string, precision = 0): string {
  const pattern = given || '#,##0';
  const [first = ''] = /[.,]/.exec(pattern) ?? [];
  // What stands behind "0," are decimals, not thousands.
  const delimiter = /[.,]##[#0]/.test(pattern) ? first : '';
  const separator = /[.,]/.exec(pattern.replaceAll(delimiter, ''))?.[0] ?? (delimiter === '.' ? ',' : '.');
  return formatNumber(amount, { precision, separator, delimiter, stripInsignificantZeros: false });
}

/** A price that can be written anew. "1.590" may be a thousand or not, and "99 - 199" is no number: both stay as they are. */
const PLAIN = /^\d+(\.\d{1,2})?$/;

/** A fare as a text. It keeps its own currency; one that the airline no longer lists takes the traveller's pattern. */
export function farePrice(
  written: string | number | undefined,
  code: string | undefined,
  currencies: readonly CurrencyRecord[],
  chosen: Partial<CurrencyRecord> | null,
): string {
  if (written === undefined) return '';
  if (typeof written === 'string' && !PLAIN.test(written)) return `${code ?? ''} ${written}`.trim();
  const amount = Number(written);
  const own = currencies.find((currency) => currency.code.toLowerCase() === code?.toLowerCase());
  const pattern = (own ?? chosen)?.formatWithoutSymbol;
  const price = formatByPattern(amount, pattern, writtenDigits(amount, code ?? '', pattern));
  return `${code ?? ''} ${price}`.trim();
}
