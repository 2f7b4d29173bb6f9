import { cloneDeep, mapValues, omit, pick } from 'es-toolkit';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import { type Field, type FieldErrors, type FieldValues, get, useForm } from 'react-hook-form';
import type { FormDefinition } from '@/core/records/form';
import { showFocused } from '@/ui/focusOrder';
import { useChanges } from '../useChanges';
import { generateFormConfig } from '../validation/formConfig';
import { tidyResolver } from '../validation/tidyResolver';
import type { FormInputsProps, FormOperations } from './formField';
import { generateHookFormInputs } from './generateHookFormInputs';

export type FormVerdict =
  | { isValid: true; values: FieldValues }
  /** By the fields' paths, in the order of the form. */
  | { isValid: false; errors: FieldErrors };

export interface FormHandle {
  /** Checks every field, also with the backend, and shows what is wrong. */
  submit: () => Promise<FormVerdict>;
  /** What is entered so far, valid or not. */
  getValues: () => FieldValues;
  /** Whether that is something else than at first. */
  isChanged: () => boolean;
  setValue: (path: string, value: unknown) => void;
  /** Brings the field into view, ready to be filled in. */
  focus: (path: string) => void;
  /** Starts again from these values. */
  reset: (values: FieldValues) => void;
}

export interface GeneratedFormProps
  extends Omit<FormInputsProps, keyof FormOperations | 'formDefinition' | 'submitCount'> {
  ref?: Ref<FormHandle>;
  /** Taken when the form opens, like the values, so that nothing changes under the traveller's hands. */
  definition: FormDefinition | undefined;
  initialValues?: FieldValues;
  /** Told at first and at each change whether the form could be submitted. */
  onValidityChange?: (isValid: boolean) => void;
}

/** The values without those that the form keeps among them only for fields that the backend checks. */
const withoutBookkeeping = (values: FieldValues) => omit(values, ['isSubmitting', 'formError']);

type FieldTree = Partial<Field> | { [name: string]: FieldTree } | undefined;

/** A path may name a group, such as a passport: what is wrong there is one of its fields. */
function fieldAtFault(fields: FieldTree, errors: Record<string, unknown> = {}): Field | undefined {
  if (!fields || '_f' in fields) return fields as Field | undefined;
  const [wrong, inside] = Object.entries(fields).find(([name]) => errors[name]) ?? [];
  return wrong ? fieldAtFault(inside, errors[wrong] as typeof errors) : undefined;
}

/** A form after its definition, with its state and rules. */
export function GeneratedForm({
  ref,
  definition,
  initialValues,
  onValidityChange,
  ...inputs
}: GeneratedFormProps) {
  const [{ formDefinition, config, resolver }] = useState(() => {
    const config = generateFormConfig(definition, initialValues, {
      ...inputs.customProcessorData,
      ...pick(inputs, ['isPrimaryPax', 'departureDate']),
    });
    const resolver = tidyResolver(config.validationSchema, definition, inputs.isPrimaryPax);
    return { formDefinition: definition, config, resolver };
  });
  const form = useForm<FieldValues>({
    defaultValues: config.initialValues,
    resolver,
    // Whoever leaves a field learns what is wrong there, not only why the button stays pale.
    mode: 'onTouched',
    // Of several passengers' forms the last one would win; their screen leads to the first.
    shouldFocusError: inputs.isPrimaryPax === undefined,
  });

  // Reading it has the whole form checked at every change.
  const isValid = onValidityChange && form.formState.isValid;
  const tellValidity = useEffectEvent((valid: boolean) => onValidityChange?.(valid));
  useEffect(() => {
    if (isValid !== undefined) tellValidity(isValid);
  }, [isValid]);

  // A button that can't be pressed needs a reason that can be seen: what a form begins with is judged at once.
  const judgeGiven = useEffectEvent(
    () => onValidityChange && void form.trigger(Object.keys(initialValues ?? {})),
  );
  useEffect(() => judgeGiven(), []);

  async function submit(): Promise<FormVerdict> {
    let verdict: FormVerdict = { isValid: false, errors: {} };
    form.setValue('isSubmitting', true);
    await form.handleSubmit(
      (values) => {
        verdict = { isValid: true, values: withoutBookkeeping(values) };
      },
      (errors) => {
        // The errors are put into the order of the form: the rules report them in another one.
        verdict = { isValid: false, errors: pick(errors, Object.keys(config.initialValues)) };
      },
    )();
    form.setValue('isSubmitting', false);
    if (!verdict.isValid) showFocused();
    // Where the button waits for a valid form, nobody could ask again with another number.
    if (!onValidityChange) form.setValue('formError', verdict.isValid ? undefined : verdict.errors);
    return verdict;
  }

  /** At once: the library's own way waits a moment, and a fast typist's next letters go astray. */
  function setFocus(path: string) {
    const { _fields, _formState } = form.control;
    fieldAtFault(get(_fields, path), get(_formState.errors, path))?._f.ref.focus?.();
    showFocused();
  }

  const isChanged = useChanges(() => withoutBookkeeping(form.getValues()));
  useImperativeHandle(ref, () => ({
    submit,
    // A copy: the store freezes what it is given, and the library goes on writing in its own.
    getValues: () => cloneDeep(withoutBookkeeping(form.getValues())),
    isChanged,
    setValue: (path, value) => form.setValue(path, value, { shouldValidate: form.formState.isSubmitted }),
    focus: setFocus,
    // For undefined the library would show what the field held at first.
    reset: (values) => form.reset(mapValues(values, (value) => value ?? null)),
  }));

  const { control, getValues, setValue, formState } = form;
  return generateHookFormInputs({
    ...inputs,
    formDefinition,
    control,
    getValues,
    setValue,
    setFocus,
    submitCount: formState.submitCount,
  });
}
