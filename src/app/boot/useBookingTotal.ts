import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { keepBookingTotal } from '@/state/booking/bookingTotal';
import type { RootState } from '@/state/store';

export function useBookingTotal(): void {
  const store = useStore<RootState>();
  useEffect(() => keepBookingTotal(store), [store]);
}
