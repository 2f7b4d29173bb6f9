/*
 * Draws a ring in one of two colors and, while checked, zooms a dot in at its middle; the owner
 * holds the state.
 */
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { ZoomIn } from '../pictures/ZoomIn';

export interface DotColors {
  borderColor?: ColorValue;
  borderColorActive?: ColorValue;
  colorDot?: ColorValue;
}

interface Props extends DotColors {
  isChecked?: boolean;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** The ring of a radio button, with a dot while chosen. */
export function CheckDotCircle({
  isChecked,
  size = 20,
  borderColor = Colors.primaryColor,
  borderColorActive = Colors.primaryColor,
  colorDot = Colors.primaryColor,
  style,
}: Props) {
  const ring = {
    width: size,
    height: size,
    borderRadius: size / 2,
    borderColor: isChecked ? borderColorActive : borderColor,
  };
  // Half the ring: at size 20 the dot is 10 wide with a radius of 5, which leaves 3 free on each
  // side inside the border of 2.
  const dot = { width: size / 2, height: size / 2, borderRadius: size / 4, backgroundColor: colorDot };
  // The owner's style comes last and so wins over the computed size and color.
  return (
    <View style={[styles.ring, ring, style]}>
      {isChecked && (
        <ZoomIn>
          <View style={dot} />
        </ZoomIn>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center', borderWidth: 2 },
});
