import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfWidth } from '@/app/core/theme/screen';
import { PressableArea } from '../buttons/PressableArea';
import { AppText } from './AppText';

interface Props<Context> {
  text: string;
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
  onPress,
  dataContext,
  disabled,
  style,
  textStyle,
}: Props<Context>) {
  return (
    <PressableArea
      accessibilityRole="link"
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
  text: { color: '#0C72CC', fontFamily: Fonts.KoHo_Bold, fontSize: percentOfWidth(3.4) },
});
