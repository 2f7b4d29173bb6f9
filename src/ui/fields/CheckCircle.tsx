/*
 * Draws a gradient disc with a tick while checked, and a ringed one in the inactive colors
 * otherwise. It has no state, and memo skips the render while its props are unchanged.
 */
import { memo } from 'react';
import { type ColorValue, StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { Gradient } from '../pictures/Gradient';
import { Icon } from '../pictures/Icon';
import { ZoomIn } from '../pictures/ZoomIn';

interface Props {
  isChecked?: boolean;
  size?: number;
  /** Gradient of the checked disc. */
  backgroundColor?: readonly ColorValue[];
}

/** A disc that shows a tick while checked. */
export const CheckCircle = memo(function CheckCircle({
  isChecked,
  size = percentOfWidth(6),
  backgroundColor,
}: Props) {
  const { active, inactive } = Colors.checkCircle;
  // An own gradient replaces only the checked one. Memo compares it by reference, so an array
  // built anew at each render makes the disc render again.
  const colors = isChecked
    ? (backgroundColor ?? active.backgroundGradientColor)
    : inactive.backgroundGradientColor;

  // A size of 24 gives a radius of 12 and a tick of 16.
  return (
    <Gradient
      colors={colors}
      style={[styles.disc, !isChecked && styles.ring, { width: size, height: size, borderRadius: size / 2 }]}
    >
      {isChecked && (
        <ZoomIn>
          <Icon name="tick" size={(size * 2) / 3} color={active.tickColor} />
        </ZoomIn>
      )}
    </Gradient>
  );
});

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 2, borderColor: Colors.border },
});
