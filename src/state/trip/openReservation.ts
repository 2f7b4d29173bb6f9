import type { CheckInReservation } from '../checkIn/types';
import { isFilled } from '../emptyRecord';
import type { ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';

/** The booking that is checked in for; nothing before one is found. */
export const reservationAtCheckIn = ({
  checkIn: { reservation },
}: Pick<RootState, 'checkIn'>): CheckInReservation | undefined =>
  isFilled<CheckInReservation>(reservation) ? reservation : undefined;

/** The booking that is managed, or checked in for; nothing while a new trip is booked. */
export const openReservation = (
  state: Pick<RootState, 'myBooking' | 'checkIn'>,
): ReservationView | undefined => state.myBooking.reservation ?? reservationAtCheckIn(state);
