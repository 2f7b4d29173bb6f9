import type { CheckInReservation } from '@/state/checkIn/types';
import { useAppSelector } from '@/state/hooks';
import { reservationAtCheckIn } from '@/state/trip/openReservation';

/** Nothing is left to do, and nothing to be lost. */
export const isEverybodyCheckedIn = (reservation: CheckInReservation | undefined) =>
  reservation?.passengerLegDetails.every(({ travelStatus }) => travelStatus.checkedIn) ?? false;

/** The reservation that is being checked in; nothing before one is found. */
export const useCheckInReservation = () => useAppSelector(reservationAtCheckIn);
