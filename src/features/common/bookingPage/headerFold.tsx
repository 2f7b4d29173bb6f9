import { createContext, type PropsWithChildren, useCallback, useContext, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { atOnce } from '@/ui/atOnce';
import { useKeyboardShown } from '@/ui/useKeyboardShown';

type OnScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => void;

const Follow = createContext<OnScroll | undefined>(undefined);
const Folded = createContext(false);

/** Beyond this the traveller reads on, and wants to see more of the page. */
const READS_ON = 40;
/** A page that has less to scroll would jump back to its top when the header makes room, and unfold it again. */
const WORTH_IT = 260;

/** While the traveller scrolls down or types, the header above the page gives up all but its main line. */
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

/** For the scroll area that the header watches, step by step: a late one would move the page under the next press. */
export const useHeaderFold = () => ({ onScroll: useContext(Follow), scrollEventThrottle: 1 });

export const useIsHeaderFolded = () => useContext(Folded);
