/*
 * Draws a titled text field whose underline, icon and accessibility state mark invalid input. The
 * remaining props go on to AppTextInput, so the value and its changes stay with the caller.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import { AppTextInput } from '@/ui/fields/AppTextInput';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props extends ComponentProps<typeof AppTextInput> {
  /** Translation keys. */
  title: string;
  placeholder: string;
  /**
   * Decided by the caller; nothing is checked here.
   */
  isInvalid?: boolean;
}

export function VoucherInputRow({ title, placeholder, isInvalid = false, ...input }: Props) {
  // The caller's props are spread first, so the ones written after them win: a style or
  // autoCorrect passed in has no effect.
  return (
    <View>
      <AppText style={styles.title}>{translate(title)}</AppText>
      <View style={[styles.line, isInvalid && styles.invalid]}>
        <AppTextInput
          {...input}
          accessibilityLabel={translate(title)}
          aria-invalid={isInvalid}
          placeholder={translate(placeholder)}
          autoCorrect={false}
          autoComplete="off"
          style={styles.input}
        />
        {isInvalid && (
          <Icon name="exclamation-solid" size={Dimensions.iconSmall} color={Colors.secondaryColor} />
        )}
      </View>
    </View>
  );
}

/**
 * invalid changes just the colour of the line, so the field doesn't move when an error appears.
 */
const styles = StyleSheet.create({
  title: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textSmall },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
  },
  invalid: { borderBottomColor: Colors.dangerous },
  input: { flex: 1, minHeight: 40 },
});
