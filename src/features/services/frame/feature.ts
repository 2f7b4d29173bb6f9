/*
 * Registers the service pages and the modules that belong to them, each named as a string for
 * `fromTripScript`. The screens are imported as types only, which are erased when compiling, so
 * registering them doesn't pull their code in.
 */
import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { MultiCityServiceScreenParams } from '../multiCity/MultiCityBookingAncillaryBaseScreen';
import type { ServiceScreenParams } from './ScreenService';

/**
 * Merges the two pages into the app's `Routes`, which ties each route name to its params. The keys
 * have to match those under `pages` below; this block has no effect at runtime.
 */
declare module '@/core/navigation/routes' {
  interface Routes {
    ScreenService: ServiceScreenParams;
    MultiCityBookingAncillaryBaseScreen: MultiCityServiceScreenParams;
  }
}

/** Seats, bags, meals and whatever else goes with a flight. */
export const servicesFeature = {
  pages: {
    ScreenService: {
      screen: fromTripScript('ScreenService'),
      of: 'traveller',
      above: 'sheet',
      opensAgain: true,
      link: 'Home',
    },
    MultiCityBookingAncillaryBaseScreen: {
      screen: fromTripScript('MultiCityBookingAncillaryBaseScreen'),
      of: 'traveller',
      above: 'sheet',
      opensAgain: true,
      link: 'Home',
    },
  },
  modules: {
    ServiceListBooking: fromTripScript('ServiceModules'),
    TabService: fromTripScript('TabService'),
    MultiCityBookingAncillaryList: fromTripScript('MultiCityBookingAncillaryList'),
    MultiCityBookingAncillaryTab: fromTripScript('MultiCityBookingAncillaryTab'),
    MultiCityBookingBaseAncillaries: fromTripScript('BaseAncillaries'),
    MultiCityBookingMeals: fromTripScript('MealsModule'),
    ChooseMoreServices: fromTripScript('ServiceRemain'),
    CanopoModule: fromTripScript('Canopo'),
  },
} satisfies Feature;
