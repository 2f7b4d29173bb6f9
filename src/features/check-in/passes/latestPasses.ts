import { groupBy, uniqBy } from 'es-toolkit';
import { useState } from 'react';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useAppSelector } from '@/state/hooks';

const travellerOf = ({ key, journeyKey }: BoardingPassTicket) => `${key} ${journeyKey}`;

/** The same pass in any answer. */
export const passId = ({ key, name, flightCode, from }: BoardingPassTicket) =>
  [key, name.toUpperCase(), flightCode, from].join();

/** What was read since takes the place of what the check-in has answered: a code may have come, or another gate. */
export function latestPasses(
  tickets: readonly BoardingPassTicket[],
  read: readonly BoardingPassTicket[],
): BoardingPassTicket[] {
  const known = uniqBy(read, passId);
  return Object.values(groupBy(tickets, travellerOf)).flatMap((own) => {
    const now = known.filter((pass) => own[0] && travellerOf(pass) === travellerOf(own[0]));
    return now.length < own.length ? own : now;
  });
}

export const useLatestPasses = (): BoardingPassTicket[] => {
  const { tickets, ticketsUser, searchedBoardingPasses } = useAppSelector(({ checkIn }) => checkIn);
  return latestPasses(tickets, [...searchedBoardingPasses, ...ticketsUser]);
};

const AGAIN_MS = 5000;
const MOST_TIMES = 6;

/** Reads again until all passes have their code for the gate. After half a minute they may be without one for good. */
export function useComingCodes(read: () => void): boolean {
  const passes = useLatestPasses();
  const [times, setTimes] = useState(0);
  const isWaiting = passes.some(({ BCBP }) => !BCBP) && times < MOST_TIMES;
  useWhileSeen(() => {
    if (!isWaiting) return undefined;
    const next = setTimeout(() => {
      read();
      setTimes(times + 1);
    }, AGAIN_MS);
    return () => clearTimeout(next);
  }, [isWaiting, times]);
  return isWaiting;
}
