import type { UnknownAction } from '@reduxjs/toolkit';
import { type EffectApi, onRequest } from '../effects';

/**
 * The usual effect for something that belongs to the signed-in traveller. An answer that comes after they have
 * gone would lie before whoever signs in next, so it is dropped.
 */
export const onOwnRequest: typeof onRequest = (creators, load, failed) =>
  onRequest(
    creators,
    async (action, api: EffectApi): Promise<UnknownAction | undefined> => {
      const { token } = api.getState().auth;
      const outcome = await load(action, api);
      return api.getState().auth.token === token ? outcome : undefined;
    },
    failed,
  );
