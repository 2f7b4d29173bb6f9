/*
 * Wraps a `View` in the shared card look: the caller's style stands last in the array and so wins
 * over it, while the other props, `ref` included, pass straight through.
 */
import type { Ref } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { elevationShadowStyle } from '@/core/theme/shadows';

/** A white sheet that stands out from the page. */
export function Card({ style, ...props }: ViewProps & { ref?: Ref<View> }) {
  return <View {...props} style={[styles.card, style]} />;
}

const styles = StyleSheet.create({
  card: {
    overflow: 'visible',
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(5),
  },
});
