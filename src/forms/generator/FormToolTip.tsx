import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { percentOfWidth } from '@/app/core/theme/screen';
import { forceElevationShadowStyle } from '@/app/core/theme/shadows';
import { AppText } from '@/ui/AppText';
import { PressableArea } from '@/ui/PressableArea';

interface Props {
  message: string;
  /** Above or below its field; the arrow points at it. */
  position: 'top' | 'bottom';
  /** The place in the form, and the arrow's distance from the bubble's left edge. */
  place: ViewStyle;
  arrowLeft: number;
  onPress: () => void;
}

/** A bubble that says what belongs into a field. */
export function FormToolTip({ message, position, place, arrowLeft, onPress }: Props) {
  return (
    // The field itself tells it to screen readers.
    <View aria-hidden style={[styles.layer, place]}>
      <PressableArea focusable={false} tabIndex={-1} onPress={onPress} style={styles.bubble}>
        <AppText style={styles.message}>{message}</AppText>
      </PressableArea>
      <View
        style={[
          styles.arrow,
          { left: arrowLeft },
          position === 'top' ? { bottom: -ARROW / 2 } : { top: -ARROW / 2 },
        ]}
      />
    </View>
  );
}

const ARROW = 10;

const styles = StyleSheet.create({
  layer: { position: 'absolute', zIndex: 1, maxWidth: percentOfWidth(87) },
  bubble: {
    padding: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
    ...forceElevationShadowStyle(3),
  },
  message: { fontSize: percentOfWidth(3.5) },
  arrow: {
    position: 'absolute',
    width: ARROW,
    height: ARROW,
    backgroundColor: Colors.whiteColor,
    transform: [{ rotate: '45deg' }],
  },
});
