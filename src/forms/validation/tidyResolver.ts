import { yupResolver } from '@hookform/resolvers/yup';
import type { FieldValues, Resolver } from 'react-hook-form';
import type { ObjectSchema } from 'yup';
import type { FormDefinition } from '@/core/records/form';
import { listFields, tidyValues } from './tidyValues';

/** Checks what has been typed as it is meant, and hands it on like this. The boxes stay as they were written. */
export function tidyResolver(
  schema: ObjectSchema<object>,
  definition: FormDefinition | undefined,
  isPrimaryPax?: boolean,
): Resolver<FieldValues> {
  const fields = listFields(definition, isPrimaryPax);
  // The rules only judge the values; whatever else they would make of them is left out.
  const check = yupResolver(schema, undefined, { raw: true }) as Resolver<FieldValues>;
  return (values, ...context) => check(tidyValues(fields, values), ...context);
}
