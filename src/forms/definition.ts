import { InputType } from '@/core/constants/inputType';
import type { FormDefinition, FormFieldDefinition } from '@/core/records/form';
import { isFamilyNameFirst } from '@/core/text';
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

/** Who fills in their name from top to bottom, in the order of their papers, must find each part in its own field. */
function namesInOrder(rows: FormField[][]): FormField[][] {
  if (!isFamilyNameFirst()) return rows;
  const fields = rows.flat();
  const placeOf = (part: string) => fields.findIndex(({ name }) => textHints(name).autoComplete === part);
  const [given, family] = [fields[placeOf('given-name')], fields[placeOf('family-name')]];
  if (!given || !family || placeOf('family-name') < placeOf('given-name')) return rows;
  // Headings that name one field each would stay, above the other one.
  const between = fields.slice(placeOf('given-name'), placeOf('family-name'));
  if (between.some(({ field }) => field.inputType === InputType.Label)) return rows;
  return rows.map((row) => row.map((one) => (one === given ? family : one === family ? given : one)));
}

/** The fields that take part, row by row, as they are asked for. */
export const activeRows = (definition: FormDefinition = [], isPrimaryPax = false): FormField[][] =>
  namesInOrder(
    definition.map((row) =>
      Object.entries(row)
        .filter(([, field]) => isActive(field, isPrimaryPax))
        .map(([name, field]) => ({ name, field })),
    ),
  );
