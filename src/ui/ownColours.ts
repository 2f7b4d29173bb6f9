import { Platform, type ViewStyle } from 'react-native';

/**
 * For what is read by its colours: codes, and seats. Browsers that darken pages, or draw them in the few colours that
 * somebody can tell apart, leave it as it is.
 */
export const inOwnColours = (
  Platform.OS === 'web' ? { colorScheme: 'only light', forcedColorAdjust: 'none' } : {}
) as ViewStyle;
