import { App } from '@/app/core/constants/app';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { BookingType } from '@/app/core/trips';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { fetchMultiCityBookingAncillaries, getAncillary } from '@/state/service/actions';
import type { TripKey } from '@/state/service/types';
import type { RootState } from '@/state/store';
import { useAsk } from '@/state/useAsk';
import { holdsOffersOfFares } from './serviceOffers';

const offerOf = (flight: SelectedFlight | null | undefined, keyTrip: TripKey) => {
  if (!flight?.fareOption.bookingKey) return [];
  const { bookingKey, fareType } = flight.fareOption;
  return [getAncillary({ key: bookingKey, keyTrip, defaultBaggage: true, fareClass: fareType.identifier })];
};

function offersOf({ booking }: RootState) {
  const { type, departureFlight, arrivalFlight, multiCityBooking } = booking;
  if (type !== BookingType.MultiCity) {
    return [...offerOf(departureFlight, 'departureFlight'), ...offerOf(arrivalFlight, 'arrivalFlight')];
  }
  const legs = multiCityBooking.selectedFlights.map(({ key, fareOption }) => ({
    bookingKey: key,
    fareClass: fareOption.fareType.identifier,
    defaultBaggage: true,
    keyTrip: App.departureFlight,
  }));
  return [fetchMultiCityBookingAncillaries(legs)];
}

/** Loads what can be bought for the chosen flights and moves on once all of it is there. */
export function useServiceOffers(navigation: AnyNavigation): () => Promise<void> {
  const { getState } = useAppStore();
  const ask = useAsk();

  return async () => {
    // A load clears what was chosen. Whoever only looked back, or corrected a name, keeps seats and bags.
    if (!holdsOffersOfFares(getState())) {
      const answers = await ask(...offersOf(getState()));
      if (!answers.length || !holdsOffersOfFares(getState())) return;
    }
    if (getState().booking.type === BookingType.MultiCity) {
      NavigationService.navigate('ServiceBooking', { pageName: 'MultiCityBookingAncillaries' }, navigation);
      return;
    }
    const skipsServices = App.configsSeatAndAncillaryServicesStep.enabled === false;
    NavigationService.navigate(skipsServices ? 'Payment' : 'ServiceBooking', undefined, navigation);
  };
}
