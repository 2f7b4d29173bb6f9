import type { RouteProp } from '@react-navigation/native';
import { useEffect } from 'react';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { setMultiCityBookingTravelOptionNavigationKey } from '@/state/booking/actions';
import { useAppDispatch } from '@/state/hooks';

export interface MultiCityBookingFlightsParams {
  /** Position of the flight in the trip, from 0. */
  flightIndex: number;
}

interface Props {
  route: RouteProp<{ MultiCityBookingFlights: MultiCityBookingFlightsParams }>;
  navigation: AnyNavigation;
}

/** The choice of one of many flights. Each has a screen of its own, so that a step back leads to the one before. */
export function MultiCityBookingFlights({ route, navigation }: Props) {
  const dispatch = useAppDispatch();
  const { key: navigationKey } = route;
  const { flightIndex = 0 } = route.params ?? {};

  // The summary leads back to this very screen.
  useEffect(() => {
    dispatch(setMultiCityBookingTravelOptionNavigationKey({ navigationKey, cityPairIndex: flightIndex }));
  }, [dispatch, navigationKey, flightIndex]);

  return (
    <MainPageBooking
      pageName="MultiCityBookingFlights"
      navigation={navigation}
      route={route}
      progressNumber={0}
      moduleProps={{ MultiCityBookingHeader: { flightIndex }, MultiCityBookingFlightList: { flightIndex } }}
    />
  );
}
