/*
 * Draws the checked or unchecked icon in a square box of the given size, without any state of its
 * own.
 */
import { type ColorValue, StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { Icon } from '../pictures/Icon';

export interface CheckMarkStyle {
  color?: ColorValue;
  activeColor?: ColorValue;
}

interface Props {
  isChecked?: boolean;
  size?: number;
  checkMarkStyle?: CheckMarkStyle;
}

/** The box of a check box. */
export function CheckSquare({ isChecked, size = percentOfWidth(6), checkMarkStyle }: Props) {
  // Each color falls back by itself, so an owner may give just one.
  const { color = Colors.whiteColor, activeColor = Colors.primaryColor } = checkMarkStyle ?? {};
  return (
    <Icon
      name={isChecked ? 'checkbox-checked' : 'checkbox-unchecked'}
      size={(size * 2) / 3}
      color={isChecked ? activeColor : color}
      style={[styles.box, { width: size, height: size }]}
    />
  );
}

/**
 * Keeps the box at its full width when a long label needs the room.
 */
const styles = StyleSheet.create({ box: { flexShrink: 0 } });
