import { useEffect, useRef } from 'react';

const BURST_ENDS_AFTER_MS = 500;

/** Counts taps that follow each other quickly, and reports how many there were when they stop. */
export function useTapBurst(onEnd: (taps: number) => void): () => void {
  const taps = useRef(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  return () => {
    taps.current += 1;
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      const counted = taps.current;
      taps.current = 0;
      onEnd(counted);
    }, BURST_ENDS_AFTER_MS);
  };
}
