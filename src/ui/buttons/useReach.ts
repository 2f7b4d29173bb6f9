import { useCallback, useState } from 'react';
import { type Insets, type LayoutChangeEvent, Platform, type PressableProps } from 'react-native';

/** The width and height that a finger needs. */
const REACH = 44;

const missing = (side: number) => Math.max(0, (REACH - side) / 2);

function useReachOnPhone(isTile = false): PressableProps {
  const [hitSlop, setHitSlop] = useState<Insets>();
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const [x, y] = [missing(layout.width), missing(layout.height)];
    setHitSlop(x || y ? { left: x, right: x, top: y, bottom: y } : undefined);
  }, []);
  return isTile ? {} : { hitSlop, onLayout };
}

/** `public/index.html` has the rule for it, since browsers know no `hitSlop`. */
const inBrowser = (isTile = false) => ({ dataSet: { reach: !isTile } }) as PressableProps;

/**
 * What can be pressed takes presses 44 points wide and high around its middle, however small it is drawn. A tile has others
 * on all sides, and would take theirs.
 */
export const useReach = Platform.OS === 'web' ? inBrowser : useReachOnPhone;
