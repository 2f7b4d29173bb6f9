import { useEffect } from 'react';
import { hasPassed, toDay } from '@/app/core/dates';
import { useTimely } from '@/app/hooks/useTimely';
import { useKeptState } from '@/state/resume';

/**
 * The day that a form looks for: today, until another one is chosen. A form that stays open overnight moves on. `name` is
 * its own on the page.
 */
export function useFlightDay(name: string) {
  const [day, setDay] = useKeptState(
    name,
    () => new Date(),
    (kept) => new Date(kept),
  );
  const today = useTimely(() => toDay(Date.now()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a day may be chosen that has passed, but none may become so
  useEffect(() => setDay((held) => (hasPassed(held) ? new Date() : held)), [today]);
  return [day, setDay] as const;
}
