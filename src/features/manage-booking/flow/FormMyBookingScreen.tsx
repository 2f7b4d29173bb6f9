import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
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
  return (
    <MainPageMyBooking {...props} pageName="FormMyBooking">
      <View style={styles.end} />
    </MainPageMyBooking>
  );
}

const styles = StyleSheet.create({
  // The bar with the tabs lies over the page.
  end: { height: Dimensions.heightFooter },
});
