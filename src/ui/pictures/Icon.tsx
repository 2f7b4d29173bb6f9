import createIconSetFromIcoMoon from '@expo/vector-icons/createIconSetFromIcoMoon';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Fonts } from '@/app/core/theme/fonts';
import fontFile from '@/assets/fonts/icomoon.ttf';
import selection from '@/assets/fonts/selection.json';

const Glyph = createIconSetFromIcoMoon(selection, Fonts.icons, fontFile);
const glyphs = new Set(selection.icons.map((icon) => icon.properties.name));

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
export function Icon({ name, size, color, style, textAlign = 'center' }: Props) {
  if (!glyphs.has(name)) return null;
  return (
    <View style={[styles.box, { alignSelf: textAlign }, style]} aria-hidden>
      <Glyph name={name} size={size} color={color} style={[styles.glyph, { lineHeight: size }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  glyph: { alignSelf: 'center', textAlign: 'center' },
});
