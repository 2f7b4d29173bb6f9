import { showModal } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { preload } from '@/app/registry';
import { booking_ok, set_send_booking_code } from '@/state/booking/actions';
import type { FlightSearchCriteria } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { chooseFlight, setCurrency } from '@/state/sharedActions';
import { stateOf } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';
import { leaveQuestion, wouldLoseEntries } from './bookingSteps/leavingBooking';

/** Looks for flights and opens their lists, if there are any. */
export function useFlightSearch(navigation?: AnyNavigation) {
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();

  async function search(criteria: FlightSearchCriteria): Promise<void> {
    preload('Booking', 'Flights', 'FlightListBooking');
    dispatch(setCurrency({ currency: criteria.currency }));
    const answers = ask(chooseFlight(criteria));
    dispatch(set_send_booking_code({ key: 'email', value: true }));
    const [answer] = await answers;
    if (answer && booking_ok.match(answer)) NavigationService.openAnew('Booking', undefined, navigation);
  }

  return async (criteria: FlightSearchCriteria): Promise<void> => {
    // It may lie below the page, and the flights that are found take its place.
    const isInTheWay =
      NavigationService.isOpen('Booking') && wouldLoseEntries(stateOf(getState(), 'Booking'));
    if (isInTheWay) showModal({ status: true, ...leaveQuestion(() => void search(criteria)) });
    else await search(criteria);
  };
}
