import { createContext, type PropsWithChildren, useContext, useMemo, useState } from 'react';
import { type ScrollViewProps, View, type ViewStyle } from 'react-native';

type Heights = Readonly<Record<string, number>>;

const HeaderFold = createContext({
  isFolded: false,
  /** How high the lines are that give way. */
  height: 0,
  setHeights: (_change: (heights: Heights) => Heights): void => undefined,
  setFolded: (_isFolded: boolean): void => undefined,
});

/**
 * Folds the header above the page to its main line while the traveller reads on. What scrolls reaches up behind the lines that
 * give way, and begins with as much room: nothing of it moves but by the finger.
 */
export function WithHeaderFold({ children }: PropsWithChildren) {
  const [isFolded, setFolded] = useState(false);
  const [heights, setHeights] = useState<Heights>({});
  const height = Object.values(heights).reduce((sum, line) => sum + line, 0);
  const fold = useMemo(() => ({ isFolded, height, setHeights, setFolded }), [isFolded, height]);
  return <HeaderFold.Provider value={fold}>{children}</HeaderFold.Provider>;
}

/** Lines of the header that give way. */
export function Foldable({ line, style, children }: PropsWithChildren<{ line: string; style?: ViewStyle }>) {
  const { isFolded, setHeights } = useContext(HeaderFold);
  if (isFolded) return null;
  return (
    <View
      style={style}
      onLayout={({ nativeEvent: { layout } }) =>
        setHeights((heights) => ({ ...heights, [line]: layout.height }))
      }
    >
      {children}
    </View>
  );
}

/** The properties of the scroll area below the header, and how much of it lies behind the unfolded one. */
export function useHeaderFold(content: ViewStyle & { paddingTop?: number }) {
  const { isFolded, height, setFolded } = useContext(HeaderFold);
  // Another day's list begins below a header that is folded already, and leaves it so until it is back at its top.
  const [beginsFolded, setBeginsFolded] = useState(isFolded);
  const room = beginsFolded ? 0 : height;
  const { paddingTop = 0 } = content;
  const scrolling = {
    onScroll: ({ nativeEvent: { contentOffset } }) => {
      if (beginsFolded && contentOffset.y > 0) return;
      setBeginsFolded(false);
      setFolded(height > 0 && contentOffset.y > height);
    },
    scrollEventThrottle: 16,
    // A browser brings a field into view that lies behind the header, too.
    style: { marginTop: isFolded ? 0 : -height, scrollPaddingTop: room } as ViewStyle,
    contentContainerStyle: { ...content, paddingTop: paddingTop + room },
  } satisfies ScrollViewProps;
  return { scrolling, height: room };
}
