import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { getDataInsurance } from '@/state/booking/bookingRequest';
import { getInsurance } from '@/state/service/actions';
import type { RootState } from '@/state/store';

/** The price of an insurance depends on who flies where, so each visit to the services asks for it anew. */
export function useInsuranceQuote(): void {
  const { getState, dispatch } = useStore<RootState>();
  useEffect(() => {
    const { booking } = getState();
    if (booking.departureFlight) dispatch(getInsurance(getDataInsurance(booking)));
  }, [getState, dispatch]);
}
