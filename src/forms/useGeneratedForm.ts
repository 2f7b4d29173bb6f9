import { yupResolver } from '@hookform/resolvers/yup';
import { useState } from 'react';
import { type FieldValues, useForm } from 'react-hook-form';
import type { FormDefinition } from '@/app/core/records/form';
import type { FormConditions } from './validation/advancedValidation';
import { generateFormConfig } from './validation/formConfig';

/**
 * The state of a form with the rules of its definition. Both are taken when the screen opens and stay, so
 * that nothing changes under the traveller's hands.
 */
export function useGeneratedForm(
  definition: FormDefinition | undefined,
  initialValues?: FieldValues,
  conditions?: FormConditions,
) {
  const [{ formDefinition, config }] = useState(() => ({
    formDefinition: definition,
    config: generateFormConfig(definition, initialValues, conditions),
  }));
  const form = useForm<FieldValues>({
    defaultValues: config.initialValues,
    // The values stay as they were entered; the rules only judge them.
    resolver: yupResolver(config.validationSchema, undefined, { raw: true }),
  });
  return { ...form, formDefinition };
}
