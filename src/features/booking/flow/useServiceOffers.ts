import { useEffect, useState } from 'react';
import { App } from '@/app/core/constants/app';
import { loading } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { getAncillary } from '@/state/service/actions';
import type { TripKey } from '@/state/service/types';

/** Loads what can be bought for the chosen flights and moves on once all of it is there. */
export function useServiceOffers(navigation: AnyNavigation): () => void {
  const dispatch = useAppDispatch();
  const departure = useAppSelector(({ booking }) => booking.departureFlight);
  const arrival = useAppSelector(({ booking }) => booking.arrivalFlight);
  const offers = useAppSelector(({ service }) => service.ancillary);
  const [isWaiting, setIsWaiting] = useState(false);

  const hasOffers = (flight: SelectedFlight | null | undefined, keyTrip: TripKey) =>
    !flight?.fareOption.bookingKey || Boolean(offers[keyTrip]);
  const isComplete = hasOffers(departure, 'departureFlight') && hasOffers(arrival, 'arrivalFlight');

  useEffect(() => {
    if (!isWaiting || !isComplete) return;
    setIsWaiting(false);
    loading(false);
    const skipsServices = App.configsSeatAndAncillaryServicesStep.enabled === false;
    NavigationService.navigate(skipsServices ? 'Payment' : 'ServiceBooking', undefined, navigation);
  }, [isWaiting, isComplete, navigation]);

  function load(flight: SelectedFlight | null | undefined, keyTrip: TripKey) {
    if (!flight?.fareOption.bookingKey) return;
    const { bookingKey, fareType } = flight.fareOption;
    dispatch(
      getAncillary({ key: bookingKey, keyTrip, defaultBaggage: true, fareClass: fareType.identifier }),
    );
  }

  return () => {
    load(departure, 'departureFlight');
    load(arrival, 'arrivalFlight');
    loading(true);
    setIsWaiting(true);
  };
}
