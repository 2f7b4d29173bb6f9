import { cloneDeep, isEqual } from 'es-toolkit';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { FieldValues } from 'react-hook-form';

/** Whether a form holds something else than when it opened, once its fields had put in what they begin with. */
export function useChanges(getValues: () => FieldValues): () => boolean {
  const first = useRef<FieldValues>(undefined);
  const keepFirst = useEffectEvent(() => {
    first.current = cloneDeep(getValues());
  });
  useEffect(() => keepFirst(), []);
  return () => !isEqual(first.current, getValues());
}
