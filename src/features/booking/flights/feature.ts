import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';

/** The choice of flights and fares. */
export const flightListsFeature = {
  modules: {
    FlightListBooking: fromTripScript('DepartureListFLight'),
    ReturnTripListBooking: fromTripScript('ReturnListFlight'),
    MultiCityBookingFlightList: fromTripScript('MultiCityBookingFlightList'),
  },
} satisfies Feature;
