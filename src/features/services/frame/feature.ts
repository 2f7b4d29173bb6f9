import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

/** Seats, bags, meals and whatever else goes with a flight. */
export const servicesFeature: Feature = {
  screens: { ScreenService: lazily(road, 'ScreenService') },
  modules: {
    ServiceListBooking: lazily(road, 'ServiceModules'),
    TabService: lazily(road, 'TabService'),
    ChooseMoreServices: lazily(road, 'ServiceRemain'),
    CanopoModule: lazily(road, 'Canopo'),
  },
};
