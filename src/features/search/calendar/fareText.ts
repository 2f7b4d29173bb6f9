import { roundMoney } from '@/app/core/money';

const SCALES = [
  { unit: 1e9, letter: 'B' },
  { unit: 1e6, letter: 'M' },
  { unit: 1e3, letter: 'K' },
];

/** For engines that ignore the compact notation, which iOS's does. */
function withLetter(value: number, fractionDigits: number): string {
  const scale = SCALES.find(({ unit }) => value >= unit);
  return scale
    ? `${roundMoney(value / scale.unit, fractionDigits)}${scale.letter}`
    : String(roundMoney(value, fractionDigits));
}

function compactNumber(locale: string, fractionDigits: number): (value: number) => string {
  const numbers = new Intl.NumberFormat(locale, {
    notation: 'compact',
    maximumFractionDigits: fractionDigits,
    minimumFractionDigits: 0,
  });
  const isCompact = numbers.format(1e9).length < 8;
  return isCompact ? numbers.format : (value) => withLetter(value, fractionDigits);
}

/** Empty for a currency without a symbol of its own: its code would take the room of the amount. */
function symbolOf(currency: string): string {
  try {
    const format = new Intl.NumberFormat('en', {
      style: 'currency',
      currency,
      currencyDisplay: 'narrowSymbol',
    });
    const symbol = format.formatToParts(0).find(({ type }) => type === 'currency')?.value;
    return symbol && symbol !== currency ? symbol : '';
  } catch {
    return '';
  }
}

/** Fares short enough for a day of the calendar: "$ 89", "₫ 1.3M". */
export function fareFormatter(currency: string, locale: string, fractionDigits = 2) {
  const symbol = symbolOf(currency);
  const amount = compactNumber(locale, fractionDigits);
  return (fare: number) => `${symbol} ${amount(fare)}`.trim();
}
