import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const road = () => import('@/bookingRoad');

const PageStep = lazily(road, 'PageStep');

export const bookingFeature: Feature = {
  screens: {
    Booking: lazily(road, 'BookingStack'),
    FlightCheapest: PageStep,
    Flights: PageStep,
    FlightArrival: PageStep,
    ConfirmFlight: lazily(road, 'ConfirmFlight'),
    PassengerInfo: lazily(road, 'PassengerInfo'),
    ServiceBooking: PageStep,
    BookingSummaryFlow: lazily(road, 'BookingSummaryFlow'),
  },
  modules: {
    FlightConfirmationModule: lazily(road, 'ConfirmFlightGroup'),
  },
};
