import { StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { forceElevationShadowStyle } from '@/core/theme/shadows';
import { AppText } from '@/ui/text/AppText';

interface Props {
  message: string;
  /** Above or below its field; the arrow points at it. */
  position: 'top' | 'bottom';
  /** The place in the form, and the arrow's in the bubble. */
  place: ViewStyle;
  arrowPlace: ViewStyle;
}

/**
 * A bubble that says what belongs into a field. Taps go through it: they reach the field that it covers and
 * take the focus from its own, which hides it.
 */
export const FormToolTip = ({ message, position, place, arrowPlace }: Props) => (
  // The field itself tells it to screen readers.
  <View aria-hidden style={[styles.layer, place]}>
    <View style={[styles.arrow, arrowPlace, position === 'top' ? styles.below : styles.above]} />
    <AppText style={styles.message}>{message}</AppText>
  </View>
);

const ARROW = 10;

const styles = StyleSheet.create({
  layer: { position: 'absolute', zIndex: 1, maxWidth: percentOfWidth(87), pointerEvents: 'none' },
  message: {
    padding: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
    fontSize: textOfWidth(3.5),
    backgroundColor: Colors.whiteColor,
    ...forceElevationShadowStyle(3),
  },
  arrow: {
    position: 'absolute',
    width: ARROW,
    height: ARROW,
    borderWidth: 1,
    borderColor: Colors.grayMedium,
    backgroundColor: Colors.whiteColor,
    transform: [{ rotate: '45deg' }],
  },
  above: { top: -ARROW / 2 },
  below: { bottom: -ARROW / 2 },
});
