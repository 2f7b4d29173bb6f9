import { type ColorValue, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import selection from '@/assets/fonts/selection.json';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn } from '@/core/theme/screen';

/** The least size of a glyph: for whoever zooms in to read, the page is narrow, and glyphs must be seen all the same. */
const SMALLEST = isZoomedIn ? 12 : 0;

const glyphs = new Map(
  selection.icons.map(({ properties }) => [properties.name, String.fromCodePoint(properties.code)]),
);

export interface IconSpec {
  /** Glyph of the app's icon font. */
  name: string;
  size?: number;
  color?: ColorValue;
  /** Of the box around the glyph. */
  style?: StyleProp<ViewStyle>;
}

interface Props extends IconSpec {
  /** Where the box stands across its parent's direction. */
  textAlign?: ViewStyle['alignSelf'];
}

/** One glyph of the app's icon font. Names also come from the backend, so an unknown one draws nothing. */
export function Icon({ name, size = 12, color, style, textAlign = 'center' }: Props) {
  const glyph = glyphs.get(name);
  if (!glyph) return null;
  const shown = Math.max(size, SMALLEST);
  return (
    <View style={[styles.box, { alignSelf: textAlign }, style]} aria-hidden>
      <Text
        // Its place is as large as the glyph, whatever size of text the phone is set to.
        allowFontScaling={false}
        selectable={false}
        style={[styles.glyph, { fontSize: shown, lineHeight: shown, color }]}
      >
        {glyph}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  glyph: { alignSelf: 'center', textAlign: 'center', fontFamily: Fonts.icons },
});
