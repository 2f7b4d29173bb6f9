import { useEffect, useRef, useState } from 'react';

const BURST_ENDS_AFTER_MS = 500;

/** Counts taps that follow each other quickly, and reports how many there were when they stop. */
export function createTapBurst(onEnd: (taps: number) => void) {
  let taps = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  return {
    tap() {
      taps += 1;
      clearTimeout(timer);
      timer = setTimeout(() => {
        const counted = taps;
        taps = 0;
        onEnd(counted);
      }, BURST_ENDS_AFTER_MS);
    },
    cancel: () => clearTimeout(timer),
  };
}

/** The function to call at each tap. */
export function useTapBurst(onEnd: (taps: number) => void): () => void {
  const latestOnEnd = useRef(onEnd);
  latestOnEnd.current = onEnd;
  const [burst] = useState(() => createTapBurst((taps) => latestOnEnd.current(taps)));
  useEffect(() => burst.cancel, [burst]);
  return burst.tap;
}
