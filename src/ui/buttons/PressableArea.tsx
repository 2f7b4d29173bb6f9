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
import { Colors } from '@/core/theme/colors';
import { goOnAfter } from '../focusOrder';
import { useLookFirst } from './useLookFirst';
import { usePressOnce } from './usePressOnce';
import { useReach } from './useReach';

export interface PressableAreaProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
  /** For a button that is pressed again and again, such as a plus: any other one takes a double press for one. */
  repeats?: boolean;
  /** For a radio button whose press closes the list: the arrow keys only lead to it. */
  endsChoice?: boolean;
  /** Other buttons stand on all sides, as in a map of seats. */
  isTile?: boolean;
}

/** Roles that show a state. Browsers leave the space bar to the page there. */
const controls = new Set<string | undefined>(['checkbox', 'radio', 'switch', 'tab']);

const STEPS: Record<string, number | undefined> = {
  ArrowDown: 1,
  ArrowRight: 1,
  ArrowUp: -1,
  ArrowLeft: -1,
};

/** The next radio button or tab of the same group; after the last one comes the first. */
function neighbour(area: HTMLElement, step: number): HTMLElement | undefined {
  const group = area.closest('[role="radiogroup"], [role="tablist"]');
  const choices = Array.from(
    group?.querySelectorAll<HTMLElement>(`[role="${area.getAttribute('role')}"]`) ?? [],
  ).filter((choice) => choice === area || choice.tabIndex === 0);
  return choices.at((choices.indexOf(area) + step) % choices.length);
}

/**
 * react-native-web presses nothing but buttons with the space bar, leaves Enter on links to the browser, which knows
 * only those with an address, and has no arrow keys. Here the arrow keys take the choice along in radio buttons; a tab may open a
 * page and waits for its press.
 */
const pressWithKey = (endsChoice?: boolean) => (event: KeyboardEvent<HTMLElement>) => {
  const { currentTarget: area, key, repeat } = event;
  if (event.target !== area) return;
  // Not every browser knows `area.role`.
  const role = area.getAttribute('role') ?? undefined;
  const step = role === 'radio' || role === 'tab' ? STEPS[key] : undefined;
  const isPress = role === 'link' ? key === 'Enter' : key === ' ' && controls.has(role);
  if (!isPress && !step) return;
  // The page would scroll.
  event.preventDefault();
  const next = step && neighbour(area, step);
  if (next && next !== area) {
    next.focus();
    if (role === 'radio' && !endsChoice) next.click();
  } else if (isPress && !repeat) area.click();
};

// Only browsers report keys, so the type doesn't know them.
const keysOf = (endsChoice?: boolean) =>
  (Platform.OS === 'web' ? { onKeyDown: pressWithKey(endsChoice) } : {}) as PressableProps;
const [keys, movingKeys] = [keysOf(), keysOf(true)];

/**
 * A mouse that moves while it presses would mark letters, and then the press doesn't count. Whatever can be pressed shows a hand.
 * What begins beside it marks its letters, too, and so does a finger that rests on them: codes and prices can be copied.
 */
function keepPress(event: Event): void {
  const node = event.target as Node;
  const area = node instanceof Element ? node : node.parentElement;
  if (area && getComputedStyle(area).cursor === 'pointer') event.preventDefault();
}
if (Platform.OS === 'web' && typeof document !== 'undefined' && !matchMedia('(pointer: coarse)').matches) {
  document.addEventListener('selectstart', keepPress);
}

/** Whatever can be pressed: the same role, feedback and keyboard handling everywhere. */
export function PressableArea({ style, repeats, endsChoice, isTile, ...props }: PressableAreaProps) {
  const act: PressableProps['onPress'] = (event) => {
    props.onPress?.(event);
    goOnAfter(event.nativeEvent.target as unknown as Element, repeats);
  };
  const onPress = usePressOnce(props.onPress && act, repeats);
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={Colors.btnRipple}
      {...(endsChoice ? movingKeys : keys)}
      {...useReach(isTile)}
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
