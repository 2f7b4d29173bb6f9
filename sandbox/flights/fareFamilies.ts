import type { Cabin } from './aircraft';

export interface FareFamily {
  /** The fare type, by which the app knows the family's name, colours and description. */
  identifier: string;
  cabin: Cabin;
  /** The booking class, which stands in booking keys. */
  code: string;
  /** Price compared with the cheapest family. */
  factor: number;
  /** The fee for each traveller who changes flights, and until how many hours before departure that can be done. */
  change: { dollars: number; hours: number };
}

export const fareFamilies: readonly FareFamily[] = [
  { identifier: 'Light', cabin: 'Y', code: 'L', factor: 1, change: { dollars: 30, hours: 24 } },
  { identifier: 'Plus', cabin: 'Y', code: 'P', factor: 1.35, change: { dollars: 15, hours: 3 } },
  { identifier: 'Flex', cabin: 'Y', code: 'F', factor: 1.9, change: { dollars: 0, hours: 1 } },
  { identifier: 'Premium', cabin: 'W', code: 'W', factor: 2.3, change: { dollars: 15, hours: 3 } },
  { identifier: 'Business', cabin: 'C', code: 'B', factor: 3.2, change: { dollars: 15, hours: 3 } },
  { identifier: 'Business Flex', cabin: 'C', code: 'C', factor: 4.1, change: { dollars: 0, hours: 1 } },
];

/** Pairs of fares that can't be joined in one booking: the cheapest one with the business ones. */
const notTogether = [
  ['L', 'B'],
  ['L', 'C'],
];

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
