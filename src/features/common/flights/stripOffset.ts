/** How many tabs the strip has moved left, so that the highlighted one stands in the middle where it can. */
export function stripOffset(tab: number, count: number, visible: number): number {
  return Math.max(0, Math.min(tab - Math.floor(visible / 2), count - visible));
}
