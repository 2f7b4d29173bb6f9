import { View } from 'react-native';
import { InputType } from '@/core/constants/inputType';
import { InputCustom } from '@/ui/fields/InputCustom';
import { textRules } from '../validation/advancedValidation';
import { inFrame } from './FieldFrame';
import { textHints } from './textHints';
import { useTyping } from './useTyping';

export const TextField = inFrame((props) => {
  const { name, field, form, bound } = props;
  const { anchor, typing } = useTyping(props, bound);
  const hints = textHints(name);
  const { required, regex, customDataKey } = textRules(field, {
    ...form.customProcessorData,
    isPrimaryPax: form.isPrimaryPax,
  });

  return (
    <View ref={anchor} collapsable={false}>
      <InputCustom
        key={customDataKey || name}
        {...typing}
        required={required}
        // The airline's answer counts; an account's own number may look otherwise than one that is typed.
        regex={field.inputType === InputType.TextValidationApi ? undefined : regex || undefined}
        emptyAble={!required || form.submitCount === 0}
        positionLabel={field.labelPosition || 'top'}
        autoCorrect={false}
        spellCheck={false}
        keyboardType={field.keyboardType ?? hints.keyboardType}
        // A browser would write the first passenger's data into the forms of all others.
        autoComplete={form.isPrimaryPax === false ? 'off' : hints.autoComplete}
        style={bound.inputStyle}
      />
    </View>
  );
});
