import { useLatestPasses } from './latestPasses';
import { PassCarousel } from './PassCarousel';
import { inTurn } from './passTurns';

/** The boarding passes of those who have just been checked in. */
export function ListTicketCheckIn({ isWaiting }: { isWaiting?: boolean }) {
  const passes = useLatestPasses();
  return passes.length ? <PassCarousel tickets={inTurn(passes)} isWaiting={isWaiting} /> : null;
}
