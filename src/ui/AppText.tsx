import { StyleSheet, Text, type TextProps } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';

/**
 * Every text of the app. A run inside another text takes React Native's own `Text`, so that it keeps the
 * colour and size around it.
 */
export function AppText({ style, ...props }: TextProps) {
  // The fixed heights of buttons, headers and cards would cut a larger text off.
  return <Text allowFontScaling={false} {...props} style={[styles.text, style]} />;
}

const styles = StyleSheet.create({
  text: { color: Colors.black, fontFamily: Fonts.KoHo_Regular, fontSize: Dimensions.textNormal },
});
