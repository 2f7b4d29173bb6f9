import { Platform, type ViewStyle } from 'react-native';

/**
 * The style of things that are read by their colours: codes, and seats. Browsers that darken pages, or draw them in the few colours
 * that somebody can tell apart, leave them as they are.
 */
export const inOwnColours = (
  Platform.OS === 'web' ? { colorScheme: 'only light', forcedColorAdjust: 'none' } : {}
) as ViewStyle;
