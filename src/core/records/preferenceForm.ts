import { anyFlag, anyNumber, anyText, listOf, mapOf, oneOf, partial, type Read, type Shape } from '../shapes';
import { calendarRestrictions } from './form';

const groups: Shape<PreferenceFormInputsDefinition[]> = (received) => listOf(preferenceForm)(received);

const entry = partial({
  /** Without it the entry, and all in it, stays away. */
  enabled: anyFlag,
  inputType: anyText,
  required: anyFlag,
  /** A translation key, like the other texts. */
  label: anyText,
  placeHolder: anyText,
  /** A heading above the entry; also the title of its sheet. */
  sectionLabel: anyText,
  /** With these the entry is a group: rows from top to bottom; the entries of a row stand side by side. */
  inputs: groups,
  /** "/^[a-z]+$/i" */
  validationRegex: anyText,
  minLength: anyNumber,
  maxLength: anyNumber,
  autoCapitalize: oneOf('none', 'sentences', 'words', 'characters'),
  /** The remote parameter that lists the choices. */
  lookUpParameter: anyText,
  /** The keys under which the value of a pair of airports keeps each of them. */
  departureInputKey: anyText,
  arrivalInputKey: anyText,
  /** Path of the country whose provinces are offered. */
  countryInputKey: anyText,
  calendarRestrictions,
});
export interface PreferenceFormEntry extends Read<typeof entry> {}

/** The form of a preference profile, by the key under which each entry keeps its value, from top to bottom. */
export type PreferenceFormInputsDefinition = Record<string, PreferenceFormEntry>;

export const preferenceForm: Shape<PreferenceFormInputsDefinition> = mapOf(entry);
