import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';

const PageStep = onBookingRoad('PageStep');

export const bookingFeature: Feature = {
  screens: {
    Booking: onBookingRoad('BookingStack'),
    FlightCheapest: PageStep,
    Flights: PageStep,
    FlightArrival: PageStep,
    ConfirmFlight: onBookingRoad('ConfirmFlight'),
    PassengerInfo: onBookingRoad('PassengerInfo'),
    ServiceBooking: PageStep,
    BookingSummaryFlow: onBookingRoad('BookingSummaryFlow'),
  },
  modules: {
    FlightConfirmationModule: onBookingRoad('ConfirmFlightGroup'),
  },
};
