import { useEffect, useState } from 'react';

/** Whether somebody has waited for so long that they should read something about it. */
export function useIsLate(patienceMs: number): boolean {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), patienceMs);
    return () => clearTimeout(timer);
  }, [patienceMs]);
  return isLate;
}
