import type { ScreenProps } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useAppDispatch } from '@/state/hooks';
import { removeReservation } from '@/state/myBooking/actions';
import { MainPageMyBooking } from './MainPageMyBooking';

/** The page with the form that looks up a booking. Coming back to it closes the booking that was open. */
export function FormMyBookingScreen(props: ScreenProps) {
  const dispatch = useAppDispatch();
  useWhileSeen(() => {
    dispatch(removeReservation());
  });
  return <MainPageMyBooking {...props} />;
}
