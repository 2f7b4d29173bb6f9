import { cloneDeep } from 'es-toolkit';
import type { FieldValues } from 'react-hook-form';
import { InputType } from '@/core/constants/inputType';
import { setAt, valueAt } from '@/core/paths';
import { withoutStrayBlanks } from '@/core/patterns';
import type { FormDefinition, FormFieldDefinition } from '@/core/records/form';
import { trimUnicode, withPlainDigits } from '@/core/text';
import { findPhoneCountry, homeCountry, joinPhone, readPhone, splitPhone } from '@/ui/fields/phoneNumbers';
import { activeRows, type FormField, isPlain } from '../definition';

const typed: readonly FormFieldDefinition['inputType'][] = [
  InputType.Text,
  InputType.TextValidationApi,
  'number',
];

/** All fields of a form, also those within groups. */
export const listFields = (definition: FormDefinition | undefined, isPrimaryPax?: boolean): FormField[] =>
  activeRows(definition, isPrimaryPax)
    .flat()
    .flatMap((entry) => [entry, ...(entry.field.inputs ? listFields(entry.field.inputs) : [])]);

/** A phone number with the dial code that its field shows: a number in an account may have none. */
function wholePhone(phone: string, country: unknown): string {
  const expected = (typeof country === 'string' && findPhoneCountry(country)) || homeCountry;
  const shown = splitPhone(phone.trim(), expected);
  return joinPhone(shown.country, readPhone(shown.number, shown.country));
}

function tidyValue(value: unknown, entry: FormField, values: FieldValues): unknown {
  const { field } = entry;
  const { inputType, documentType, dialCodeDataKey = '' } = field;
  if (inputType === InputType.TravelDocuments && Array.isArray(value)) {
    return value.map((document) =>
      tidyValues(listFields(documentType?.[document?.travelDocumentType?.value ?? '']), document),
    );
  }
  if (typeof value !== 'string' || field.secureTextEntry) return value;
  const text = withPlainDigits(value);
  if (inputType === InputType.Phone) return wholePhone(text, valueAt(values, dialCodeDataKey));
  if (!typed.includes(inputType)) return value;
  return withoutStrayBlanks(isPlain(entry) ? trimUnicode(text) : text, field.validationRegex);
}

/** What has been typed as it is meant: in plain letters where the airline wants these, and without stray blanks. */
export function tidyValues(fields: readonly FormField[], values: FieldValues): FieldValues {
  const tidy = cloneDeep(values);
  for (const entry of fields) {
    const value: unknown = valueAt(values, entry.name);
    if (value) setAt(tidy, entry.name, tidyValue(value, entry, values));
  }
  return tidy;
}
