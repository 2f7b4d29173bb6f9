import { yupResolver } from '@hookform/resolvers/yup';
import { cloneDeep } from 'es-toolkit';
import { type FieldValues, get, type Resolver, set } from 'react-hook-form';
import type { ObjectSchema } from 'yup';
import { InputType } from '@/app/core/constants/inputType';
import { withoutStrayBlanks } from '@/app/core/patterns';
import type { FormDefinition, FormFieldDefinition } from '@/app/core/records/form';
import { findPhoneCountry, homeCountry, joinPhone, readPhone, splitPhone } from '@/ui/fields/phoneNumbers';
import { activeRows, type FormField } from '../definition';

const typed: readonly FormFieldDefinition['inputType'][] = [
  InputType.Text,
  InputType.TextValidationApi,
  'number',
];

const listFields = (definition: FormDefinition | undefined, isPrimaryPax?: boolean): FormField[] =>
  activeRows(definition, isPrimaryPax)
    .flat()
    .flatMap((entry) => [entry, ...(entry.field.inputs ? listFields(entry.field.inputs) : [])]);

/** With the dial code that the field shows: an account's own number may have none. */
function wholePhone(phone: string, country: unknown): string {
  const expected = (typeof country === 'string' && findPhoneCountry(country)) || homeCountry;
  const shown = splitPhone(phone.trim(), expected);
  return joinPhone(shown.country, readPhone(shown.number, shown.country));
}

function tidyValue(value: unknown, field: FormFieldDefinition, values: FieldValues): unknown {
  const { inputType, documentType, dialCodeDataKey = '' } = field;
  if (inputType === InputType.TravelDocuments && Array.isArray(value)) {
    return value.map((document) =>
      tidyValues(listFields(documentType?.[document?.travelDocumentType?.value ?? '']), document),
    );
  }
  if (typeof value !== 'string' || field.secureTextEntry) return value;
  if (inputType === InputType.Phone) return wholePhone(value, get(values, dialCodeDataKey));
  return typed.includes(inputType) ? withoutStrayBlanks(value, field.validationRegex) : value;
}

function tidyValues(fields: readonly FormField[], values: FieldValues): FieldValues {
  const tidy = cloneDeep(values);
  for (const { name, field } of fields) {
    const value: unknown = get(values, name);
    if (value) set(tidy, name, tidyValue(value, field, values));
  }
  return tidy;
}

/**
 * Checks what has been typed as it is meant, without stray blanks, and hands it on like this. The boxes stay as they
 * were written.
 */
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
