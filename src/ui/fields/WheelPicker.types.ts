import type { StyleProp, ViewStyle } from 'react-native';

export interface Wheel {
  /** What is chosen with it, for screen readers. */
  label: string;
  options: readonly { label: string; value: number }[];
  selected: number;
}

export interface WheelPickerProps {
  /** Side by side. */
  wheels: readonly Wheel[];
  onTurn: (wheel: number, value: number) => void;
  style?: StyleProp<ViewStyle>;
}
