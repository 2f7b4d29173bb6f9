import { useState } from 'react';

const STEP = 4;

/** Draws a long page in steps: a few entries first, more each time the traveller nears the end. */
export function useGrowingList<Item>(items: readonly Item[]) {
  const [shown, setShown] = useState({ items, count: STEP });
  // Another page starts anew.
  const count = shown.items === items ? shown.count : STEP;
  return {
    visible: items.slice(0, count),
    grow: () => {
      if (count < items.length) setShown({ items, count: count + STEP });
    },
  };
}
