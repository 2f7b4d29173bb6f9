import type { Ref } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { withPlainDigits } from '@/core/text';
import { Colors } from '@/core/theme/colors';
import { stayInField } from '../focusOrder';
import { fieldStyles } from './fieldStyles';

interface Props extends TextInputProps {
  ref?: Ref<TextInput>;
  /** A password stays sign by sign as it is typed, also while it shows. */
  isPassword?: boolean;
  // Browsers know more of a field than React Native's type.
  'aria-invalid'?: boolean;
  'aria-required'?: boolean;
  'aria-describedby'?: string;
}

/** A plain line to type in; the fields of forms are built on it. It takes the digits of every keyboard. */
export function AppTextInput({ style, isPassword, onChangeText, onSubmitEditing, ...props }: Props) {
  return (
    <TextInput
      allowFontScaling={false}
      placeholderTextColor={Colors.gray}
      underlineColorAndroid="transparent"
      {...props}
      onChangeText={(typed) => onChangeText?.(isPassword ? typed : withPlainDigits(typed))}
      onSubmitEditing={(event) => {
        onSubmitEditing?.(event);
        stayInField(event.target);
      }}
      style={[styles.input, style]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    ...fieldStyles.value,
    padding: 0,
    // The cursor shows where one is; a browser would draw a frame of its own besides.
    ...Platform.select({ web: { outlineStyle: 'none' } as object }),
  },
});
