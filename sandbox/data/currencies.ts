/*
 * Lists the currencies with their number formats and picks those in which a route is sold, by the
 * countries of its two airports.
 */
import type { Airport } from './network';

export interface Currency {
  code: string;
  description: string;
  format: string;
}

export const currencies: readonly Currency[] = [
  { code: 'USD', description: 'US Dollar', format: '#,##0.00 $' },
  { code: 'VND', description: 'Vietnamese Dong', format: '#,##0 ₫' },
  { code: 'EUR', description: 'Euro', format: '#,##0.00 €' },
  { code: 'SGD', description: 'Singapore Dollar', format: '#,##0.00 S$' },
  { code: 'JPY', description: 'Japanese Yen', format: '#,##0 ¥' },
  { code: 'THB', description: 'Thai Baht', format: '#,##0.00 ฿' },
  { code: 'AUD', description: 'Australian Dollar', format: '#,##0.00 A$' },
  { code: 'KWD', description: 'Kuwaiti Dinar', format: '#,##0.000 KWD' },
];

const currencyOfCountry: Record<string, string> = {
  AUS: 'AUD',
  DEU: 'EUR',
  FRA: 'EUR',
  JPN: 'JPY',
  KWT: 'KWD',
  NLD: 'EUR',
  SGP: 'SGD',
  THA: 'THB',
  VNM: 'VND',
};

/** The currencies in which a route is sold: dollars, and the money of both ends. */
export function currenciesBetween(from: Airport, to: Airport): Currency[] {
  // A country missing from the map gives undefined, which matches no code: Hanoi to Kuala Lumpur
  // leaves USD and VND.
  const codes = ['USD', currencyOfCountry[from.country], currencyOfCountry[to.country]];
  // Filtering the table keeps its order and avoids duplicates, so a domestic Vietnamese route
  // gives USD and VND once each.
  return currencies.filter(({ code }) => codes.includes(code));
}
