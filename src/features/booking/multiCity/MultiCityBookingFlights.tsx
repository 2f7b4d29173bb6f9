import type { ScreenProps } from '@/core/navigation/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';

/** The choice of one of many flights. Each has a screen of its own, so that a step back leads to the one before. */
export function MultiCityBookingFlights({ route, navigation }: ScreenProps<'MultiCityBookingFlights'>) {
  const { flightIndex = 0 } = route.params ?? {};

  return (
    <MainPageBooking
      navigation={navigation}
      route={route}
      moduleProps={{ MultiCityBookingHeader: { flightIndex }, MultiCityBookingFlightList: { flightIndex } }}
    />
  );
}
