import { isEqual } from 'es-toolkit';
import { useEffect } from 'react';
import { getParam } from '@/app/core/facade';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setServerlessConfigs } from '@/state/system/actions';
import { configureServerless } from '@/state/system/configureServerless';

/** Moves to the backend that the parameters name. What was loaded from the old one is loaded again. */
export function useServerlessSwitch(reload: () => void): void {
  const dispatch = useAppDispatch();
  const params = useAppSelector((state) => state.main.params);
  const applied = useAppSelector((state) => state.system.serverlessConfigs);

  useEffect(() => {
    const wanted = params.length ? getParam('feature_serverless') : undefined;
    if (!wanted || isEqual(wanted, applied)) return;
    dispatch(setServerlessConfigs(wanted));
    configureServerless(wanted);
    reload();
  }, [params, applied, dispatch, reload]);
}
