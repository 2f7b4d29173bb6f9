import { useRef } from 'react';
import { View } from 'react-native';
import { translate } from '@/app/core/translation';
import { InputCustom } from '@/ui/InputCustom';
import { textRules } from '../validation/advancedValidation';
import { FieldFrame } from './FieldFrame';
import { type FieldProps, useFormField } from './formField';
import { returnKey } from './returnKey';
import { textHints } from './textHints';

export function TextField(props: FieldProps) {
  const { name, field, form } = props;
  const bound = useFormField(props);
  const anchor = useRef<View>(null);
  const { required, regex, customDataKey } = textRules(field, {
    ...form.customProcessorData,
    isPrimaryPax: form.isPrimaryPax,
  });
  const { autoComplete, keyboardType } = textHints(name);
  const text = String(bound.value ?? '');

  return (
    <FieldFrame {...props} bound={bound}>
      <View ref={anchor} collapsable={false}>
        <InputCustom
          key={customDataKey || name}
          {...bound.shared}
          {...returnKey(props)}
          ref={bound.ref}
          defaultValue={text}
          onChangeText={(typed) => {
            if (typed !== text) form.hideToolTip(name);
            bound.write(typed);
          }}
          onFocus={() => !text && form.showToolTip(name, field.toolTip, anchor)}
          onBlur={() => {
            form.hideToolTip(name);
            if (field.triggerFollowAdultUpdate) form.getAdultList?.();
          }}
          required={required}
          regex={regex || undefined}
          emptyAble={!required || form.submitCount === 0}
          error={bound.error}
          positionLabel={field.labelPosition || 'top'}
          secureTextEntry={Boolean(field.secureTextEntry)}
          non_ascii={!field.unicodeCharactersAllowed}
          autoCapitalize={field.autoCapitalize}
          autoCorrect={false}
          spellCheck={false}
          keyboardType={keyboardType}
          // A browser would write the first passenger's data into the forms of all others.
          autoComplete={form.isPrimaryPax === false ? 'off' : autoComplete}
          accessibilityHint={field.toolTip && translate(field.toolTip.text)}
          style={bound.inputStyle}
          textStyle={form.styles?.textStyle}
          stylePlaceholder={form.styles?.placeholderStyle}
        />
      </View>
    </FieldFrame>
  );
}
