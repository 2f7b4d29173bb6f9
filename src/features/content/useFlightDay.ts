import { useEffect } from 'react';
import { stillToCome, today } from '@/core/dates';
import { useTimely } from '@/frame/hooks/useTimely';
import { useKeptState } from '@/state/resume';

/**
 * The day that a form looks for: today, until another one is chosen. A form that stays open overnight moves on. `name` is
 * its own on the page.
 */
export function useFlightDay(name: string) {
  const [day, setDay] = useKeptState(`${name}, as a day`, today);
  const present = useTimely(today);
  // A day may be chosen that has passed, but none may become so.
  useEffect(() => setDay((held) => stillToCome(held) ?? present), [present, setDay]);
  return [day, setDay] as const;
}
