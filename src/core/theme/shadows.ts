import { StyleSheet, type ViewStyle } from 'react-native';
import { Colors } from './colors';
import { ThemeVariants } from './variants';

/** A shadow whatever the theme variant says, for what must stand out from the page below it. */
export const forceElevationShadowStyle = (elevation: number) => ({
  elevation,
  shadowColor: 'black',
  shadowOffset: { width: 0, height: 0.5 * elevation },
  shadowOpacity: 0.3,
  shadowRadius: 0.8 * elevation,
});

/** A shadow, or in a theme without shadows a hairline border (nothing with `noFallback`). */
export function elevationShadowStyle(elevation: number, noFallback = false): ViewStyle {
  if (ThemeVariants.general.componentShadow !== false) return forceElevationShadowStyle(elevation);
  return noFallback ? {} : { borderWidth: StyleSheet.hairlineWidth, borderColor: Colors.gray };
}
