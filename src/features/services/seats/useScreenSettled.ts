import { useState } from 'react';
import { useWhileSeen } from '@/core/useWhileSeen';

const OPENING_MS = 500;

/** Whether the screen has come to rest. While it is still sliding in, drawing hundreds of seats would make it stutter. */
export function useScreenSettled(): boolean {
  const [isSettled, setSettled] = useState(false);
  useWhileSeen(() => {
    const timer = setTimeout(() => setSettled(true), OPENING_MS);
    return () => clearTimeout(timer);
  });
  return isSettled;
}
