import { useEffect } from 'react';
import { getDataInsurance } from '@/state/booking/bookingRequest';
import { isFilled } from '@/state/emptyRecord';
import { useAppStore } from '@/state/hooks';
import { chooseInsurance, getInsurance } from '@/state/service/actions';
import { useAsk } from '@/state/useAsk';

/** The price of an insurance depends on who flies where, so each visit to the services asks for it anew. */
export function useInsuranceQuote(): void {
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();
  useEffect(() => {
    async function quote() {
      const state = getState();
      const isChosen = isFilled(state.service.CardInsurance);
      if (!state.booking.departureFlight) return;
      await ask(getInsurance(getDataInsurance(state)));
      // Who had chosen it has it at the new price.
      const { insurance } = getState().service;
      if (isChosen && insurance && isFilled(insurance)) dispatch(chooseInsurance({ data: insurance }));
    }
    void quote();
  }, [getState, dispatch, ask]);
}
