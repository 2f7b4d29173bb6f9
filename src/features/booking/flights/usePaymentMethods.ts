import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { loading } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { fetchPayment } from '@/state/payment/actions';

/**
 * Asks how the chosen fares can be paid and goes on when the answer is there. Without an answer the
 * traveller stays on the list and can press again.
 */
export function usePaymentMethods(navigation: AnyNavigation | undefined, next = 'PassengerInfo') {
  const dispatch = useAppDispatch();
  const hasMethods = useAppSelector((state) => state.payment.methods.length > 0);
  const [isWaiting, setWaiting] = useState(false);

  useEffect(() => {
    if (!isWaiting || !hasMethods) return;
    setWaiting(false);
    NavigationService.navigate(next, undefined, navigation);
  }, [isWaiting, hasMethods, next, navigation]);

  // Whoever leaves the list after a failure isn't taken on when methods arrive for another question.
  useFocusEffect(useCallback(() => () => setWaiting(false), []));

  return (keys: { bookingKeyDeparture: string; bookingKeyArrival?: string }) => {
    loading(true);
    dispatch(fetchPayment(keys));
    setWaiting(true);
  };
}
