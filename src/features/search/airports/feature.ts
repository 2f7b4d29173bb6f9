import { lazily } from '@/core/lazily';
import type { Feature } from '@/frame/registry';
import type { AirportPickerParams } from './DepartureArrivalPicker';

declare module '@/core/navigation/routes' {
  interface Routes {
    FromDepartureArrival: AirportPickerParams;
    FormDepartureArrivalBooking: AirportPickerParams;
    FormDepartureArrivalMyBooking: AirportPickerParams;
  }
}

const picker = lazily(() => import('./DepartureArrivalPicker'), 'DepartureArrivalPicker');

/** The choice of both airports, for a new search and for the change of a flight. */
export const airportsFeature = {
  pages: {
    FromDepartureArrival: {
      screen: picker,
      above: 'list',
      opensAgain: false,
      link: 'Home/FromDepartureArrival',
    },
    FormDepartureArrivalBooking: {
      screen: picker,
      above: 'list',
      opensAgain: false,
      link: 'Home/FromDepartureArrival',
    },
    FormDepartureArrivalMyBooking: { screen: picker, above: 'list', opensAgain: false, link: 'MyFlight' },
  },
  // Forms of other areas use this picker, too, and find it by its name.
  modules: { AirportPairPicker: lazily(() => import('./AirportPairPicker'), 'AirportPairPicker') },
} satisfies Feature;
