import { clamp } from 'es-toolkit';
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  type ColorValue,
  PanResponder,
  Platform,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { isSideways, keepsSwipes } from '@/ui/swipes';
import { AppText } from '@/ui/text/AppText';

export type RowEnd = 'left' | 'right';

interface RowAction {
  title: string;
  icon?: string;
  color: ColorValue;
  onPress: () => void;
}

interface Props extends Record<RowEnd, RowAction> {
  /** The end whose action is laid bare; the list knows, so that only one row is open. */
  open?: RowEnd;
  onOpen: (end: RowEnd | undefined) => void;
  children: ReactNode;
}

const ACTION_WIDTH = 112;
const SLIDE_MS = 180;

const ends = { left: ACTION_WIDTH, right: -ACTION_WIDTH };

/** A row that is pushed aside to get at what can be done with it. There must be another way to do that. */
export function SwipeRow({ open, onOpen, children, ...actions }: Props) {
  const [offset] = useState(() => new Animated.Value(0));
  const rest = open ? ends[open] : 0;

  const slide = useCallback(
    (toValue: number) =>
      Animated.timing(offset, {
        toValue,
        duration: SLIDE_MS,
        useNativeDriver: Platform.OS !== 'web',
      }).start(),
    [offset],
  );
  useEffect(() => slide(rest), [rest, slide]);

  // A mouse that lets go has also clicked, on whatever it has pushed.
  const [isPushed, setIsPushed] = useState(false);

  const latest = useRef({ rest, onOpen });
  latest.current = { rest, onOpen };
  const swipe = useMemo(() => {
    const pushedBy = (dx: number) => clamp(latest.current.rest + dx, -ACTION_WIDTH, ACTION_WIDTH);
    const settle = (dx: number) => {
      const end = pushedBy(dx) > 0 ? 'left' : 'right';
      const isFarEnough = Math.abs(pushedBy(dx)) > ACTION_WIDTH / 2;
      slide(isFarEnough ? ends[end] : 0);
      latest.current.onOpen(isFarEnough ? end : undefined);
      setTimeout(() => setIsPushed(false));
    };
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, move) => isSideways(move),
      // Another open row closes as soon as this one moves.
      onPanResponderGrant: () => {
        setIsPushed(true);
        if (!latest.current.rest) latest.current.onOpen(undefined);
      },
      onPanResponderMove: (_, { dx }) => offset.setValue(pushedBy(dx)),
      onPanResponderRelease: (_, { dx }) => settle(dx),
      onPanResponderTerminate: () => settle(0),
    }).panHandlers;
  }, [offset, slide]);

  return (
    <View style={styles.row}>
      {(['left', 'right'] as const).map((end) => {
        const { title, icon, color, onPress } = actions[end];
        return (
          <PressableArea
            key={end}
            aria-hidden={open !== end}
            tabIndex={open === end ? 0 : -1}
            onPress={() => {
              onOpen(undefined);
              onPress();
            }}
            style={[styles.action, { [end]: 0, backgroundColor: color }]}
          >
            {icon && <Icon name={icon} size={20} color={Colors.whiteColor} />}
            <AppText style={styles.title}>{title}</AppText>
          </PressableArea>
        );
      })}
      <Animated.View
        {...swipe}
        style={[styles.content, keepsSwipes, { transform: [{ translateX: offset }] }]}
      >
        <View style={isPushed && styles.pushed}>{children}</View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A browser scrolls what is merely hidden when it brings a button into view.
  row: Platform.select<ViewStyle>({ web: { overflow: 'clip' } as object, default: { overflow: 'hidden' } }),
  action: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    width: ACTION_WIDTH,
    padding: 4,
  },
  title: { textAlign: 'center', color: Colors.whiteColor, fontFamily: Fonts.KoHo_SemiBold },
  content: { backgroundColor: Colors.whiteColor },
  pushed: { pointerEvents: 'none' },
});
