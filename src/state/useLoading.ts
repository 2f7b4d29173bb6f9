import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback, useRef, useState } from 'react';
import { answerTo, isFailure } from './effects';
import { useAppDispatch } from './hooks';

/**
 * Loads what a page shows, without the overlay, and tells the three ends apart: here it is, there is nothing, it
 * couldn't be loaded. Of several calls the latest counts.
 */
export function useLoading() {
  const dispatch = useAppDispatch();
  const [state, setState] = useState<'new' | 'loading' | 'loaded' | 'failed'>('new');
  const latest = useRef<readonly UnknownAction[]>([]);

  const load = useCallback(
    async (...requests: UnknownAction[]) => {
      latest.current = requests;
      setState('loading');
      const answers = await Promise.all(requests.map((request) => answerTo(dispatch(request))));
      if (latest.current === requests) setState(answers.some(isFailure) ? 'failed' : 'loaded');
    },
    [dispatch],
  );

  return {
    load,
    isLoading: state === 'loading',
    hasLoaded: state === 'loaded',
    hasFailed: state === 'failed',
  };
}
