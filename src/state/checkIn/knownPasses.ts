import { now } from '@/app/core/clock';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { isOnSameWay, isSamePlace, type OnWay } from './movedPasses';

// What is known of the passes of each booking that was looked at. Its list has the last word, but may learn of a check-in some
// minutes after those who have made it here.

type Passes = readonly BoardingPassTicket[];

const LONGEST_DELAY_MS = 10 * 60_000;

const isJustMade = ({ madeAt }: BoardingPassTicket) =>
  madeAt !== undefined && now() - madeAt < LONGEST_DELAY_MS;

/** After a look at a booking's list, or a try: without it nobody knows which of the older ones still hold. */
export const afterLook = (known: Passes, locator: string, list?: Passes): BoardingPassTicket[] => [
  ...known.flatMap((pass) => {
    if (pass.reservationLocator !== locator) return pass;
    if (isJustMade(pass)) return list?.some((one) => isSamePlace(one, pass)) ? [] : pass;
    return list ? [] : { ...pass, mayBeVoid: true };
  }),
  ...(list ?? []),
];

/** After a check-in for these ways, which has `made` passes for some of their flights, or for all. */
export const afterCheckIn = (known: Passes, ways: readonly OnWay[], made: Passes): BoardingPassTicket[] => [
  ...known
    .filter((pass) => !made.some((one) => isSamePlace(one, pass)))
    .map((pass) => (ways.some((way) => isOnSameWay(way, pass)) ? { ...pass, mayBeVoid: true } : pass)),
  ...made.map((pass) => ({ ...pass, madeAt: now() })),
];
