import { showModal } from '@/app/core/facade';
import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { type EffectApi, onRequest } from '../effects';
import { whileWanted } from '../latest';
import { clear_token } from '../sharedActions';
import { selectIsSignedIn, selectOwner } from './selectors';

/** Tells a traveller why they are logged out, by the key of a text, with the way back in. */
export const showSessionIsOver = (reason = 'token_expired') =>
  showModal({
    status: true,
    comesFirst: true,
    title: translate('session_over'),
    content: translate(reason),
    titleBtnRight: translate('login'),
    actionRight: () => NavigationService.navigate('LoginModal'),
  });

/** The end that nobody has asked for. However many find out that it's over, it ends and is told once. */
export function endSession({ getState, dispatch }: EffectApi): void {
  if (!selectIsSignedIn(getState())) return;
  dispatch(clear_token({ isUnasked: true }));
  showSessionIsOver();
}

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
