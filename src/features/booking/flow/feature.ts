import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const PageStep = lazily(() => import('./PageStep'), 'PageStep');

export const bookingFeature: Feature = {
  screens: {
    Booking: lazily(() => import('./BookingStack'), 'BookingStack'),
    FlightCheapest: PageStep,
    Flights: PageStep,
    FlightArrival: PageStep,
    ServiceBooking: PageStep,
  },
};
