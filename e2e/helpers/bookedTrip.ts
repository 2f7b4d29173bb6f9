/*
 * Turns parts of a reservation into short labels and whole cents, which are easy to compare.
 */
import { sumBy } from 'es-toolkit';
import type { Sandbox } from '../../sandbox/sandbox';

export type Booking = ReturnType<Sandbox['reservations']>[number];

type Place = Pick<Booking['seatSelections'][number], 'passenger' | 'journey'>;

/** Tells whose something is, and on which flight: "7A, passenger 1, way 2". */
export const placed = (what: string, passenger: number | string, way: number | string) =>
  `${what}, passenger ${passenger}, way ${way}`;

/**
 * Takes what follows the last hyphen of each key: "x-2" gives 2.
 */
export const placedAs = (what: string, { passenger, journey }: Place) =>
  placed(what, passenger.key.split('-').at(-1) ?? '', journey.key.split('-').at(-1) ?? '');

/**
 * Rounds after summing: 0.1 + 0.2 gives 30, not 30.000000000000004.
 */
export const cents = (amounts: Booking['charges'][number]['currencyAmounts']) =>
  Math.round(sumBy(amounts, ({ totalAmount }) => totalAmount) * 100);
