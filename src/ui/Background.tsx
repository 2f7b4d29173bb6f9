import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface Props {
  backgroundColor?: ViewStyle['backgroundColor'] | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The ground of a whole screen. */
export function Background({ backgroundColor = '#f9f9f9', style, children }: Props) {
  return (
    <View style={[styles.fill, { backgroundColor: backgroundColor ?? undefined }, style]}>{children}</View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
