import { uniq } from 'es-toolkit';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';

// This file loads with home, unlike all else about passes.

export type OnWay = Pick<BoardingPassTicket, 'key' | 'journeyKey'>;
export type Place = OnWay & Pick<BoardingPassTicket, 'from'>;

export const isOnSameWay = (one: OnWay, other: OnWay) =>
  one.key === other.key && one.journeyKey === other.journeyKey;

/** Whether two passes are for the same flight. One that names no airport may be for any flight of its way. */
export const isSamePlace = (one: Place, other: Place) =>
  isOnSameWay(one, other) && (!one.from || !other.from || one.from === other.from);

/**
 * After a check-in that has `made` passes: which of them are `news`, and what is `left` of the older ones. A new pass that still
 * lacks its code for the gate doesn't replace an older one that `holds`.
 */
export function renewPasses(
  older: readonly BoardingPassTicket[],
  made: readonly BoardingPassTicket[],
  holds: (pass: BoardingPassTicket) => boolean,
): Record<'left' | 'news', BoardingPassTicket[]> {
  const hasPlaceOf = (pass: Place) => (other: Place) => isSamePlace(other, pass);
  const news = made.filter(
    (pass) =>
      made.filter(hasPlaceOf(pass)).some(({ BCBP }) => BCBP) || !older.filter(hasPlaceOf(pass)).some(holds),
  );
  return { news, left: older.filter((pass) => !news.some(hasPlaceOf(pass))) };
}

/**
 * The passes after the airline may have moved travellers to other flights: a pass that was in the list `before` and isn't any
 * more gives way to the new one of the same traveller.
 */
export const withMoved = (
  tickets: readonly BoardingPassTicket[],
  before: readonly BoardingPassTicket[],
  read: readonly BoardingPassTicket[],
): BoardingPassTicket[] => {
  const isIn = (passes: readonly BoardingPassTicket[], pass: BoardingPassTicket) =>
    passes.some((one) => isSamePlace(one, pass));
  const gone = before.filter((pass) => !isIn(read, pass));
  const latest = tickets.flatMap((ticket) => {
    if (!isIn(gone, ticket)) return ticket;
    const others = read.filter((pass) => pass.key === ticket.key && !isIn(before, pass));
    // A new pass from another airport may be for the way back: then the old one may still be wanted at the gate.
    return others.some(({ from }) => gone.some((pass) => pass.from === from)) ? others : ticket;
  });
  return uniq(latest);
};
