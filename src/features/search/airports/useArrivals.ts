import { useRef } from 'react';
import { useWhileSeen } from '@/core/useWhileSeen';
import { getArrivalByDepartureCode } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';

/**
 * The airports that can be reached from the origin. The store holds one such list for all pickers, so the list may still belong
 * to the origin of another picker.
 */
export function useArrivals(origin: string | undefined) {
  const dispatch = useAppDispatch();
  const groups = useAppSelector(({ booking }) => booking.arrivals);
  const isFetching = useAppSelector(
    ({ booking }) => booking.findFlightLoading || booking.isFetchingCityPairs,
  );
  const belongs = groups[0]?.departureID === origin;
  const isFirstLook = useRef(true);

  function load() {
    if (origin) dispatch(getArrivalByDepartureCode({ from: { airportID: origin } }));
  }

  // A failed load is tried again when a picker comes into view; later the traveller decides.
  useWhileSeen(() => {
    isFirstLook.current = true;
  });
  useWhileSeen(() => {
    const isWorthTrying = groups.length > 0 || isFirstLook.current;
    isFirstLook.current = false;
    if (!belongs && !isFetching && isWorthTrying) load();
  }, [groups]);

  const isLoading = isFetching || (!!origin && !belongs && groups.length > 0);
  return { groups, isLoading, hasFailed: !!origin && !isLoading && groups.length === 0, load };
}
