/*
 * Builds the props of a typed input from its binding and the form, so that typing, focus and Enter
 * act on both. The caller has to attach the returned anchor to a view, since the tooltip is
 * measured from it.
 */
import { useRef } from 'react';
import type { View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { isPlain } from '../definition';
import type { BoundField, FieldProps } from './formField';

/** What fields to type in have in common: the way to the next one, and help while they are empty. */
export function useTyping({ name, field, form }: FieldProps, bound: BoundField) {
  const anchor = useRef<View>(null);
  const next = form.nextFieldKey(name);
  const text = String(bound.value ?? '');

  const typing = {
    ...bound.shared,
    ref: bound.ref,
    error: bound.error,
    defaultValue: text,
    onChangeText(typed: string) {
      // A change event that repeats the present text leaves the tooltip standing.
      if (typed !== text) form.hideToolTip(name);
      bound.write(typed);
    },
    onFocus: () => !text && form.showToolTip(name, field.toolTip, anchor),
    onBlur() {
      bound.onBlur();
      form.hideToolTip(name);
      if (field.triggerFollowAdultUpdate) form.getAdultList?.();
    },
    secureTextEntry: Boolean(field.secureTextEntry),
    non_ascii: isPlain({ name, field }),
    autoCapitalize: field.autoCapitalize,
    returnKeyType: next ? ('next' as const) : ('done' as const),
    // A next typed field wins over submitting. If only a picker follows, there is no next field
    // and this isn't the last one, so Enter does neither.
    onSubmitEditing() {
      if (next) form.setFocus(next);
      else if (form.isLastField(name)) form.onSubmit?.();
    },
    accessibilityHint: field.toolTip && translate(field.toolTip.text),
    textStyle: form.styles?.textStyle,
    stylePlaceholder: form.styles?.placeholderStyle,
  };
  return { anchor, typing };
}
