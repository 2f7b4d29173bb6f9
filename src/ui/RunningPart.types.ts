import type { StyleProp, ViewStyle } from 'react-native';

export interface RunningPartProps {
  /** Points to the right of its place. */
  from: number;
  to: number;
  /** Of one run, in milliseconds. */
  duration: number;
  style?: StyleProp<ViewStyle>;
}
