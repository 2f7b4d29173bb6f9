import { useEffect } from 'react';
import { getDataInsurance } from '@/state/booking/bookingRequest';
import { useAppStore } from '@/state/hooks';
import { getInsurance } from '@/state/service/actions';
import { useAsk } from '@/state/useAsk';

/** The price of an insurance depends on who flies where, so each visit to the services asks for it anew. */
export function useInsuranceQuote(): void {
  const { getState } = useAppStore();
  const ask = useAsk();
  useEffect(() => {
    const state = getState();
    if (state.booking.departureFlight) void ask(getInsurance(getDataInsurance(state)));
  }, [getState, ask]);
}
