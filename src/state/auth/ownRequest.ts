import { refusalOf } from '@/core/backends/failures';
import { ownerIsGone } from '@/core/backends/session';
import { showModal } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { type EffectApi, onRequest } from '../effects';
import { whileWanted } from '../latest';
import { clear_token } from '../sharedActions';
import { selectIsSignedIn, selectOwner } from './selectors';

/** Tells a traveller that they are logged out, with the way back in. */
export const showSessionIsOver = () =>
  showModal({
    comesFirst: true,
    title: translate('session_over'),
    content: translate('token_expired'),
    titleBtnRight: translate('login'),
    // Home invites by itself, once the app has started.
    actionRight: () => {
      if (NavigationService.getCurrentRoute()?.name !== 'Splash') NavigationService.navigate('LoginModal');
    },
  });

/** Ends a session of which somebody has found out that it is over. However many do, it ends and is told once. */
export function endSession({ getState, dispatch }: EffectApi): void {
  if (!selectIsSignedIn(getState())) return;
  dispatch(clear_token({ isUnasked: true }));
  showSessionIsOver();
}

const DOORS_CLOSED = [401, 403, 404];

/**
 * Whether the answer to a request for the profile ends the session. Nothing else does: a lost line, a backend that is out
 * of order and an answer that can't be read have said neither yes nor no.
 */
export const isSessionRefused = (error: unknown) =>
  DOORS_CLOSED.includes(refusalOf(error)?.status ?? 0) || (error as Error | undefined)?.cause === ownerIsGone;

/** Called while a traveller is signed in, it gives back whether they still are. */
export function trackTraveller({ getState }: Pick<EffectApi, 'getState'>): () => boolean {
  const owner = selectOwner(getState());
  return () => selectOwner(getState()) === owner;
}

/**
 * The usual effect for something that belongs to the signed-in traveller: what comes after they have gone, be it because
 * it was refused, is no business of whoever signs in next.
 */
export const onOwnRequest: typeof onRequest = (creators, load, failed) =>
  onRequest(creators, (action, api) => whileWanted(trackTraveller(api), () => load(action, api)), failed);
