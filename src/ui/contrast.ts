import { type ColorValue, processColor } from 'react-native';
import { Colors } from '@/app/core/theme/colors';

/** Relative luminance as the web's accessibility guidelines define it, from 0 (black) to 1 (white). */
function luminance(color: ColorValue): number {
  const argb = Number(processColor(color) ?? 0);
  const channel = (shift: number) => {
    const value = ((argb >>> shift) & 0xff) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * channel(16) + 0.7152 * channel(8) + 0.0722 * channel(0);
}

const contrast = (a: number, b: number) => (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);

const isWhite = (color: ColorValue) => luminance(color) > 0.99;

/** White or the dark text colour, whichever reads better on the background; the brand's on a white button. */
export function textColorOn(background: ColorValue): string {
  if (isWhite(background)) return Colors.primaryColor;
  const ground = luminance(background);
  return contrast(ground, luminance(Colors.black)) > contrast(ground, 1) ? Colors.black : Colors.whiteColor;
}
