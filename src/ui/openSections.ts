/** The open sections after a press on one: an open one closes, a closed one opens alone or beside the others. */
export function toggleSection(open: readonly number[], index: number, expandMultiple = false): number[] {
  if (open.includes(index)) return open.filter((other) => other !== index);
  return expandMultiple ? [...open, index] : [index];
}
