import { useEffect } from 'react';
import { getDataInsurance } from '@/state/booking/bookingRequest';
import { useAppStore } from '@/state/hooks';
import { getInsurance } from '@/state/service/actions';

/** The price of an insurance depends on who flies where, so each visit to the services asks for it anew. */
export function useInsuranceQuote(): void {
  const { getState, dispatch } = useAppStore();
  useEffect(() => {
    const { booking } = getState();
    if (booking.departureFlight) dispatch(getInsurance(getDataInsurance(booking)));
  }, [getState, dispatch]);
}
