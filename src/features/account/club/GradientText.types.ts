import type { StyleProp, TextStyle } from 'react-native';

export interface GradientTextProps {
  gradient: { colors?: readonly string[] };
  style?: StyleProp<TextStyle>;
  children: string;
}

/** Where the first colour ends and the last one begins. */
export const GRADIENT_ENDS = [0.2, 0.9] as const;

/** The colours at both ends of a gradient: a single colour fills the text alone. */
export const endsOf = ({ colors }: GradientTextProps['gradient']): [string, string] => {
  const [first = 'white', last = first] = colors ?? [];
  return [first, last];
};
