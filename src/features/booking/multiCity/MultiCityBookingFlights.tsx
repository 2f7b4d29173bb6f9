import type { RouteProp } from '@react-navigation/native';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';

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
  const { flightIndex = 0 } = route.params ?? {};

  return (
    <MainPageBooking
      navigation={navigation}
      route={route}
      moduleProps={{ MultiCityBookingHeader: { flightIndex }, MultiCityBookingFlightList: { flightIndex } }}
    />
  );
}
