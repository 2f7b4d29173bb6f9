import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

/** The choice of flights and fares. */
export const flightListsFeature: Feature = {
  modules: {
    FlightListBooking: lazily(road, 'DepartureListFLight'),
    ReturnTripListBooking: lazily(road, 'ReturnListFlight'),
  },
};
