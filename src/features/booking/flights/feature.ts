import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

/** The choice of flights and fares. */
export const flightListsFeature: Feature = {
  modules: {
    FlightListBooking: lazily(() => import('./DepartureListFLight'), 'DepartureListFLight'),
    ReturnTripListBooking: lazily(() => import('./ReturnListFlight'), 'ReturnListFlight'),
  },
};
