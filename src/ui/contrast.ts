import { type ColorValue, processColor } from 'react-native';
import { Colors } from '@/core/theme/colors';

/** A colour as a number; nothing for a text that names no colour, or one that hardly shows. */
export function colorValue(color: string): number | undefined {
  const argb = processColor(color);
  return typeof argb === 'number' && argb >>> 24 > 0x7f ? argb : undefined;
}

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

const darkOrLightOn = (ground: number) =>
  contrast(ground, luminance(Colors.black)) > contrast(ground, 1) ? Colors.black : Colors.whiteColor;

/** White or the dark text colour, whichever reads better on the background; the brand's on a white button. */
export function textColorOn(background: ColorValue): string {
  return isWhite(background) ? Colors.primaryColor : darkOrLightOn(luminance(background));
}

/** The contrast that everybody needs to read small text. */
export const READABLE = 4.5;
/** Below this a text can't be told from its ground. */
export const TELLABLE = 2;

/** The wished colour, unless its contrast is too low there. */
export function legibleOn(ground: string, wished: string, least: number): string {
  const behind = luminance(ground);
  if (contrast(behind, luminance(wished)) >= least) return wished;
  return darkOrLightOn(behind);
}
