import type { UnknownAction } from '@reduxjs/toolkit';
import { refusalOf } from '@/app/core/failures';
import { type EffectApi, onRequest } from '../effects';

export const isSessionOver = (error: unknown) => refusalOf(error)?.status === 401;

/**
 * The usual effect for something that belongs to the signed-in traveller. What comes after they have gone, be it an
 * answer or a refusal, is no business of whoever signs in next, so it is dropped.
 */
export const onOwnRequest: typeof onRequest = (creators, load, failed) =>
  onRequest(
    creators,
    async (action, api: EffectApi): Promise<UnknownAction | undefined> => {
      const { token } = api.getState().auth;
      const isStillHere = () => api.getState().auth.token === token;
      try {
        const outcome = await load(action, api);
        return isStillHere() ? outcome : undefined;
      } catch (error) {
        if (isStillHere()) throw error;
        return undefined;
      }
    },
    failed,
  );
