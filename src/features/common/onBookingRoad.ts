import { lazily } from '@/app/lazily';

type BookingRoad = typeof import('@/bookingRoad');

const load = () => import('@/bookingRoad');

/** A screen or module between the search and the success page. They all arrive in one script. */
export const onBookingRoad = <Name extends keyof BookingRoad>(name: Name) =>
  lazily<Name, BookingRoad>(load, name);
