import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import { covered } from '@/app/core/facade';
import { useVisit } from '@/app/core/useVisit';
import { answerTo } from './effects';
import { useAppDispatch } from './hooks';

/**
 * Sends requests and gives back the actions that answer them, in their order; the loading overlay covers the page
 * meanwhile. Nothing comes back to a screen that the traveller has left.
 */
export function useAsk() {
  const dispatch = useAppDispatch();
  const beginVisit = useVisit();
  return useCallback(
    async (...requests: UnknownAction[]): Promise<(UnknownAction | undefined)[]> => {
      const isStillHere = beginVisit();
      const answers = await covered(() =>
        Promise.all(requests.map((request) => answerTo(dispatch(request)))),
      );
      return isStillHere() ? answers : [];
    },
    [dispatch, beginVisit],
  );
}
