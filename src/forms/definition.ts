import type { FormDefinition, FormFieldDefinition } from '@/core/records/form';
import { textHints } from './generator/textHints';

export interface FormField {
  /** The path of its value. */
  name: string;
  field: FormFieldDefinition;
}

/** Some fields are asked of the first passenger only. */
const isActive = (field: FormFieldDefinition, isPrimaryPax = false) =>
  Boolean(field.enabled || (isPrimaryPax && field.enabledIfPrimaryPassenger));

export const isRequired = (field: FormFieldDefinition, isPrimaryPax = false) =>
  Boolean(field.required || (isPrimaryPax && field.requiredIfPrimaryPassenger));

/** Whether a field's text loses its accents. Passwords and addresses keep them: without them they would be others. */
export const isPlain = ({ name, field }: FormField) =>
  !field.unicodeCharactersAllowed &&
  !field.secureTextEntry &&
  (field.keyboardType ?? textHints(name).keyboardType) !== 'email-address';

/** The fields that take part, row by row. */
export const activeRows = (definition: FormDefinition = [], isPrimaryPax = false): FormField[][] =>
  definition.map((row) =>
    Object.entries(row)
      .filter(([, field]) => isActive(field, isPrimaryPax))
      .map(([name, field]) => ({ name, field })),
  );
