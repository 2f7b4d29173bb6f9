import type { StackOf } from '@/core/navigation/routes';
import type { StepRequest } from '@/features/common/bookingSteps/openStep';
import type { Step as BookingStep } from '@/features/common/bookingSteps/steps';
import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { FlightSearchCriteria } from '@/state/booking/types';

declare module '@/core/navigation/routes' {
  interface Routes {
    Booking: StackOf<Pick<Routes, 'FlightCheapest' | 'Flights' | 'MultiCityBookingFlights' | 'Payment'>>;
    FlightCheapest: { payload: FlightSearchCriteria };
    Flights: { pageName?: string } | undefined;
    FlightArrival: { pageName?: string } | undefined;
    MultiCityBookingFlights: {
      /** Position of the flight in the trip, from 0. */
      flightIndex: number;
    };
    ConfirmFlight: undefined;
    PassengerInfo:
      | {
          pageName?: string;
          /** Position of the passenger whose form shall show. */
          scrollToIndex?: number;
          /** The step that waits until the forms are found in order. */
          continueTo?: StepRequest;
        }
      | undefined;
    ServiceBooking:
      | {
          pageName?: string;
          /** The service that opens at once. */
          key?: string;
          /** The journey with which it begins, from 1. */
          journeyIndex?: number;
          initialAncillaryItem?: string;
          returnTo?: BookingStep;
        }
      | undefined;
    BookingSummaryFlow: undefined;
  }
}

/** Steps that leave everything to the modules of their page. */
const Step = fromTripScript('MainPageBooking');

export const bookingFeature = {
  pages: {
    Booking: { screen: fromTripScript('BookingStack'), isStack: true, main: {}, link: 'Home' },
    FlightCheapest: { screen: Step, link: 'Home' },
    Flights: { screen: Step, link: 'Home' },
    FlightArrival: { screen: Step, link: 'Home' },
    MultiCityBookingFlights: { screen: fromTripScript('MultiCityBookingFlights'), link: 'Home' },
    ConfirmFlight: { screen: fromTripScript('ConfirmFlight'), link: 'Home' },
    PassengerInfo: { screen: fromTripScript('PassengerInfo'), link: 'Home' },
    ServiceBooking: { screen: Step, link: 'Home' },
    BookingSummaryFlow: { screen: fromTripScript('BookingSummaryFlow'), link: 'Home' },
  },
  modules: {
    ModuleFlightCheapest: fromTripScript('ModuleFlightCheapest'),
    BookingHeader: fromTripScript('HeaderBooking'),
    MultiCityBookingHeader: fromTripScript('HeaderBooking'),
    FlightConfirmationModule: fromTripScript('ConfirmFlightGroup'),
  },
} satisfies Feature;
