import { useCallback } from 'react';
import { getProfile } from '@/state/auth/actions';
import { useAppStore } from '@/state/hooks';
import { getPages, getParams } from '@/state/main/actions';
import { requestAppBoot } from '@/state/sharedActions';
import { getDataLang } from '@/state/system/actions';

/** Asks another backend for everything that the start-up waits for. The currencies follow the parameters. */
export function useReload(): () => void {
  const { getState, dispatch } = useAppStore();
  return useCallback(() => {
    const { auth, system } = getState();
    dispatch(getParams());
    dispatch(requestAppBoot());
    dispatch(getPages());
    if (auth.token) dispatch(getProfile());
    if (system.language && !system.dataLangs[system.language]) dispatch(getDataLang(system.language));
  }, [getState, dispatch]);
}
