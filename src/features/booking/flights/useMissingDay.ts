import { useEffect, useState } from 'react';
import { load_more } from '@/state/booking/actions';
import { type FlightListType, getPayloadBooking } from '@/state/booking/searchRequest';
import { useAppDispatch, useAppSelector } from '@/state/hooks';

/**
 * Loads a day that the search didn't bring, when the traveller looks at it. After a failure the day waits
 * until they ask again or come back to it.
 */
export function useMissingDay(listType: FlightListType, day: string, isMissing: boolean) {
  const dispatch = useAppDispatch();
  const request = useAppSelector((state) => state.booking.cache_booking);
  const isLoading = useAppSelector((state) => state.main.getMoreFlightsLoading === true);
  const [hasAsked, setAsked] = useState(false);

  useEffect(() => {
    // While other days are under way this one waits: it may be among them.
    if (!isMissing || isLoading || hasAsked || !request) return;
    setAsked(true);
    dispatch(load_more(getPayloadBooking(listType, request, day)));
  }, [day, isMissing, isLoading, hasAsked, request, listType, dispatch]);

  return { hasFailed: isMissing && hasAsked && !isLoading, askAgain: () => setAsked(false) };
}
