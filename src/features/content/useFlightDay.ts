import { useEffect } from 'react';
import { stillToCome, today } from '@/core/dates';
import { useTimely } from '@/frame/hooks/useTimely';
import { useKeptState } from '@/state/resume';

/**
 * The day that a form looks for: today, until another one is chosen. A form that stays open overnight moves on. `name` tells the
 * day from others that the page keeps.
 */
export function useFlightDay(name: string) {
  const [day, setDay] = useKeptState(`${name}, as a day`, today);
  const present = useTimely(today);
  // A chosen day that passes makes room for the present one.
  useEffect(() => setDay((held) => stillToCome(held) ?? present), [present, setDay]);
  return [day, setDay] as const;
}
