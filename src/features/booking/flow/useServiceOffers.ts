import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { App } from '@/app/core/constants/app';
import { loading } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { BookingType } from '@/app/core/trips';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { fetchMultiCityBookingAncillaries, getAncillary } from '@/state/service/actions';
import type { TripKey } from '@/state/service/types';
import { hasAllOffers, holdsOffersOfFares } from './serviceOffers';

/** Loads what can be bought for the chosen flights and moves on once all of it is there. */
export function useServiceOffers(navigation: AnyNavigation): () => void {
  const { dispatch, getState } = useAppStore();
  const isMultiCity = useAppSelector(({ booking }) => booking.type === BookingType.MultiCity);
  const isComplete = useAppSelector(hasAllOffers);
  const [isWaiting, setIsWaiting] = useState(false);

  useEffect(() => {
    if (!isWaiting || !isComplete) return;
    setIsWaiting(false);
    loading(false);
    if (isMultiCity) {
      NavigationService.navigate('ServiceBooking', { pageName: 'MultiCityBookingAncillaries' }, navigation);
      return;
    }
    const skipsServices = App.configsSeatAndAncillaryServicesStep.enabled === false;
    NavigationService.navigate(skipsServices ? 'Payment' : 'ServiceBooking', undefined, navigation);
  }, [isWaiting, isComplete, isMultiCity, navigation]);

  // Whoever leaves the step after a failure isn't taken on when offers arrive for another booking.
  useFocusEffect(useCallback(() => () => setIsWaiting(false), []));

  function load(flight: SelectedFlight | null | undefined, keyTrip: TripKey) {
    if (!flight?.fareOption.bookingKey) return;
    const { bookingKey, fareType } = flight.fareOption;
    dispatch(
      getAncillary({ key: bookingKey, keyTrip, defaultBaggage: true, fareClass: fareType.identifier }),
    );
  }

  function loadAll() {
    const { departureFlight, arrivalFlight, multiCityBooking } = getState().booking;
    if (isMultiCity) {
      const legs = multiCityBooking.selectedFlights.map(({ key, fareOption }) => ({
        bookingKey: key,
        fareClass: fareOption.fareType.identifier,
        defaultBaggage: true,
        keyTrip: App.departureFlight,
      }));
      dispatch(fetchMultiCityBookingAncillaries(legs));
      return;
    }
    load(departureFlight, 'departureFlight');
    load(arrivalFlight, 'arrivalFlight');
    loading(true);
  }

  return () => {
    // A load clears what was chosen. Whoever only looked back, or corrected a name, keeps seats and bags.
    if (!holdsOffersOfFares(getState())) loadAll();
    setIsWaiting(true);
  };
}
