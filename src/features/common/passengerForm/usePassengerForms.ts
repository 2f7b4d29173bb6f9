import { compact, range, union } from 'es-toolkit';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { showAlert } from '@/core/messages';
import { coveredUntilLeft } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { useVisit } from '@/core/useVisit';
import { useKept } from '@/state/resume';
import { firstFieldOf } from '../invalidPassenger';
import { type PassengerFormHandle, type SubmittedForms, submitAll } from './handle';

/** The forms of all passengers, one below the other, which are sent together. */
export function usePassengerForms(
  keptAs: string,
  count: number,
  onSubmitted: (submitted: SubmittedForms) => void,
  showForm?: (position: number) => void,
) {
  const handles = useRef<(PassengerFormHandle | null)[]>([]);
  const forms = () => compact(handles.current);
  const entries = () => forms().map((form) => form.getCurrentFormValues());
  const before = useKept(keptAs, entries);
  const [activeSections, setOpenSections] = useState(() => range(count));
  const [outcome, setOutcome] = useState<SubmittedForms>();
  const beginVisit = useVisit();

  const tellOutcome = useEffectEvent((submitted: SubmittedForms) => {
    const [first] = submitted.invalid;
    if (first) {
      // The form at fault comes into view first; from there the cursor leads on to a field further down.
      showForm?.(first.invalidPaxIndex);
      // The cursor moves before the message opens, which gives it back to where it was.
      handles.current[first.invalidPaxIndex]?.focusField(firstFieldOf(first));
    }
    onSubmitted(submitted);
  });
  // The outcome is told once the forms at fault are open, and their fields can take the cursor.
  useEffect(() => void (outcome && tellOutcome(outcome)), [outcome]);

  async function submit() {
    const isHere = beginVisit();
    const submitted = await coveredUntilLeft(beginVisit, () => submitAll(forms, count));
    if (!isHere()) return;
    if (!submitted) {
      showAlert(translate('load_data_fail'));
      return;
    }
    const atFault = submitted.invalid.map(({ invalidPaxIndex }) => invalidPaxIndex);
    setOpenSections((open) => union(open, atFault));
    setOutcome(submitted);
  }

  return {
    forms,
    entries,
    /** What the forms held before the app restarted. */
    before,
    submit,
    accordion: { activeSections, onChange: setOpenSections, expandMultiple: true },
    refOf: (index: number) => (form: PassengerFormHandle | null) => {
      handles.current[index] = form;
    },
  };
}
