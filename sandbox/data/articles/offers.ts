import { memoize } from 'es-toolkit';
import { cheapestDays } from '../../flights/cheapestDays';
import { addDays } from '../../flights/days';
import { defaultCurrency } from '../../flights/money';
import type { Text } from '../../texts/text';
import type { Article } from '../article';
import { findAirport } from '../network';

const DAYS_AHEAD = 60;

/** The lowest price for an adult on one of the coming days, taxes included, in whole dollars. */
const lowestPrice = memoize((route: string) => {
  const now = Date.now();
  const today = new Date(now).toISOString().slice(0, 10);
  const search = { currency: defaultCurrency, now };
  const [cheapest] = cheapestDays(route, addDays(today, 1), addDays(today, DAYS_AHEAD), search);
  return Math.ceil(cheapest?.price ?? Number.POSITIVE_INFINITY);
});

/** A fare from `from` to `to`. Its card fills the search form on the home page. */
function offer(from: string, to: string, price: () => number, icon?: string): Article {
  const fromName = cityOf(from);
  const toName = cityOf(to);
  return {
    id: `offer-${from}-${to}`.toLowerCase(),
    icon,
    title: [`${fromName[0]} to ${toName[0]}`, `${fromName[1]} – ${toName[1]}`],
    link: { screen: 'Home' },
    fare: {
      from,
      to,
      get amount() {
        return price();
      },
      currency: defaultCurrency,
      fromName,
      toName,
    },
  };
}

function cityOf(code: string): Text {
  const airport = findAirport(code);
  if (!airport) throw new Error(`No airport ${code}`);
  return airport.city;
}

const oneWay = (from: string, to: string, icon: string) =>
  offer(from, to, () => lowestPrice(`${from}-${to}`), icon);

const thereAndBack = (from: string, to: string) =>
  offer(from, to, () => lowestPrice(`${from}-${to}`) + lowestPrice(`${to}-${from}`));

/** Offers that the home page draws as cards over their pictures. */
export const bestFares: readonly Article[] = [
  oneWay('HAN', 'DAD', 'offer-1.jpg'),
  oneWay('SGN', 'PQC', 'offer-2.jpg'),
  oneWay('DAD', 'DLI', 'offer-3.jpg'),
  oneWay('HAN', 'CXR', 'offer-4.jpg'),
];

/** Offers that the home page draws as a plain list. */
export const specialOffers: readonly Article[] = [
  thereAndBack('DAD', 'BKK'),
  thereAndBack('HAN', 'SIN'),
  thereAndBack('SGN', 'ICN'),
  thereAndBack('DAD', 'NRT'),
];
