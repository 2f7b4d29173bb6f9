import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import { coveredUntilLeft } from '@/core/overlay';
import { useVisit } from '@/core/useVisit';
import { answerTo, leave } from './effects';
import { useAppDispatch } from './hooks';
import type { AppDispatch } from './rootState';

type Answers = (UnknownAction | undefined)[];

/**
 * Sends requests and gives back the actions that answer them, in their order; the loading overlay covers the page
 * meanwhile. Whoever leaves the page has left the question, and gets no answers.
 */
export async function askUntilLeft(
  onceLeft: (end: () => void) => void,
  dispatch: AppDispatch,
  requests: readonly UnknownAction[],
): Promise<Answers> {
  const answers = await coveredUntilLeft(onceLeft, (onceEnded) => {
    const questions = requests.map((request) => dispatch(request));
    onceEnded(() => questions.forEach(leave));
    return Promise.all(questions.map(answerTo));
  });
  return answers ?? [];
}

/** Gives a page what sends its requests: they end in no answer once the page is left. */
export function useAsk() {
  const dispatch = useAppDispatch();
  const beginVisit = useVisit();
  return useCallback(
    (...requests: UnknownAction[]) => askUntilLeft(beginVisit, dispatch, requests),
    [dispatch, beginVisit],
  );
}
