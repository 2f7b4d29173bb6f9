import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { openTrip } from '@/app/navigation/openTrip';
import { preload } from '@/app/registry';
import { booking_ok, set_send_booking_code } from '@/state/booking/actions';
import type { FlightSearchCriteria } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { chooseFlight, setCurrency } from '@/state/sharedActions';
import { useAsk } from '@/state/useAsk';

/** Looks for flights and opens their lists, if there are any. */
export function useFlightSearch(navigation?: AnyNavigation) {
  const store = useAppStore();
  const { dispatch } = store;
  const ask = useAsk();

  return async (criteria: FlightSearchCriteria): Promise<void> => {
    preload('Booking', 'Flights', 'FlightListBooking');
    dispatch(setCurrency({ currency: criteria.currency }));
    const answers = ask(chooseFlight(criteria));
    dispatch(set_send_booking_code({ key: 'email', value: true }));
    const [answer] = await answers;
    if (!answer || !booking_ok.match(answer)) return;
    openTrip('Booking', store, () => NavigationService.navigate('Booking', undefined, navigation));
  };
}
