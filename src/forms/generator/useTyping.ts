import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { trimUnicode } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { BoundField, FieldProps } from './formField';

/** What fields to type in have in common: the way to the next one, and help while they are empty. */
export function useTyping({ name, field, form }: FieldProps, bound: BoundField) {
  const anchor = useRef<View>(null);
  const next = form.nextFieldKey(name);
  const text = String(bound.value ?? '');
  // A password that changed unseen would lock its owner out.
  const isPlain = !field.unicodeCharactersAllowed && !field.secureTextEntry;
  // The box keeps its accents until it is left, which a tap on a phone's button doesn't do. The form has none.
  const [written, setWritten] = useState(text);

  const typing = {
    ...bound.shared,
    ref: bound.ref,
    error: bound.error,
    defaultValue: isPlain && trimUnicode(written) === text ? written : text,
    onChangeText(typed: string) {
      if (typed !== text) form.hideToolTip(name);
      setWritten(typed);
      bound.write(isPlain ? trimUnicode(typed) : typed);
    },
    onFocus: () => !text && form.showToolTip(name, field.toolTip, anchor),
    onBlur() {
      bound.onBlur();
      form.hideToolTip(name);
      if (field.triggerFollowAdultUpdate) form.getAdultList?.();
    },
    secureTextEntry: Boolean(field.secureTextEntry),
    non_ascii: isPlain,
    autoCapitalize: field.autoCapitalize,
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: () => (next ? form.setFocus(next) : form.onSubmit?.()),
    accessibilityHint: field.toolTip && translate(field.toolTip.text),
    textStyle: form.styles?.textStyle,
    stylePlaceholder: form.styles?.placeholderStyle,
  };
  return { anchor, typing };
}
