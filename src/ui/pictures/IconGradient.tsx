import { StyleSheet, View, type ViewStyle } from 'react-native';
import { percentOfWidth } from '@/core/theme/screen';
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
  // The masked view of the phones draws only its mask in a browser, which can clip a background to a text.
  const paint = {
    backgroundImage: `linear-gradient(${angle || 45}deg, ${backgroundColors.join(', ')})`,
    backgroundClip: 'text',
  } as ViewStyle;
  return (
    <View style={[styles.center, style]}>
      <Icon name={name} size={size} color="transparent" style={paint} />
    </View>
  );
}

const styles = StyleSheet.create({ center: { alignItems: 'center', justifyContent: 'center' } });
