import { useAppSelector } from '@/state/hooks';
import { reservationAtCheckIn } from '@/state/trip/openReservation';

/** The reservation that is being checked in; nothing before one is found. */
export const useCheckInReservation = () => useAppSelector(reservationAtCheckIn);
