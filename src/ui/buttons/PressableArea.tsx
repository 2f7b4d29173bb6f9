import type { KeyboardEvent, Ref } from 'react';
import {
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { goOnAfter } from '../focusOrder';
import { useLookFirst } from './useLookFirst';
import { usePressOnce } from './usePressOnce';

export interface PressableAreaProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
  /** For a button that is pressed again and again, such as a plus: any other one takes a double press for one. */
  repeats?: boolean;
}

/** What shows a state. A press changes it, and the next one may at once change it back. */
const controls = new Set<string | undefined>(['checkbox', 'radio', 'switch', 'tab']);

/**
 * react-native-web presses nothing but buttons with the space bar, and leaves Enter on links to the browser, which
 * knows only those with an address.
 */
function pressWithKey(event: KeyboardEvent<HTMLElement>): void {
  const { currentTarget: area, key, repeat } = event;
  if (event.target !== area) return;
  const isPress =
    area.role === 'link' ? key === 'Enter' : key === ' ' && controls.has(area.role ?? undefined);
  if (!isPress) return;
  // The space bar would scroll the page.
  event.preventDefault();
  if (!repeat) area.click();
}

// Only browsers report keys, so the type doesn't know them.
const keys = (Platform.OS === 'web' ? { onKeyDown: pressWithKey } : {}) as PressableProps;

/** Whatever can be pressed: the same role, feedback and keyboard handling everywhere. */
export function PressableArea({ style, repeats, ...props }: PressableAreaProps) {
  const act: PressableProps['onPress'] = (event) => {
    props.onPress?.(event);
    goOnAfter(event.nativeEvent.target as unknown as Element, repeats);
  };
  const onPress = usePressOnce(props.onPress && act, repeats ?? controls.has(props.accessibilityRole));
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={Colors.btnRipple}
      {...keys}
      {...useLookFirst({ ...props, onPress })}
      // The browser reports the mouse as well, which React Native's type doesn't know.
      style={({ pressed, hovered }: { pressed: boolean; hovered?: boolean }) => [
        styles.area,
        hovered && styles.hovered,
        pressed && styles.pressed,
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  // Android draws its ripple over the rounded corners otherwise; on iOS this would cut the shadow off.
  area: { overflow: Platform.OS === 'android' ? 'hidden' : 'visible' },
  // Not paler, which would take small texts below what everybody can read.
  hovered: { filter: 'brightness(0.94)' },
  pressed: Platform.OS === 'android' ? {} : { opacity: 0.7 },
});
