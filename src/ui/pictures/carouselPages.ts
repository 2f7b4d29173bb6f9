/**
 * An endless carousel draws its last item once more in front and its first once more at the end. After
 * paging onto a copy, the list jumps unseen to the real item.
 */
export function drawnItems<Item>(items: readonly Item[], loop: boolean): Item[] {
  const [first] = items;
  const last = items.at(-1);
  return loop && first !== undefined && last !== undefined ? [last, ...items, first] : [...items];
}

export const drawnPosition = (item: number, loop: boolean) => (loop ? item + 1 : item);

/** Which of the caller's items stands at a position of the drawn list. */
export function itemAt(position: number, count: number, loop: boolean): number {
  if (!loop) return Math.max(0, Math.min(position, count - 1));
  return (position - 1 + count) % count;
}

/** Where the carousel goes by itself. At its end an endless one runs back to the first item. */
export function itemAfter(item: number, count: number, loop: boolean): number {
  return loop ? (item + 1) % count : Math.min(item + 1, count - 1);
}

/** The position that at least 80 % of the view shows, if any. */
export function shownPosition(offset: number, width: number): number | undefined {
  const position = Math.round(offset / width);
  return Math.abs(offset / width - position) <= 0.2 ? position : undefined;
}
