import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';

/** Seats, bags, meals and whatever else goes with a flight. */
export const servicesFeature: Feature = {
  screens: { ScreenService: onBookingRoad('ScreenService') },
  modules: {
    ServiceListBooking: onBookingRoad('ServiceModules'),
    TabService: onBookingRoad('TabService'),
    ChooseMoreServices: onBookingRoad('ServiceRemain'),
    CanopoModule: onBookingRoad('Canopo'),
  },
};
