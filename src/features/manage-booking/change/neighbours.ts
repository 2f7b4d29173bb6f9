import type { JourneyView } from '@/state/myBooking/types';

/** The journeys between which a changed one has to fit. */
export function neighboursOf(journeys: readonly JourneyView[], changed: Pick<JourneyView, 'key'>) {
  const position = journeys.findIndex(({ key }) => key === changed.key);
  return {
    before: position > 0 ? journeys[position - 1] : undefined,
    after: position >= 0 ? journeys[position + 1] : undefined,
  };
}
