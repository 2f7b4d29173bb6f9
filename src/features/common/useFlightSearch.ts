import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { openTrip } from '@/frame/navigation/openTrip';
import { preload } from '@/frame/registry';
import { booking_ok, set_send_booking_code, setTrip } from '@/state/booking/actions';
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
    openTrip('Booking', store, () => {
      const { from, to } = criteria;
      const { booking } = store.getState();
      // The steps of a booking read its route from the store. The search form has set it already, and keeps its days.
      const isSet = booking.from?.airportID === from.airportID && booking.to?.airportID === to.airportID;
      if (!isSet) dispatch(setTrip({ from, to }));
      NavigationService.navigate('Booking', undefined, navigation);
    });
  };
}
