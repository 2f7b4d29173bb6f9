import { getParams } from '@/state/main/actions';
import type { AppDispatch, RootState } from '@/state/rootState';
import { beginStart } from '@/state/startAnswers';
import { configureServerless } from '@/state/system/configureServerless';

/** Asks the backend of the last run for the remote parameters, with which everything else begins. */
export function askForParameters({
  getState,
  dispatch,
}: {
  getState: () => RootState;
  dispatch: AppDispatch;
}): void {
  beginStart();
  const { serverlessConfigs } = getState().system;
  if (serverlessConfigs) configureServerless(serverlessConfigs);
  dispatch(getParams());
}
