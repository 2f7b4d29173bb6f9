import { uniq } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { isSamePlace, renewPasses } from './movedPasses';
import type { BoardingPassSearch } from './types';

// What is known of the passes of each booking that was looked at. Its list has the last word, but may learn of a check-in some
// minutes after those who have made it here.

type Passes = readonly BoardingPassTicket[];

const LONGEST_DELAY_MS = 10 * 60_000;

const isJustMade = ({ madeAt }: BoardingPassTicket) =>
  madeAt !== undefined && now() - madeAt < LONGEST_DELAY_MS;

/**
 * After a look at a booking's list, or at nothing in its place: then the booking decides. Some lists name only whoever asks, so
 * each takes away only what it has shown the same traveller before, and one that didn't come takes away nothing.
 */
export function afterLook(
  known: Passes,
  { reservationLocator, passengerFirstName, passengerLastName }: BoardingPassSearch,
  list?: Passes | null,
): BoardingPassTicket[] {
  const asker = `${passengerFirstName} ${passengerLastName}`.toUpperCase();
  const samePlaceIn = (passes: Passes, pass: BoardingPassTicket) =>
    passes.find((one) => isSamePlace(one, pass));
  const holds = (pass: BoardingPassTicket) =>
    pass.listedFor ? list === undefined || !pass.listedFor.includes(asker) : isJustMade(pass);
  return [
    ...known.flatMap((pass) => {
      if (samePlaceIn(list ?? [], pass)) return [];
      if (pass.reservationLocator !== reservationLocator || holds(pass)) return pass;
      return list && pass.listedFor ? [] : { ...pass, mayBeVoid: true };
    }),
    ...(list ?? []).map((pass) => ({
      ...pass,
      listedFor: uniq([asker, ...(samePlaceIn(known, pass)?.listedFor ?? [])]),
    })),
  ];
}

export function afterCheckIn(known: Passes, made: Passes): BoardingPassTicket[] {
  const { left, news } = renewPasses(known, made, ({ BCBP, mayBeVoid }) => Boolean(BCBP && !mayBeVoid));
  return [...left, ...news.map((pass) => ({ ...pass, madeAt: now() }))];
}
