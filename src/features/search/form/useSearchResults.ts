/*
 * Watches the status of the booking search in the store and navigates to the booking screens once
 * it changes to having results, except for one-click bookings.
 */
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { SearchStatus } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useChange } from './useChange';

/** Opens the flight lists when a search has found something, whoever started it. */
export function useSearchResults(navigation?: AnyNavigation): void {
  const { getState } = useAppStore();
  const status = useAppSelector(({ booking }) => booking.booking);

  // A status that already stands at results when the form mounts is no change, so coming back
  // doesn't open the lists again.
  useChange(status, () => {
    // Read from the store at the moment of the change; subscribing to these values would only add
    // renders.
    const { isOneClick, multiCityBooking } = getState().booking;
    if (status !== SearchStatus.HasResults || isOneClick) return;
    const flights = multiCityBooking.travelOptions.length
      ? { screen: 'MultiCityBookingFlights', params: { flightIndex: 0 } }
      : undefined;
    NavigationService.navigate('Booking', flights, navigation);
  });
}
