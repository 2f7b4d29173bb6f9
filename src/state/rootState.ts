import type { Dispatch } from '@reduxjs/toolkit';
import type { AuthState } from './auth/types';
import type { BookingState } from './booking/types';
import type { CheckInState } from './checkIn/types';
import type { DestinationState } from './destination/types';
import type { FlightStatusState } from './flightStatus/types';
import type { MainState } from './main/types';
import type { ModalState } from './modal/types';
import type { MyBookingState } from './myBooking/types';
import type { PaymentRecord, PaymentState } from './payment/types';
import type { ServiceState } from './service/types';
import type { SystemState } from './system/types';

/** Stacks of pages about a trip, by the names of their routes. */
export const tripStacks = [
  'Booking',
  'MyFlight',
  'InfoTripHistory',
  'FromAncillaryMore',
  'CheckIn',
  'CheckInTab',
  // What was found last: flights, or a booking. It has no pages until it takes the place of the trip that is open there.
  'Draft',
] as const;
export type TripStack = (typeof tripStacks)[number];

/** The slices of which each stack of pages about a trip has a copy. */
interface TripSlices {
  booking: BookingState;
  service: ServiceState;
  payment: PaymentState;
  myBooking: MyBookingState;
  checkIn: CheckInState;
}

export type OpenTrip = TripSlices & Pick<MainState, 'formatMoney' | 'checkInSteps'>;

/**
 * In a page about a trip, and in the effects that it starts, the slices of `TripSlices` are those of its own stack: see
 * `trip/openTrips.ts`. Elsewhere they belong to the search forms.
 */
export interface RootState extends TripSlices {
  main: MainState;
  auth: AuthState;
  system: SystemState;
  modal: ModalState;
  flightStatus: FlightStatusState;
  /** The payments that have come to no end, whichever booking they are for. */
  paymentRecords: PaymentRecord[];
  destination: DestinationState;
  /** What each stack of pages about a trip keeps to itself, in place of the slices above. */
  openTrips: Partial<Record<TripStack, OpenTrip>>;
}

export type AppDispatch = Dispatch;
