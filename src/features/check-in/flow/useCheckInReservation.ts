import type { CheckInReservation } from '@/state/checkIn/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';

/** The reservation that is being checked in; nothing before one is found. */
export function useCheckInReservation(): CheckInReservation | undefined {
  const reservation = useAppSelector(({ checkIn }) => checkIn.reservation);
  return isFilled<CheckInReservation>(reservation) ? reservation : undefined;
}
