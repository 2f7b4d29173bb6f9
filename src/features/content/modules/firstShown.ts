/** The position of the first item in view, after another one has come into view at one of the edges. */
export function firstShown(index: number, cameIntoView: number, numberItems: number): number {
  if (cameIntoView < index) return cameIntoView;
  return cameIntoView > index ? Math.max(0, cameIntoView - numberItems + 1) : index;
}
