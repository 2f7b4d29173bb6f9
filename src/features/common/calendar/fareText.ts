import { once, range } from 'es-toolkit';
import { compactNumber } from '@/features/common/compactNumber';

/** A currency's symbol; empty where it has none of its own, since its code would take the room of the amount. */
function symbolOf(currency: string): string {
  try {
    const style = { style: 'currency', currency, currencyDisplay: 'narrowSymbol' } as const;
    // Not every phone can tell the parts of a price, so its digits are taken away.
    const symbol = new Intl.NumberFormat('en', style).format(0).replace(/[\d.,\s]/g, '');
    return symbol === currency ? '' : symbol;
  } catch {
    return '';
  }
}

/** How many letters of a fare fit between its neighbours on a small phone. */
const MOST_LETTERS = 8;

/** Fares short enough for a day of the calendar: "$ 89", "₫ 1.3M"; in Vietnamese "1,25 tr", which says đồng by itself. */
export function fareFormatter(currency: string, locale: string, maximumFractionDigits = 2) {
  // A slow phone needs a tenth of a second for these, so they wait for the first fare.
  const isPlainDong = currency === 'VND' && locale.startsWith('vi');
  const symbol = once(() => (isPlainDong ? '' : symbolOf(currency)));
  // The ways to write an amount, the most exact one first: the first that fits is taken.
  const amounts = range(maximumFractionDigits, -1, -1).map((digits) =>
    once(() => compactNumber(locale, { minimumFractionDigits: 0, maximumFractionDigits: digits })),
  );
  return (fare: number) => {
    let text = '';
    for (const amount of amounts) {
      text = `${symbol()} ${amount()(fare)}`.trim();
      if (text.length <= MOST_LETTERS) break;
    }
    return text;
  };
}
