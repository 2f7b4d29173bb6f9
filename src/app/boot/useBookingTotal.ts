import { useEffect } from 'react';
import { keepBookingTotal } from '@/state/booking/bookingTotal';
import { useAppStore } from '@/state/hooks';

export function useBookingTotal(): void {
  const store = useAppStore();
  useEffect(() => keepBookingTotal(store), [store]);
}
