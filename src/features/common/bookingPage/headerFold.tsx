import { createContext, type PropsWithChildren, useCallback, useContext, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { atOnce } from '@/ui/atOnce';
import { useKeyboardShown } from '@/ui/useKeyboardShown';

type OnScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

const Follow = createContext<OnScroll | undefined>(undefined);
const Folded = createContext(false);

/** How far down a page the traveller reads on, and wants to see more of it. */
const READS_ON = 40;
/**
 * How much a page must have to scroll. One with less would jump back to its top when the header makes room, and unfold it
 * again.
 */
const WORTH_IT = 260;

/** Folds the header above the page to its main line while the traveller scrolls down or types. */
export function WithHeaderFold({ children }: PropsWithChildren) {
  const [hasScrolled, setScrolled] = useState(false);
  const isTyping = useKeyboardShown();
  const follow = useCallback<OnScroll>(
    ({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) => {
      const isLong = contentSize.height - layoutMeasurement.height > WORTH_IT;
      atOnce(() => setScrolled((was) => (was ? contentOffset.y > 0 : isLong && contentOffset.y > READS_ON)));
    },
    [],
  );
  return (
    <Follow.Provider value={follow}>
      <Folded.Provider value={hasScrolled || isTyping}>{children}</Folded.Provider>
    </Follow.Provider>
  );
}

/**
 * The properties of the scroll area that the header watches, step by step: a late step would move the page under the next
 * press.
 */
export const useHeaderFold = () => ({ onScroll: useContext(Follow), scrollEventThrottle: 1 });

export const useIsHeaderFolded = () => useContext(Folded);
