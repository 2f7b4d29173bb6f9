import { refusalOf } from '@/app/core/failures';
import { type EffectApi, onRequest } from '../effects';
import { whileWanted } from '../latest';

export const isSessionOver = (error: unknown) => refusalOf(error)?.status === 401;

/** Called while a traveller is signed in, it gives back whether they still are. */
export function trackTraveller({ getState }: Pick<EffectApi, 'getState'>): () => boolean {
  const { token } = getState().auth;
  return () => getState().auth.token === token;
}

/**
 * The usual effect for something that belongs to the signed-in traveller: what comes after they have gone is no
 * business of whoever signs in next.
 */
export const onOwnRequest: typeof onRequest = (creators, load, failed) =>
  onRequest(creators, (action, api) => whileWanted(trackTraveller(api), () => load(action, api)), failed);
