const BURST_OVER_MS = 500;

/** Counts taps and reports their number once half a second has passed without another one. */
export function createTapBurst(onOver: (taps: number) => void): () => void {
  let taps = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  return () => {
    taps += 1;
    clearTimeout(timer);
    timer = setTimeout(() => {
      const counted = taps;
      taps = 0;
      onOver(counted);
    }, BURST_OVER_MS);
  };
}
