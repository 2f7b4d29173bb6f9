import { uniq } from 'es-toolkit';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { useFetched } from '@/frame/hooks/useFetched';
import { fetchIsCancelled } from '@/state/myBooking/journeyStatuses';
import { hasLeft } from './passTurns';

const flightOf = ({ flightCode, day }: BoardingPassTicket) => `${flightCode} ${day}`;

async function findCancelled(flights: string): Promise<string[]> {
  const names = flights.split(',');
  const answers = await Promise.all(
    names.map((name) => fetchIsCancelled(...(name.split(' ') as [string, string]))),
  );
  return names.filter((_, position) => answers[position]);
}

/** Tells of these passes whether their flight is cancelled: lists of passes go on showing it. Without an answer a pass holds. */
export function useCancelled(passes: readonly BoardingPassTicket[]): (pass: BoardingPassTicket) => boolean {
  const flights = uniq(passes.filter((pass) => pass.BCBP && pass.day && !hasLeft(pass)).map(flightOf));
  const readAt = Math.max(...passes.map((pass) => pass.readAt ?? 0));
  const { data } = useFetched(flights.sort().join() || undefined, findCancelled, readAt);
  return (pass) => data?.includes(flightOf(pass)) ?? false;
}
