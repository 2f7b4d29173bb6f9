import type { StackOf } from '@/app/core/routes';
import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';
import type { FlightSearchCriteria } from '@/state/booking/types';
import type { MultiCityBookingFlightsParams } from '../multiCity/MultiCityBookingFlights';
import type { PassengerInfoParams } from './PassengerInfo';

declare module '@/app/core/routes' {
  interface Routes {
    Booking: StackOf<Pick<Routes, 'FlightCheapest' | 'Flights' | 'MultiCityBookingFlights' | 'Payment'>>;
    FlightCheapest: { payload: FlightSearchCriteria };
    Flights: { pageName?: string } | undefined;
    FlightArrival: { pageName?: string } | undefined;
    MultiCityBookingFlights: MultiCityBookingFlightsParams;
    ConfirmFlight: undefined;
    PassengerInfo: PassengerInfoParams | undefined;
    ServiceBooking: { pageName?: string; key?: string; initialAncillaryItem?: string } | undefined;
    BookingSummaryFlow: undefined;
  }
}

const PageStep = fromTripScript('PageStep');

export const bookingFeature: Feature = {
  screens: {
    Booking: fromTripScript('BookingStack'),
    FlightCheapest: PageStep,
    Flights: PageStep,
    FlightArrival: PageStep,
    MultiCityBookingFlights: fromTripScript('MultiCityBookingFlights'),
    ConfirmFlight: fromTripScript('ConfirmFlight'),
    PassengerInfo: fromTripScript('PassengerInfo'),
    ServiceBooking: PageStep,
    BookingSummaryFlow: fromTripScript('BookingSummaryFlow'),
  },
  modules: {
    ModuleFlightCheapest: fromTripScript('ModuleFlightCheapest'),
    BookingHeader: fromTripScript('HeaderBooking'),
    MultiCityBookingHeader: fromTripScript('HeaderBooking'),
    FlightConfirmationModule: fromTripScript('ConfirmFlightGroup'),
  },
};
