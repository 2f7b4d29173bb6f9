/** How many tabs the strip has moved left, so that the highlighted one stands in the middle where it can. */
export function stripOffset(tab: number, count: number, visible: number): number {
  const half = Math.floor(visible / 2);
  const middle = tab <= half ? half : Math.min(tab, count - 1 - half);
  return Math.max(0, middle - half);
}
