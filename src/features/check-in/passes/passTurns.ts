import { sortBy } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import { dayjs } from '@/core/dates';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';

type Pass = Pick<BoardingPassTicket, 'dateTime' | 'journeyKey' | 'reservationLocator'>;

/**
 * Whether a flight has left: an hour after its time, as some board late. Passes name no time zone, but at the airport the
 * device's clock shows the same time.
 */
export const hasLeft = ({ dateTime }: Pass) =>
  dateTime !== '' && dateTime < dayjs(now()).subtract(1, 'hour').format('YYYY-MM-DD HH:mm:ss');

/**
 * Sorts passes so that the one wanted next comes first: of the journey in question, of a flight that hasn't left, and of the
 * booking that goes on first. Passes of one booking keep their order: clocks of several airports would mislead.
 */
export function inTurn<Ticket extends Pass>(passes: readonly Ticket[], journeyKey?: string): Ticket[] {
  const nextOf = (pass: Pass) =>
    passes
      .filter(
        (other) => other.reservationLocator === pass.reservationLocator && hasLeft(other) === hasLeft(pass),
      )
      // A pass without a time comes behind those with one.
      .map(({ dateTime }) => dateTime || 'unknown')
      .sort()[0];
  return sortBy(passes, [
    (pass) => Number(pass.journeyKey !== journeyKey),
    (pass) => Number(hasLeft(pass)),
    nextOf,
  ]);
}
