import type { CurrencyRecord } from '@/app/core/records/reference';
import { formatNumber } from '@/app/core/translation';

/**
 * Writes an amount the way a currency's pattern shows it: "#,##0.00" gives 1,250.00 and "#.##0,##" gives
 * 1.250,5. Without a pattern the number stands as it is.
 */
export function formatByPattern(amount: number, pattern = ''): string {
  // Three places after a separator are thousands, not a fraction.
  const [, separator = '', fraction = ''] = /([.,])(0+|#{1,2})$/.exec(pattern) ?? [];
  const whole = pattern.slice(0, pattern.length - separator.length - fraction.length);
  return formatNumber(amount, {
    precision: fraction.length,
    separator,
    delimiter: /[.,]/.exec(whole)?.[0] ?? '',
    stripInsignificantZeros: fraction.startsWith('#'),
  });
}

/** A fare keeps its own currency; one that the airline no longer lists takes the traveller's pattern. */
export function farePrice(
  amount: number | undefined,
  code: string | undefined,
  currencies: readonly CurrencyRecord[],
  chosen: Partial<CurrencyRecord> | null,
): string {
  if (amount === undefined || amount === null) return '';
  const own = currencies.find((currency) => currency.code.toLowerCase() === code?.toLowerCase());
  return `${code ?? ''} ${formatByPattern(amount, (own ?? chosen)?.formatWithoutSymbol)}`.trim();
}
