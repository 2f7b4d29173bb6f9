import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';

/** The choice of flights and fares. */
export const flightListsFeature = {
  modules: {
    FlightListBooking: fromTripScript('DepartureListFLight'),
    ReturnTripListBooking: fromTripScript('ReturnListFlight'),
    MultiCityBookingFlightList: fromTripScript('MultiCityBookingFlightList'),
  },
} satisfies Feature;
