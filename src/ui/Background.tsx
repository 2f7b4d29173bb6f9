import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/app/core/theme/colors';

interface Props {
  backgroundColor?: ViewStyle['backgroundColor'] | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The ground of a whole screen. */
export function Background({ backgroundColor = Colors.defaultBackground, style, children }: Props) {
  return (
    <View style={[styles.fill, { backgroundColor: backgroundColor ?? undefined }, style]}>{children}</View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
