import type { UnknownAction } from '@reduxjs/toolkit';
import { showModal } from '@/app/core/facade';
import { failureOf } from '@/app/core/failures';
import { currentFirebaseUser } from '@/app/core/firebaseSession';
import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { type EffectApi, onRequest } from '../effects';
import { whileWanted } from '../latest';
import { clear_token } from '../sharedActions';

type SentRequest = { config?: { headers?: { Authorization?: unknown } } } | undefined;

/** The sign-in service couldn't be reached for a token: a backend can't know then who asks. */
const wasUnsigned = (error: unknown) =>
  currentFirebaseUser() !== null && !(error as SentRequest)?.config?.headers?.Authorization;

export const isRefused = (error: unknown) => failureOf(error) === 'refused' && !wasUnsigned(error);

/** Tells a traveller why they are logged out, by the key of a text, with the way back in. */
export const showSessionIsOver = (reason = 'token_expired') =>
  showModal({
    status: true,
    title: translate('session_over'),
    content: translate(reason),
    titleBtnRight: translate('login'),
    actionRight: () => NavigationService.navigate('LoginModal'),
  });

export function endSession(): UnknownAction {
  showSessionIsOver();
  return clear_token({ isUnasked: true });
}

/** Called while a traveller is signed in, it gives back whether they still are. */
export function trackTraveller({ getState }: Pick<EffectApi, 'getState'>): () => boolean {
  const { token } = getState().auth;
  return () => getState().auth.token === token;
}

/**
 * The usual effect for something that belongs to the signed-in traveller: what comes after they have gone, be it because
 * it was refused, is no business of whoever signs in next.
 */
export const onOwnRequest: typeof onRequest = (creators, load, failed) =>
  onRequest(creators, (action, api) => whileWanted(trackTraveller(api), () => load(action, api)), failed);
