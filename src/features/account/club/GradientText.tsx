import type { TextStyle } from 'react-native';
import { AppText } from '@/ui/text/AppText';
import { endsOf, GRADIENT_ENDS, type GradientTextProps } from './GradientText.types';

/** A text painted with a gradient from left to right, legible on a picture by its shadow. */
export function GradientText({ gradient, style, children }: GradientTextProps) {
  const stops = endsOf(gradient).map((color, end) => `${color} ${(GRADIENT_ENDS[end] ?? 1) * 100}%`);
  const paint = {
    color: 'transparent',
    backgroundImage: `linear-gradient(90deg, ${stops.join(', ')})`,
    backgroundClip: 'text',
    // The letters themselves are see-through, so a shadow of the text would lie on top of them.
    filter: 'drop-shadow(0 1px 2px #000000b3)',
  } as TextStyle;
  return <AppText style={[style, paint]}>{children}</AppText>;
}
