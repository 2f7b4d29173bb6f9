import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';

/** The choice of flights and fares. */
export const flightListsFeature: Feature = {
  modules: {
    FlightListBooking: onBookingRoad('DepartureListFLight'),
    ReturnTripListBooking: onBookingRoad('ReturnListFlight'),
  },
};
