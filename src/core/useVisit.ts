import { useCallback, useRef } from 'react';
import { useWhileSeen } from './useWhileSeen';

/**
 * Gives back `begin()`, which in turn gives back a function that says whether the traveller is still on the page, without having
 * left it in between. A function handed to `begin` is called once they leave.
 */
export function useVisit(): (onLeave?: () => void) => () => boolean {
  const visit = useRef(new Set<() => void>());
  const leave = useCallback(() => {
    const { current: begun } = visit;
    visit.current = new Set();
    for (const onLeave of begun) onLeave();
  }, []);
  useWhileSeen(() => leave);
  return useCallback((onLeave) => {
    const { current: begun } = visit;
    if (onLeave) begun.add(onLeave);
    return () => begun === visit.current;
  }, []);
}
