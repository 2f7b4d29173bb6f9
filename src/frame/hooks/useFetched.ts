import { isEqual } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { useOnceSeen } from '@/core/useWhileSeen';
import { connection } from '@/platform/connection/connection';
import { trackLatest } from '@/state/latest';

interface Answer<Cause, Data> {
  /** The cause for which the data was fetched. */
  to?: Cause;
  data?: Data;
  error?: unknown;
}

/**
 * What a page shows and no store keeps, fetched once for each cause; nothing for an undefined one. What was there
 * before stays until the next has come. After a failure it is fetched again when the connection is back, and when the page is next seen. What has aged is
 * fetched anew without a word, and drawn anew only where it differs.
 */
export function useFetched<Cause, Data>(
  cause: Cause | undefined,
  fetch: (cause: Cause) => Promise<Data>,
  age?: unknown,
) {
  const [{ to, data, error }, setAnswer] = useState<Answer<Cause, Data>>({});
  const [attempt, setAttempt] = useState(0);
  const [beginRequest] = useState(trackLatest);

  async function load(wanted: Cause): Promise<boolean> {
    // After two quick changes only the answer to the second counts.
    const isLatest = beginRequest();
    setAnswer((before) => (before.error ? { ...before, error: undefined } : before));
    try {
      const found = await fetch(wanted);
      if (isLatest()) {
        setAnswer(({ data: known }) => ({ to: wanted, data: isEqual(known, found) ? known : found }));
      }
      return true;
    } catch (failure) {
      console.error(failure);
      if (isLatest()) setAnswer((before) => ({ ...before, error: failure }));
      return false;
    }
  }
  useOnceSeen(() => cause === undefined || load(cause), [cause, attempt, age]);

  useEffect(() => (error ? connection.onBack(() => setAttempt((count) => count + 1)) : undefined), [error]);

  const isCurrent = to === cause;
  return {
    data,
    /** Whether the data belongs to the present cause. */
    isCurrent,
    error,
    isLoading: !isCurrent && !error,
    tryAgain: () => setAttempt((count) => count + 1),
  };
}
