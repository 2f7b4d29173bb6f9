import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const PageStep = lazily(() => import('./PageStep'), 'PageStep');

export const bookingFeature: Feature = {
  screens: {
    Booking: lazily(() => import('./BookingStack'), 'BookingStack'),
    FlightCheapest: PageStep,
    Flights: PageStep,
    FlightArrival: PageStep,
    ConfirmFlight: lazily(() => import('./ConfirmFlight'), 'ConfirmFlight'),
    PassengerInfo: lazily(() => import('./PassengerInfo'), 'PassengerInfo'),
    ServiceBooking: PageStep,
    BookingSummaryFlow: lazily(() => import('../summary/BookingSummaryFlow'), 'BookingSummaryFlow'),
  },
  modules: {
    FlightConfirmationModule: lazily(
      () => import('@/features/common/confirmFlight/ConfirmFlightGroup'),
      'ConfirmFlightGroup',
    ),
  },
};
