/*
 * Draws a phone number input together with its dial code, which is a separate value of the same
 * form. The code is watched, so a change made elsewhere, such as by CountryField, reaches the
 * input as its new default; a code chosen here is written back with setValue.
 */
import { useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { PhoneInput } from '@/ui/fields/PhoneInput';
import { inFrame } from './FieldFrame';
import { useTyping } from './useTyping';

/** The longest numbers without their dial code are Indonesian ones. */
const MAX_DIGITS = 12;

export const PhoneField = inFrame((props) => {
  const { field, form, bound } = props;
  const { anchor, typing } = useTyping(props, bound);
  // Without a dialCodeDataKey the path is empty, and onChangeCountryCode then writes nothing.
  const countryPath = field.dialCodeDataKey ?? '';
  const country: unknown = useWatch({ control: form.control, name: countryPath });

  return (
    <View ref={anchor} collapsable={false}>
      <PhoneInput
        {...typing}
        required={bound.required}
        starNotShow={!!field.label}
        defaultCountryCode={typeof country === 'string' ? country : undefined}
        onChangeCountryCode={(code) => countryPath && form.setValue(countryPath, code)}
        validateOnChange={false}
        maxLength={MAX_DIGITS}
        autoComplete={form.isPrimaryPax === false ? 'off' : 'tel'}
        styleContainer={bound.inputStyle}
      />
    </View>
  );
});
