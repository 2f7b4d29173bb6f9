/*
 * Starts the search for a trip with several flights, and opens the list of the first flight once
 * the answer is in. The screens are preloaded while the request is under way, so the two waits
 * overlap.
 */
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { openTrip } from '@/frame/navigation/openTrip';
import { preload } from '@/frame/registry';
import {
  fetchMultiCityBookingTravelOptions,
  fetchMultiCityBookingTravelOptionsOk,
  set_send_booking_code,
} from '@/state/booking/actions';
import type { MultiCitySearch } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';

/** Looks for all flights of the trip and opens the list of the first one, if each has some. */
export function useMultiCitySearch(navigation?: AnyNavigation) {
  const store = useAppStore();
  const { dispatch } = store;
  const ask = useAsk();
  return async (search: MultiCitySearch): Promise<void> => {
    preload('Booking', 'MultiCityBookingFlights', 'MultiCityBookingFlightList');
    const answers = ask(fetchMultiCityBookingTravelOptions(search));
    dispatch(set_send_booking_code({ key: 'email', value: true }));
    // Awaited only here, so that the booking code setting is dispatched without waiting for the
    // answer.
    const [answer] = await answers;
    // Without a successful answer the traveller stays on the current page.
    if (!answer || !fetchMultiCityBookingTravelOptionsOk.match(answer)) return;
    const firstList = { screen: 'MultiCityBookingFlights', params: { flightIndex: 0 } } as const;
    openTrip('Booking', store, () => NavigationService.navigate('Booking', firstList, navigation));
  };
}
