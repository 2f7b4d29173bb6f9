import { useEffect, useEffectEvent, useRef } from 'react';
import { getArrivalByDepartureCode } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';

/**
 * The airports that can be reached from the origin. The store holds one such list for all pickers, so it may
 * still belong to another one's origin.
 */
export function useArrivals(origin: string | undefined) {
  const dispatch = useAppDispatch();
  const groups = useAppSelector(({ booking }) => booking.arrivals);
  const isFetching = useAppSelector(
    ({ booking }) => booking.findFlightLoading || booking.isFetchingCityPairs,
  );
  const belongs = groups[0]?.departureID === origin;
  const hasOpened = useRef(false);

  function load() {
    if (origin) dispatch(getArrivalByDepartureCode({ from: { airportID: origin } }));
  }

  const loadMissing = useEffectEvent(() => {
    // A failed load is tried again when a picker opens; later the traveller decides.
    const isWorthTrying = groups.length > 0 || !hasOpened.current;
    hasOpened.current = true;
    if (!belongs && !isFetching && isWorthTrying) load();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer is looked at once
  useEffect(() => loadMissing(), [groups]);

  const isLoading = isFetching || (!!origin && !belongs && groups.length > 0);
  return { groups, isLoading, hasFailed: !!origin && !isLoading && groups.length === 0, load };
}
