import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import { covered } from '@/app/core/facade';
import { useVisit } from '@/app/core/useVisit';
import { answerTo, leave } from './effects';
import { useAppDispatch } from './hooks';

type Answers = (UnknownAction | undefined)[];

/**
 * Sends requests and gives back the actions that answer them, in their order; the loading overlay covers the page
 * meanwhile. Whoever leaves the page has left the question: nothing comes back to them, and nothing lies over where
 * they are now.
 */
export function useAsk() {
  const dispatch = useAppDispatch();
  const beginVisit = useVisit();
  return useCallback(
    (...requests: UnknownAction[]): Promise<Answers> =>
      covered(
        () =>
          new Promise((resolve, reject) => {
            const questions = requests.map((request) => dispatch(request));
            beginVisit(() => {
              for (const question of questions) leave(question);
              resolve([]);
            });
            Promise.all(questions.map(answerTo)).then(resolve, reject);
          }),
      ),
    [dispatch, beginVisit],
  );
}
