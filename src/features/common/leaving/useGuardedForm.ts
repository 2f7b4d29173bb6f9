import type { RefObject } from 'react';
import { useGuard } from '@/app/hooks/useGuard';
import { useQuestionOverPage } from '@/app/hooks/useQuestionOverPage';

/** For a page with a long form: it doesn't close unasked once something was typed there. */
export function useGuardedForm(form: RefObject<{ isChanged: () => boolean } | null>, isGuarded = true): void {
  const guarded = { question: 'confirm_out_form', wouldLose: () => form.current?.isChanged() ?? false };
  useGuard(isGuarded ? guarded : undefined, useQuestionOverPage());
}
