import type { Ref } from 'react';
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

export interface PressableAreaProps extends Omit<PressableProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** Whatever can be pressed: the same role, feedback and keyboard handling everywhere. */
export function PressableArea({ style, ...props }: PressableAreaProps) {
  return (
    <Pressable
      accessibilityRole="button"
      android_ripple={Colors.btnRipple}
      {...props}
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
  hovered: { opacity: 0.88 },
  pressed: Platform.OS === 'android' ? {} : { opacity: 0.7 },
});
