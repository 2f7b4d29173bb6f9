import type { Direction } from '@/features/common/services/serviceCard';
import type { ServicePassenger } from '@/features/common/services/serviceRow';

/** Gone with the passenger's record, so passengers who are entered anew start without marks. */
const marks = new WeakMap<ServicePassenger, Set<string>>();

const nameOf = (keyCard: string, trip: Direction) => `${keyCard} ${trip}`;

/** Remembers that a choice or a refusal was confirmed for the passenger. */
export function markChoose(passenger: ServicePassenger, keyCard: string, trip: Direction): void {
  const known = marks.get(passenger) ?? new Set();
  marks.set(passenger, known.add(nameOf(keyCard, trip)));
}

export const isChoose = (passenger: ServicePassenger, keyCard: string, trip: Direction): boolean =>
  marks.get(passenger)?.has(nameOf(keyCard, trip)) ?? false;
