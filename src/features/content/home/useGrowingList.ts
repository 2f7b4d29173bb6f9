import { useEffect, useRef, useState } from 'react';
import type { ScrollViewProps } from 'react-native';

const STEP = 4;
/** When the end is nearer than this share of the height in view, more is drawn below it. */
const NEAR = 0.4;
/** How long entries may take to get their height: while they load they are low, and say nothing about the room they need. */
const SETTLED_MS = 2000;

/** Draws a long page in steps: a few entries first, more each time the traveller comes near their end. */
export function useGrowingList<Item>(items: readonly Item[]) {
  const [shown, setShown] = useState({ items, count: STEP });
  // The list of another page starts with a few entries again.
  const count = shown.items === items ? shown.count : STEP;

  const heights = useRef({ inView: 0, above: 0, content: 0, whenGrown: -1 });
  function growNearEnd(): void {
    const { inView, above, content } = heights.current;
    if (content - above - inView >= NEAR * inView || count >= items.length) return;
    heights.current.whenGrown = content;
    setShown({ items, count: count + STEP });
  }

  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Adds entries where nobody can scroll on, because the page ends in view: those added last may draw nothing. */
  function growOnceSettled(): void {
    clearTimeout(settling.current);
    settling.current = setTimeout(growNearEnd, SETTLED_MS);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step is looked at once
  useEffect(growOnceSettled, [items, count]);

  const scrolling: ScrollViewProps = {
    onLayout: ({ nativeEvent }) => {
      heights.current.inView = nativeEvent.layout.height;
    },
    onScroll: ({ nativeEvent }) => {
      heights.current.above = nativeEvent.contentOffset.y;
      // The list grows once for each height: what has been added takes a while to show.
      if (heights.current.content !== heights.current.whenGrown) growNearEnd();
    },
    scrollEventThrottle: 16,
    onContentSizeChange: (_, height) => {
      heights.current.content = height;
      growOnceSettled();
    },
  };
  return { visible: items.slice(0, count), scrolling };
}
