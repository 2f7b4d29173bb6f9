import type { Text } from '../../texts/text';
import type { Article } from '../article';
import { findAirport } from '../network';

/** A fare from `from` to `to` in US dollars. Its card fills the search form on the home page. */
function offer(from: string, to: string, amount: number, icon?: string): Article {
  const fromName = cityOf(from);
  const toName = cityOf(to);
  return {
    id: `offer-${from}-${to}`.toLowerCase(),
    icon,
    title: [`${fromName[0]} to ${toName[0]}`, `${fromName[1]} – ${toName[1]}`],
    link: { screen: 'Home' },
    fare: { from, to, amount, currency: 'USD', fromName, toName },
  };
}

function cityOf(code: string): Text {
  const airport = findAirport(code);
  if (!airport) throw new Error(`No airport ${code}`);
  return airport.city;
}

/** Drawn as cards over their pictures. */
export const bestFares: readonly Article[] = [
  offer('HAN', 'DAD', 39, 'offer-1.jpg'),
  offer('SGN', 'PQC', 42, 'offer-2.jpg'),
  offer('DAD', 'DLI', 45, 'offer-3.jpg'),
  offer('HAN', 'CXR', 52, 'offer-4.jpg'),
];

/** Drawn as a plain list. */
export const specialOffers: readonly Article[] = [
  offer('DAD', 'BKK', 64),
  offer('HAN', 'SIN', 89),
  offer('SGN', 'ICN', 149),
  offer('DAD', 'NRT', 179),
];
