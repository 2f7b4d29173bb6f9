interface Coinage {
  perDollar: number;
  decimals: 0 | 2 | 3;
  /** Fares are multiples of this, in the smallest unit. */
  fareStep: number;
}

const coinages: Record<string, Coinage> = {
  USD: { perDollar: 1, decimals: 2, fareStep: 10 },
  EUR: { perDollar: 0.9, decimals: 2, fareStep: 10 },
  SGD: { perDollar: 1.3, decimals: 2, fareStep: 10 },
  AUD: { perDollar: 1.5, decimals: 2, fareStep: 10 },
  VND: { perDollar: 25_000, decimals: 0, fareStep: 1000 },
  JPY: { perDollar: 150, decimals: 0, fareStep: 10 },
  THB: { perDollar: 35, decimals: 0, fareStep: 5 },
  KWD: { perDollar: 0.307, decimals: 3, fareStep: 5 },
};

export const defaultCurrency = 'USD';

export function isCurrency(code: string): boolean {
  return Object.hasOwn(coinages, code);
}

/** A price in a currency's smallest units. All sums are made in those, so that they are exact. */
export function fromDollars(dollars: number, currency: string): number {
  const { perDollar, decimals, fareStep } = coinage(currency);
  return Math.round((dollars * perDollar * 10 ** decimals) / fareStep) * fareStep;
}

/** What a price is worth in dollars, to the cent. */
export function toDollars(units: number, currency: string): number {
  const { perDollar, decimals } = coinage(currency);
  return Math.round((units / perDollar / 10 ** decimals) * 100) / 100;
}

/** Rounds a price to whole units, as lists with little room show no cents. A dinar is worth too much for that. */
export function withoutCents(units: number, currency: string): number {
  const { decimals } = coinage(currency);
  const step = decimals === 3 ? 50 : 10 ** decimals;
  return Math.round(units / step) * step;
}

export function toAmount(units: number, currency: string): number {
  return units / 10 ** coinage(currency).decimals;
}

/** An amount from a record, in smallest units again. */
export function toUnits(amount: number, currency: string): number {
  return Math.round(amount * 10 ** coinage(currency).decimals);
}

/** An amount for the pages of banks, in every language with the digits that the app shows, so that they can be compared. */
export function shownAmount(amount: number, currency: string): string {
  return new Intl.NumberFormat('en-US', { style: 'currency', currency, currencyDisplay: 'code' }).format(
    amount,
  );
}

export interface Amount {
  baseAmount: number;
  discountAmount: number;
  taxAmount: number;
  totalAmount: number;
  currency: { code: string };
  exchangeRate: number;
}

/** The record of the reservation system for a price in smallest units. */
export function amountRecord(
  { base, discount = 0, tax = 0 }: { base: number; discount?: number; tax?: number },
  currency: string,
): Amount {
  return {
    baseAmount: toAmount(base, currency),
    discountAmount: toAmount(discount, currency),
    taxAmount: toAmount(tax, currency),
    totalAmount: toAmount(base - discount + tax, currency),
    currency: { code: currency },
    exchangeRate: 1,
  };
}

function coinage(currency: string): Coinage {
  const found = coinages[currency];
  if (!found) throw new Error(`There are no prices in ${currency}.`);
  return found;
}
