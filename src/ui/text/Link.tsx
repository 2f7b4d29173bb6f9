import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Fonts } from '@/core/theme/fonts';
import { textOfWidth } from '@/core/theme/screen';
import { PressableArea } from '../buttons/PressableArea';
import { AppText } from './AppText';

interface Props<Context> {
  text: string;
  /** For a screen reader, where the text alone doesn't tell enough. */
  label?: string;
  onPress?: (dataContext: Context) => void;
  /** Handed back with each press. */
  dataContext?: Context;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A text that can be pressed. */
export function Link<Context = undefined>({
  text,
  label,
  onPress,
  dataContext,
  disabled,
  style,
  textStyle,
}: Props<Context>) {
  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={() => onPress?.(dataContext as Context)}
      style={style}
    >
      <AppText style={[styles.text, textStyle]}>{text}</AppText>
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  // As light a blue as a small text can be on white and still be read by everybody.
  text: { color: '#0C72CC', fontFamily: Fonts.KoHo_Bold, fontSize: textOfWidth(3.4) },
});
