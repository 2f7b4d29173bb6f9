import { useCallback, useState } from 'react';
import { type Insets, type LayoutChangeEvent, Platform, type PressableProps } from 'react-native';

/** A finger needs that much room. */
const REACH = 44;

const missing = (side: number) => Math.max(0, (REACH - side) / 2);

function useReachOnPhone(): PressableProps {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const [x, y] = [missing(layout.width), missing(layout.height)];
    setHitSlop(x || y ? { left: x, right: x, top: y, bottom: y } : undefined);
  }, []);
  return { hitSlop, onLayout };
}

/** `public/index.html` has the rule for it, since browsers know no `hitSlop`. */
const inBrowser = { dataSet: { reach: true } } as PressableProps;

/** What can be pressed takes presses 44 points wide and high around its middle, however small it is drawn. */
export const useReach = Platform.OS === 'web' ? () => inBrowser : useReachOnPhone;
