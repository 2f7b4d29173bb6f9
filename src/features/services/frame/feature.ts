import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';
import type { ServiceScreenParams } from './ScreenService';

declare module '@/app/core/routes' {
  interface Routes {
    ScreenService: ServiceScreenParams;
  }
}

/** Seats, bags, meals and whatever else goes with a flight. */
export const servicesFeature: Feature = {
  screens: { ScreenService: fromTripScript('ScreenService') },
  modules: {
    ServiceListBooking: fromTripScript('ServiceModules'),
    TabService: fromTripScript('TabService'),
    ChooseMoreServices: fromTripScript('ServiceRemain'),
    CanopoModule: fromTripScript('Canopo'),
  },
};
