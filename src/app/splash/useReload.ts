/*
 * Gives out one function that dispatches the start-up requests together, without waiting for one
 * before the next. It reads token and language from the store when called, not when rendered.
 */
import { useCallback, useRef } from 'react';
import { getProfile } from '@/state/auth/actions';
import { useAppStore } from '@/state/hooks';
import { fetchCurrency, getPages, getParams } from '@/state/main/actions';
import { requestAppBoot } from '@/state/sharedActions';
import { getDataLang } from '@/state/system/actions';

/** Asks again for everything that the start-up waits for. */
export function useReload(countryCode: string): () => void {
  const { getState, dispatch } = useAppStore();
  // Through the ref the callback sees the latest country and still keeps its identity.
  // `useServerlessSwitch` has it among its effect's dependencies and would run again with each new
  // function.
  const country = useRef(countryCode);
  country.current = countryCode;

  return useCallback(() => {
    const { auth, system } = getState();
    dispatch(getParams());
    dispatch(fetchCurrency({ countryCode: country.current }));
    dispatch(requestAppBoot());
    dispatch(getPages());
    if (auth.token) dispatch(getProfile());
    if (system.language && !system.dataLangs[system.language]) dispatch(getDataLang(system.language));
  }, [getState, dispatch]);
}
