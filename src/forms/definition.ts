import { omitBy } from 'es-toolkit';
import type { FormFieldDefinition } from '@/app/core/records/form';

export interface FormField {
  /** The path of its value. */
  name: string;
  field: FormFieldDefinition;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Some fields are asked of the first passenger only. */
export const isActive = (field: FormFieldDefinition, isPrimaryPax = false) =>
  Boolean(field.enabled || (isPrimaryPax && field.enabledIfPrimaryPassenger));

export const isRequired = (field: FormFieldDefinition, isPrimaryPax = false) =>
  Boolean(field.required || (isPrimaryPax && field.requiredIfPrimaryPassenger));

const texts = new Set([
  'label',
  'placeholder',
  'validationRegex',
  'subContent',
  'errorMessage',
  'checkboxLabel',
]);

/** Without the settings that should be texts and aren't. */
const readable = (field: FormFieldDefinition): FormFieldDefinition =>
  omitBy(field, (value, setting) => texts.has(setting) && typeof value !== 'string');

/**
 * The fields that take part, row by row. Definitions also come from editors, unchecked: what isn't a row or
 * a field is left out, so that the rest of the form still works.
 */
export function activeRows(definition: unknown, isPrimaryPax = false): FormField[][] {
  if (!Array.isArray(definition)) return [];
  return definition.filter(isRecord).map((row) =>
    Object.entries(row)
      .filter((entry): entry is [string, FormFieldDefinition] => isRecord(entry[1]))
      .filter(([, field]) => isActive(field, isPrimaryPax))
      .map(([name, field]) => ({ name, field: readable(field) })),
  );
}
