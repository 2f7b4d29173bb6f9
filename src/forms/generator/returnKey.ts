import type { FieldProps } from './formField';

/** Enter leads to the next text field; in the last one it submits, where the screen wants that. */
export function returnKey({ name, form }: Pick<FieldProps, 'name' | 'form'>) {
  const next = form.nextFieldKey(name);
  return {
    returnKeyType: next ? ('next' as const) : ('done' as const),
    onSubmitEditing: () => (next ? form.setFocus(next) : form.onSubmit?.()),
  };
}
