/*
 * Turns a preference definition into a drawn form and hands its screen the element along with the
 * means to read, change and submit it. The definition passes through formSections twice, once for
 * the resolver and once for the drawing, so the rows that are checked are the rows that are shown.
 * Fields, resolver and screen share the one form state that useForm keeps.
 */
import { useEffect, useMemo } from 'react';
import { type FieldValues, useForm } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import type { ObjectSchema } from 'yup';
import type { PreferenceFormInputsDefinition } from '@/core/records/preferenceForm';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useAppDispatch } from '@/state/hooks';
import { getServiceRequests } from '@/state/service/actions';
import { Card } from '@/ui/Card';
import { Heading } from '@/ui/text/Heading';
import { generateHookFormInputs } from '../generator/generateHookFormInputs';
import { useChanges } from '../useChanges';
import { tidyResolver } from '../validation/tidyResolver';
import { formSections } from './formSections';
import { preferenceFieldOf } from './preferenceFields';

interface Options {
  formInputDefinition: PreferenceFormInputsDefinition | undefined;
  validationSchema: ObjectSchema<object>;
  /** The form's values, nested as the definition is. */
  defaultValue: FieldValues;
}

/** The form of a preference profile, drawn after its definition, with what its screen needs to save it. */
export function useGenerateFormInputs({ formInputDefinition, validationSchema, defaultValue }: Options) {
  const dispatch = useAppDispatch();
  // Validation has no use for sections, so their rows become one list. Memoised, as a render would
  // otherwise build a new resolver.
  const resolver = useMemo(() => {
    const rows = formSections(formInputDefinition).flatMap((section) => section.rows);
    return tidyResolver(validationSchema, rows);
  }, [formInputDefinition, validationSchema]);
  // The default values count when the form is created; a later defaultValue doesn't replace what
  // has been entered.
  const { control, getValues, setValue, setFocus, handleSubmit, formState } = useForm<FieldValues>({
    defaultValues: defaultValue,
    resolver,
  });
  // Reading the count here subscribes to it, so a submit draws the fields again with the new
  // number.
  const { submitCount } = formState;
  const isChanged = useChanges(getValues);
  const sections = useMemo(() => formSections(formInputDefinition), [formInputDefinition]);

  useEffect(() => {
    dispatch(getServiceRequests());
  }, [dispatch]);

  const form = (
    <View style={styles.form}>
      {sections.map(({ heading, rows }) => (
        <View key={Object.keys(rows[0] ?? {})[0]} style={styles.section}>
          {!!heading && <Heading>{translate(heading)}</Heading>}
          <Card style={styles.card}>
            {generateHookFormInputs({
              ...{ control, getValues, setValue, setFocus, submitCount },
              formDefinition: rows,
              inputOf: preferenceFieldOf,
            })}
          </Card>
        </View>
      ))}
    </View>
  );

  // The last three are getters because formState subscribes on reading: plain properties would
  // read, and so subscribe to, all three at each render.
  return {
    form,
    handleSubmit,
    isChanged,
    setValue,
    getValues,
    // Whoever reads one of these has the form drawn again whenever it changes.
    get errors() {
      return formState.errors;
    },
    get isValid() {
      return formState.isValid;
    },
    get isSubmitting() {
      return formState.isSubmitting;
    },
  };
}

const styles = StyleSheet.create({
  form: { gap: Dimensions.paddingMedium },
  section: { gap: Dimensions.paddingDefault },
  card: { padding: Dimensions.paddingDefault },
});
