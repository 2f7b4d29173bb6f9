import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useAppDispatch } from '@/state/hooks';
import { removeReservation } from '@/state/myBooking/actions';
import { MainPageMyBooking } from './MainPageMyBooking';
import type { FlowScreenProps } from './screenProps';

/** The form that looks up a booking. Coming back to it closes the booking that was open. */
export function FormMyBookingScreen(props: FlowScreenProps) {
  const dispatch = useAppDispatch();
  useWhileSeen(() => {
    dispatch(removeReservation());
  });
  return <MainPageMyBooking {...props} />;
}
