import { uniq } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { isSamePlace, renewPasses } from './movedPasses';
import type { BoardingPassSearch } from './types';

// The known passes of every booking that was looked at. A booking's list at the airline has the last word, but a check-in made
// here may show there only some minutes later.

type Passes = readonly BoardingPassTicket[];

const LONGEST_DELAY_MS = 10 * 60_000;

const isJustMade = ({ madeAt }: BoardingPassTicket) =>
  madeAt !== undefined && now() - madeAt < LONGEST_DELAY_MS;

/**
 * The known passes after a booking's list was asked for. Some lists name only whoever asks, so a list takes away only passes that
 * it has shown the same traveller before. With `null` in its place the booking decides; without an answer all passes stay.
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
