import type { RefObject } from 'react';
import { useGuard } from '@/frame/hooks/useGuard';
import { useQuestionOverPage } from '@/frame/hooks/useQuestionOverPage';
import { useKept } from '@/state/resume';

interface Form {
  isChanged: () => boolean;
  getValues: () => object;
}

/**
 * Keeps a page with a long form from closing unasked once something was typed there. Gives back what was typed before a
 * restart, or before its traveller was logged out unasked.
 */
export function useGuardedForm(form: RefObject<Form | null>, isGuarded = true): object | undefined {
  const isChanged = () => form.current?.isChanged() ?? false;
  const before = useKept('form', () => (isGuarded && isChanged() ? form.current?.getValues() : undefined));
  const guarded = { question: 'confirm_out_form', wouldLose: () => before !== undefined || isChanged() };
  useGuard(isGuarded ? guarded : undefined, useQuestionOverPage());
  return before;
}
