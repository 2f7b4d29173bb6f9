import { PassCarousel } from './PassCarousel';
import { inTurn } from './passTurns';
import { useLatestPasses } from './useLatestPasses';

/** The boarding passes of those who have just been checked in. */
export function ListTicketCheckIn({ isWaiting }: { isWaiting?: boolean }) {
  const passes = useLatestPasses();
  return passes.length ? <PassCarousel tickets={inTurn(passes)} isWaiting={isWaiting} /> : null;
}
