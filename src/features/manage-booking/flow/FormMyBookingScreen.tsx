import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useAppDispatch } from '@/state/hooks';
import { removeReservation } from '@/state/myBooking/actions';
import { MainPageMyBooking } from './MainPageMyBooking';
import type { FlowScreenProps } from './screenProps';

/** Who comes back here is done with the booking that was open. */
export function FormMyBookingScreen(props: FlowScreenProps) {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      dispatch(removeReservation());
    }, [dispatch]),
  );
  return <MainPageMyBooking {...props} pageName="FormMyBooking" />;
}
