/** The item that came into view at the edge pulls the first shown one along. */
export function firstShown(index: number, cameIntoView: number, numberItems: number): number {
  if (cameIntoView < index) return cameIntoView;
  return cameIntoView > index ? Math.max(0, cameIntoView - numberItems + 1) : index;
}
