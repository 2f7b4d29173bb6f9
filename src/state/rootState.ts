import type { Dispatch } from '@reduxjs/toolkit';
import type { AuthState } from './auth/types';
import type { BookingState } from './booking/types';
import type { CheckInState } from './checkIn/types';
import type { DestinationState } from './destination/types';
import type { FlightStatusState } from './flightStatus/types';
import type { MainState } from './main/types';
import type { ModalState } from './modal/types';
import type { MyBookingState } from './myBooking/types';
import type { LastBooking } from './payment/lastBooking';
import type { PaymentRecord } from './payment/records';
import type { PaymentState } from './payment/types';
import type { ServiceState } from './service/types';
import type { SystemState } from './system/types';
import type { OpenTrip, TripStack } from './trip/openTrips';

export interface RootState {
  main: MainState;
  booking: BookingState;
  service: ServiceState;
  auth: AuthState;
  checkIn: CheckInState;
  system: SystemState;
  modal: ModalState;
  myBooking: MyBookingState;
  flightStatus: FlightStatusState;
  payment: PaymentState;
  /** Those that have come to no end, whichever booking they are for. */
  payments: PaymentRecord[];
  lastBooking: LastBooking | null;
  destination: DestinationState;
  /** What each stack of pages about a trip keeps to itself, in place of the slices above. */
  openTrips: Partial<Record<TripStack, OpenTrip>>;
}

export type AppDispatch = Dispatch;
