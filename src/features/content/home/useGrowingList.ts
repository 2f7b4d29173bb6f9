import { useRef, useState } from 'react';
import type { FlatListProps } from 'react-native';

const STEP = 4;
/** Of the height in view: when the end is that near, there has to be more below it. */
const NEAR = 0.4;
/** Entries that are still loading are low, and say nothing about the room that they will need. */
const SETTLED_MS = 2000;

/** Draws a long page in steps: a few entries first, more each time the traveller comes near their end. */
export function useGrowingList<Item>(items: readonly Item[]) {
  const [shown, setShown] = useState({ items, count: STEP });
  // Another page starts anew.
  const count = shown.items === items ? shown.count : STEP;

  const heights = useRef({ inView: 0, whenGrown: 0 });
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Once for each height: what has been added takes a while to show. */
  function growFrom(height: number): void {
    if (heights.current.whenGrown === height) return;
    heights.current.whenGrown = height;
    if (count < items.length) setShown({ items, count: count + STEP });
  }

  const scrolling: Partial<FlatListProps<Item>> = {
    onLayout: ({ nativeEvent }) => {
      heights.current.inView = nativeEvent.layout.height;
    },
    onScroll: ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
      const left = contentSize.height - contentOffset.y - layoutMeasurement.height;
      if (left < NEAR * layoutMeasurement.height) growFrom(contentSize.height);
    },
    scrollEventThrottle: 16,
    // Nobody can scroll a page that ends in view.
    onContentSizeChange: (_, height) => {
      clearTimeout(settling.current);
      settling.current = setTimeout(() => {
        if (height <= heights.current.inView) growFrom(height);
      }, SETTLED_MS);
    },
  };
  return { visible: items.slice(0, count), scrolling };
}
