/*
 * Sizes a badge and its glyph together, and leaves the ground, plain or gradient, to `Gradient`.
 */
import { type ColorValue, StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { Gradient } from './Gradient';
import { Icon } from './Icon';

interface Props {
  name: string;
  color?: ColorValue;
  size?: number;
  /**
   * Left out, it follows the badge: a `size` of 36 gives a glyph of 20.
   */
  sizeIcon?: number;
  /** One colour, or several for a gradient. */
  backgroundColor?: ColorValue | readonly ColorValue[];
  angle?: number;
}

/** A glyph on a round badge. */
export function IconCircler({
  name,
  color,
  size = percentOfWidth(6),
  sizeIcon = size / 1.8,
  backgroundColor = Colors.checkCircle.active.backgroundGradientColor,
  angle,
}: Props) {
  // An `angle` of 0 counts as not given and becomes 90, left to right.
  return (
    <Gradient
      colors={backgroundColor}
      angle={angle || 90}
      style={[styles.badge, { width: size, height: size, borderRadius: size / 2 }]}
    >
      <Icon name={name} size={sizeIcon} color={color} />
    </Gradient>
  );
}

const styles = StyleSheet.create({ badge: { alignItems: 'center', justifyContent: 'center' } });
