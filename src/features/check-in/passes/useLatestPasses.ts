import { useState } from 'react';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { useWhileSeen } from '@/core/useWhileSeen';
import { latestPasses } from '@/state/checkIn/latestPasses';
import { useAppSelector } from '@/state/hooks';

/** The boarding passes of the check-in just made, or of the signed-in traveller, as they were read last. */
export const useLatestPasses = (of: 'tickets' | 'ticketsUser' = 'tickets'): BoardingPassTicket[] => {
  const { [of]: passes, ticketsUser, searchedBoardingPasses } = useAppSelector(({ checkIn }) => checkIn);
  return latestPasses(passes, ticketsUser, searchedBoardingPasses);
};

const AGAIN_MS = 5000;
const MOST_TIMES = 6;
const MUCH_LATER_MS = 60_000;

/**
 * Asks again until all these passes have their code for the gate, and says whether one may come within a moment. After
 * half a minute they may be without one for good; where planes are changed, the next pass may also come much later.
 */
export function useComingCodes(
  passes: readonly Pick<BoardingPassTicket, 'BCBP'>[],
  ask: () => void,
): boolean {
  const [times, setTimes] = useState(0);
  const lacksCode = passes.some(({ BCBP }) => !BCBP);
  const isSoon = times < MOST_TIMES;
  useWhileSeen(() => {
    if (!lacksCode) return undefined;
    const next = setTimeout(
      () => {
        ask();
        setTimes(times + 1);
      },
      isSoon ? AGAIN_MS : MUCH_LATER_MS,
    );
    return () => clearTimeout(next);
  }, [lacksCode, times]);
  return lacksCode && isSoon;
}
