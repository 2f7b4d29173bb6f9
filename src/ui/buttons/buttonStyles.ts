/*
 * Holds the look that the buttons share, and finds the colour that a caller's container style asks
 * for. Callers put their own default after `fillOf` with `??`.
 */
import { clamp } from 'es-toolkit';
import { type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';

/**
 * A share of 34.2 becomes 44, and one of 80 becomes 70.
 */
const BUTTON_HEIGHT = clamp(percentOfHeight(5.7), 44, 70);

/** A button is filled with the background of its container's style; in a list only the last one counts. */
export function fillOf(container: StyleProp<ViewStyle>): ColorValue | undefined {
  // A list inside the list is merged as a whole: `[a, [b, c]]` gives the colour of `b` and `c`
  // together, never that of `a`.
  const last = Array.isArray(container) ? container.at(-1) : container;
  return StyleSheet.flatten(last as StyleProp<ViewStyle>)?.backgroundColor || undefined;
}

export const buttonStyles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    minHeight: BUTTON_HEIGHT,
    paddingHorizontal: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
    ...elevationShadowStyle(5),
  },
  title: {
    flexShrink: 1,
    textAlign: 'center',
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textMedium,
  },
  besideGlyph: { marginStart: percentOfWidth(1), fontSize: textOfWidth(3.5) },
  disabled: { opacity: 0.5 },
});
