import type { Ref } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';

interface Props extends TextInputProps {
  ref?: Ref<TextInput>;
  // Browsers know more of a field than React Native's type.
  'aria-invalid'?: boolean;
  'aria-required'?: boolean;
  'aria-describedby'?: string;
}

/** A plain line to type in; the fields of forms are built on it. */
export function AppTextInput({ style, ...props }: Props) {
  return (
    <TextInput
      allowFontScaling={false}
      placeholderTextColor={Colors.gray}
      underlineColorAndroid="transparent"
      {...props}
      style={[styles.input, style]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    padding: 0,
    color: Colors.black,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textNormal,
    // A browser zooms into a smaller text when it gets the focus, and doesn't zoom back.
    ...Platform.select({
      web: { fontSize: Math.max(16, Dimensions.textNormal), outlineWidth: 0 } as TextStyle,
    }),
  },
});
