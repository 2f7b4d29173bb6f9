import type { RouteProp } from '@react-navigation/native';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { useReturn } from '@/features/common/bookingSteps/openStep';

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
  useReturn(route, navigation);
  const { flightIndex = 0 } = route.params ?? {};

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
