/*
 * Shows a text in a coloured box, with colours picked by `type` from the theme unless the caller
 * gives others. Whatever props aren't named in the parameter list are gathered in `measures` and
 * used as a style, last in the array, so they override the defaults. A new prop that isn't a style
 * therefore has to be taken out by name.
 */
import { type ColorValue, StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { AppText } from './text/AppText';

interface Props {
  text: string;
  type: keyof typeof Colors.inlineAlert;
  backgroundColor?: ColorValue;
  textColor?: ColorValue;
  fontSize?: number;
  fontFamily?: string;
  borderRadius?: number;
  paddingHorizontal?: number;
  paddingVertical?: number;
  marginHorizontal?: number;
  marginVertical?: number;
  fullWidth?: boolean;
}

/** A notice within the page. */
export function InlineAlert({
  text,
  type,
  backgroundColor,
  textColor,
  fontFamily,
  fullWidth = true,
  ...measures
}: Props) {
  // A `type` without an entry yields undefined, which the `?.` below tolerates.
  const colors = Colors.inlineAlert[type];
  return (
    <AppText
      accessibilityRole="alert"
      style={[
        styles.alert,
        {
          backgroundColor: backgroundColor || colors?.backgroundColor,
          color: textColor || colors?.color,
          fontFamily: fontFamily || Fonts.KoHo_Regular,
          alignSelf: fullWidth ? 'stretch' : 'auto',
        },
        measures,
      ]}
    >
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  alert: {
    overflow: 'hidden',
    marginHorizontal: Dimensions.paddingDefault,
    marginVertical: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: percentOfWidth(2),
    fontSize: Dimensions.textNormal,
  },
});
