import { useEffect, useRef, useState } from 'react';
import { getParam } from '@/core/facade';
import { type SyncState, syncStateOf } from '@/platform/updates/updateStatus';
import { updates } from '@/platform/updates/updates';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setCodePushUpdateInfo } from '@/state/system/actions';

const NOT_CHECKED: SyncState = { syncStatus: -1, syncStatusName: '', syncComplete: false };

/** Installs a newer version of the app's code, where the airline offers this, before anything is shown. */
export function useUpdateCheck() {
  const dispatch = useAppDispatch();
  const hasParams = useAppSelector((state) => state.main.params.length > 0);
  const [state, setState] = useState(NOT_CHECKED);
  const [percent, setPercent] = useState(0);
  const hasStarted = useRef(false);

  useEffect(() => {
    if (!hasParams || hasStarted.current) return;
    hasStarted.current = true;

    async function check(): Promise<SyncState> {
      if (!getParam('feature_codepush')?.enabled) return { ...NOT_CHECKED, syncComplete: true };
      const outcome = await updates.sync((progress) => {
        setState(syncStateOf(progress.status));
        setPercent(progress.percent);
      });
      return syncStateOf(outcome);
    }
    check().then((outcome) => {
      setState(outcome);
      dispatch(setCodePushUpdateInfo({ ...outcome, detail: updates.running() }));
    });
  }, [hasParams, dispatch]);

  return { ...state, percent, isShown: getParam('feature_codepush')?.displaySyncStatus === true };
}
