import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';

const PageStep = fromTripScript('PageStep');

export const bookingFeature: Feature = {
  screens: {
    Booking: fromTripScript('BookingStack'),
    FlightCheapest: PageStep,
    Flights: PageStep,
    FlightArrival: PageStep,
    ConfirmFlight: fromTripScript('ConfirmFlight'),
    PassengerInfo: fromTripScript('PassengerInfo'),
    ServiceBooking: PageStep,
    BookingSummaryFlow: fromTripScript('BookingSummaryFlow'),
  },
  modules: {
    FlightConfirmationModule: fromTripScript('ConfirmFlightGroup'),
  },
};
