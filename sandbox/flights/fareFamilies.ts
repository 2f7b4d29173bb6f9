import type { SeatKind } from '../services/seats';
import type { Cabin } from './aircraft';

/** What each traveller pays for something, and until how many hours before departure it can be done. */
export interface Condition {
  dollars: number;
  hours: number;
}

/** All that a fare allows. Its terms, its card and the answers of the help are written from this. */
export interface FareFamily {
  /** The fare type, by which the app knows the family's name, colours and description. */
  identifier: string;
  cabin: Cabin;
  /** The booking class, which stands in booking keys. */
  code: string;
  /** Price compared with the cheapest family. */
  factor: number;
  /** The checked bags that are free, so many of so many kilos. */
  bags?: { count: number; kilos: number };
  /** The kinds of seats that cost nothing; where this is absent, all of the cabin. */
  freeSeats?: readonly SeatKind[];
  hasMeal?: boolean;
  /** For another flight, beside the difference in fare. */
  change: Condition;
  /** For a ticket that is given back. Where this is absent, only taxes and airport charges are. */
  cancel?: Condition;
}

const free = { change: { dollars: 0, hours: 1 }, cancel: { dollars: 0, hours: 3 } };
const forFee = { change: { dollars: 15, hours: 3 }, cancel: { dollars: 40, hours: 24 } };

export const fareFamilies: readonly FareFamily[] = [
  {
    identifier: 'Light',
    cabin: 'Y',
    code: 'L',
    factor: 1,
    freeSeats: [],
    change: { dollars: 30, hours: 24 },
  },
  {
    identifier: 'Plus',
    cabin: 'Y',
    code: 'P',
    factor: 1.35,
    bags: { count: 1, kilos: 20 },
    freeSeats: ['standard', 'upright'],
    ...forFee,
  },
  {
    identifier: 'Flex',
    cabin: 'Y',
    code: 'F',
    factor: 1.9,
    bags: { count: 1, kilos: 30 },
    freeSeats: ['standard', 'upright', 'front'],
    hasMeal: true,
    ...free,
  },
  {
    identifier: 'Premium',
    cabin: 'W',
    code: 'W',
    factor: 2.3,
    bags: { count: 1, kilos: 30 },
    hasMeal: true,
    ...forFee,
  },
  {
    identifier: 'Business',
    cabin: 'C',
    code: 'B',
    factor: 3.2,
    bags: { count: 2, kilos: 32 },
    hasMeal: true,
    ...forFee,
  },
  {
    identifier: 'Business Flex',
    cabin: 'C',
    code: 'C',
    factor: 4.1,
    bags: { count: 2, kilos: 32 },
    hasMeal: true,
    ...free,
  },
];

/** Pairs of fares that can't be joined in one booking: the cheapest one with the business ones. */
const notTogether = [
  ['L', 'B'],
  ['L', 'C'],
];

/** The booking classes of the fares for which something holds. */
export const codesOf = (holds: (family: FareFamily) => unknown): string =>
  fareFamilies
    .filter(holds)
    .map(({ code }) => code)
    .join('');

export function findFamily(code: string): FareFamily | undefined {
  return fareFamilies.find((family) => family.code === code);
}

export function fareClassKey({ code }: FareFamily): string {
  return `fare-class-${code.toLowerCase()}`;
}

export function findFamilyByFareClass(key: string): FareFamily | undefined {
  return fareFamilies.find((family) => fareClassKey(family) === key);
}

export function nonCombinableFamilies({ code }: FareFamily): FareFamily[] {
  return fareFamilies.filter((other) =>
    notTogether.some((pair) => other.code !== code && pair.includes(code) && pair.includes(other.code)),
  );
}
