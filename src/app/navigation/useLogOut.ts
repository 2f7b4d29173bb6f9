import { main } from '@/app/core/device';
import { showModal } from '@/app/core/facade';
import { answers } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
import { clear_history_airport } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppStore } from '@/state/hooks';
import { logout_notification } from '@/state/system/actions';
import { isTripUnfinished } from './openTrip';

/** For "Log out". What has been entered for a trip goes with the session, so its traveller is asked first. */
export function useLogOut(): () => void {
  const { dispatch, getState } = useAppStore();

  function logOut() {
    dispatch(logout_notification({ playerId: main.playerId, userId: selectUser(getState()).userId }));
    dispatch(clear_history_airport());
  }

  return () => {
    if (!isTripUnfinished()) logOut();
    else {
      showModal({
        status: true,
        content: translate('confirm_log_out'),
        ...answers.leaving(),
        titleBtnRight: translate('log_out'),
        actionRight: logOut,
      });
    }
  };
}
