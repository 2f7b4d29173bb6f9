import { useState } from 'react';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { latestPasses } from '@/state/checkIn/latestPasses';
import { useAppSelector } from '@/state/hooks';

export const useLatestPasses = (): BoardingPassTicket[] => {
  const { tickets, ticketsUser, searchedBoardingPasses } = useAppSelector(({ checkIn }) => checkIn);
  return latestPasses(tickets, ticketsUser, searchedBoardingPasses);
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
