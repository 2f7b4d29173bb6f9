import type { Reducer } from '@reduxjs/toolkit';
import type { RootState } from '../rootState';
import { clear_token } from '../sharedActions';

/**
 * A traveller whose session has ended unasked finds again what they had typed. Somebody else, who logs in instead, finds none of
 * it.
 */
export const withNextOwner =
  (reducer: Reducer<RootState>): Reducer<RootState> =>
  (state, action) => {
    const next = reducer(state, action);
    const awaited = state?.auth.awaited;
    const { owner } = next.auth;
    return awaited && owner && owner !== awaited ? reducer(reducer(state, clear_token()), action) : next;
  };
