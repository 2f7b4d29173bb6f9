import { useEffect, useEffectEvent } from 'react';
import { main } from '@/core/device';
import type { ModalRequest } from '@/core/dialog';
import { showModal } from '@/core/facade';
import { answers } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { clear_history_airport } from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppStore } from '@/state/hooks';
import { codeOf, shownPayments } from '@/state/payment/records';
import type { RootState } from '@/state/rootState';
import { logout_notification } from '@/state/system/actions';
import { isTripUnfinished } from './openTrip';

export const logOutQuestion = (content: string, logOut: () => void): ModalRequest => ({
  content,
  ...answers.leaving(),
  titleBtnRight: translate('log_out'),
  actionRight: logOut,
});

/** Pages that close before the session does, once their traveller agrees. Each says whether it has asked. */
const closing = new Set<(logOut: () => void) => boolean>();

/** Has a page on which somebody pays ask before "Log out" closes it. */
export function useClosedByLogOut(ask: (logOut: () => void) => boolean): void {
  const latest = useEffectEvent(ask);
  useEffect(() => {
    const page = (logOut: () => void) => latest(logOut);
    closing.add(page);
    return () => void closing.delete(page);
  }, []);
}

/** Says what would go with the session: entries for a trip, or the code with which its traveller still has to pay. */
function whatIsLost(state: RootState): string | undefined {
  if (isTripUnfinished()) return translate('confirm_log_out');
  const hasCode = shownPayments(state).some((payment) => payment.owner && codeOf(payment));
  return hasCode ? translate('log_out_with_code') : undefined;
}

/** What "Log out" does. */
export function useLogOut(): () => void {
  const { dispatch, getState } = useAppStore();

  function logOut() {
    dispatch(logout_notification({ playerId: main.playerId, userId: selectUser(getState()).userId }));
    dispatch(clear_history_airport());
  }

  return () => {
    if ([...closing].some((ask) => ask(logOut))) return;
    const content = whatIsLost(getState());
    if (content) showModal(logOutQuestion(content, logOut));
    else logOut();
  };
}
