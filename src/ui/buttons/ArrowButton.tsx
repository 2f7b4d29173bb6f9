/*
 * Draws a chevron button for one direction; `side` picks both the glyph and the spoken label. It
 * keeps no position of its own, so the caller moves on in `onPress` and sets `disabled` at either
 * end.
 */
import { type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { ButtonIcon } from './ButtonIcon';

interface Props {
  side: 'left' | 'right';
  size: number;
  color?: ColorValue;
  disabled?: boolean;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
}

/** Leads to what comes before or after, also for whoever can't swipe. */
export const ArrowButton = ({ side, size, color = Colors.primaryColor, disabled, onPress, style }: Props) => (
  <ButtonIcon
    accessibilityLabel={translate(side === 'left' ? 'label_previous' : 'label_next')}
    icon={{ name: `cheveron-${side}`, size, color }}
    disabled={disabled}
    repeats
    onPress={onPress}
    style={[style, disabled && styles.disabled]}
  />
);

/**
 * Stands after the caller's style in the list, so this opacity wins while the button is disabled.
 */
const styles = StyleSheet.create({ disabled: { opacity: 0.25 } });
