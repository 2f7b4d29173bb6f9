/*
 * Lays a gradient behind a mask made of the glyph, so that its colours show only where the glyph
 * is opaque.
 */
import MaskedView from '@react-native-masked-view/masked-view';
import { StyleSheet, View } from 'react-native';
import { percentOfWidth } from '@/core/theme/screen';
import { Gradient } from './Gradient';
import { Icon } from './Icon';
import { DEFAULT_COLORS, type IconGradientProps } from './IconGradient.types';

/** A glyph painted with a gradient. */
export function IconGradient({
  name,
  size = percentOfWidth(8),
  backgroundColors = DEFAULT_COLORS,
  angle,
  style,
}: IconGradientProps) {
  // The white of the glyph is never seen, as a mask counts only by its opacity. The gradient
  // spreads over the whole box, not just the glyph. An `angle` of 0 becomes 45.
  return (
    <View style={[styles.center, style]}>
      <MaskedView
        style={styles.fill}
        maskElement={
          <View style={[styles.fill, styles.center]}>
            <Icon name={name} size={size} color="white" />
          </View>
        }
      >
        <Gradient colors={backgroundColors} angle={angle || 45} style={styles.fill} />
      </MaskedView>
    </View>
  );
}

const styles = StyleSheet.create({
  center: { alignItems: 'center', justifyContent: 'center' },
  fill: { width: '100%', height: '100%' },
});
