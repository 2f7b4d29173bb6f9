import type { StyleProp, ViewStyle } from 'react-native';

export interface IconGradientProps {
  name: string;
  size?: number;
  backgroundColors?: readonly string[];
  angle?: number;
  /** Of the box around the glyph; gives it its width and height. */
  style?: StyleProp<ViewStyle>;
}

export const DEFAULT_COLORS = ['#459B02', '#AAFA6B'];
