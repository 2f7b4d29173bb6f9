import { useWatch } from 'react-hook-form';
import { PhoneInput } from '@/ui/PhoneInput';
import { FieldFrame } from './FieldFrame';
import { type FieldProps, useFormField } from './formField';
import { returnKey } from './returnKey';

/** Longer than any number without its dial code. */
const MAX_DIGITS = 11;

export function PhoneField(props: FieldProps) {
  const { field, form } = props;
  const bound = useFormField(props);
  const countryPath = field.dialCodeDataKey ?? '';
  const country: unknown = useWatch({ control: form.control, name: countryPath });

  return (
    <FieldFrame {...props} bound={bound}>
      <PhoneInput
        {...bound.shared}
        {...returnKey(props)}
        ref={bound.ref}
        defaultValue={String(bound.value ?? '')}
        defaultCountryCode={typeof country === 'string' ? country : undefined}
        onChangeText={bound.write}
        onChangeCountryCode={(code) => countryPath && form.setValue(countryPath, code)}
        onBlur={bound.onBlur}
        validateOnChange={false}
        error={bound.error}
        maxLength={MAX_DIGITS}
        autoComplete={form.isPrimaryPax === false ? 'off' : 'tel'}
        styleContainer={bound.inputStyle}
        textStyle={form.styles?.textStyle}
        stylePlaceholder={form.styles?.placeholderStyle}
      />
    </FieldFrame>
  );
}
