/*
 * Marks the return fares that can't be combined with the chosen outbound fare. Choosing an
 * outbound flight requests the blocked fare classes, then dispatches the marked return calendar
 * followed by the list itself. Nothing is requested unless the airline's parameter reads as true.
 */
import { getParam } from '@/core/facade';
import { type NonCombinableFare, nonCombinableFare, type TravelOption } from '@/core/records/flights';
import { on } from '../effects';
import { isFilled } from '../emptyRecord';
import { callForRecords, path } from '../http';
import { filterNonCombinableFares, setDepartureFly, setTravelBookingReturn } from './actions';
import type { DirectionCalendar } from './types';

/** Some airlines have fares that can't be combined on one trip. */
export const hasNonCombinableFares = () =>
  String(getParam('has_non_combinable_fare')).toLowerCase() === 'true';

/** The calendar with exactly the fares of the given classes marked. What needs no change isn't copied. */
export function markNonCombinableFares<Calendar extends DirectionCalendar | undefined>(
  calendar: Calendar,
  fares: readonly NonCombinableFare[],
): Calendar {
  if (!isFilled(calendar)) return calendar;
  const blocked = new Set<string | undefined>(fares.map(({ fareClass }) => fareClass.key));
  const mark = (option: TravelOption): TravelOption => {
    const fareOptions = option.fareOptions.map((fare) => {
      // A missing mark equals false, so an allowed fare without one keeps its object, while a mark
      // left from an earlier choice is taken off.
      const isNonCombinable = blocked.has(fare.fareClass?.key);
      return isNonCombinable === (fare.isNonCombinable === true) ? fare : { ...fare, isNonCombinable };
    });
    const isChanged = fareOptions.some((fare, position) => fare !== option.fareOptions[position]);
    return isChanged ? { ...option, fareOptions } : option;
  };
  // Days that aren't loaded stay null and don't turn into empty lists, which would mean that they
  // have no flights.
  const data = Object.entries(calendar.data).map(([day, options]) => [day, options?.map(mark) ?? null]);
  return { ...calendar, data: Object.fromEntries(data) };
}

async function fetchNonCombinableFares(fareClassKey: string | undefined): Promise<NonCombinableFare[]> {
  // An empty list clears earlier marks, unlike a failed request, which becomes undefined and
  // changes nothing.
  if (!fareClassKey) return [];
  return callForRecords({
    sls: path`/mobile/fareClasses/${fareClassKey}/nonCombinableFareClasses`,
    api: path`/api/travelOption/getNonCombinableFareClasses/${fareClassKey}`,
    read: nonCombinableFare,
  });
}

/** Asks for these fares after the choice of the outbound one. A failed request leaves the marks as they are. */
export const findNonCombinableFares = on(
  setDepartureFly,
  async ({ payload: chosen }, { getState, dispatch }) => {
    if (!hasNonCombinableFares()) return;
    const fares = await fetchNonCombinableFares(chosen.fareOption.fareClass?.key).catch(() => undefined);
    // The state is read after the wait, so return days that arrived meanwhile are marked too and a
    // changed choice is noticed.
    const { departureFlight, travelOptionReturn } = getState().booking;
    const isStillChosen = departureFlight?.key === chosen.key;
    if (!fares || !isStillChosen) return;
    dispatch(setTravelBookingReturn(markNonCombinableFares(travelOptionReturn, fares)));
    dispatch(filterNonCombinableFares(fares));
  },
);
