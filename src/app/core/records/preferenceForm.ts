import type { CalendarRestrictions, FormFieldDefinition } from './form';

/** The kinds of inputs in the form of a preference profile. */
export type PreferenceInputType =
  | 'text'
  | 'email'
  | 'phone-pad'
  | 'number'
  | 'cityPairPicker'
  | 'timePicker'
  | 'seatZoneSelector'
  | 'ancillariesSelector'
  | 'checkbox'
  | 'title'
  | 'gender'
  | 'countryPicker'
  | 'provincePicker'
  | 'serviceRequestsPicker'
  | 'dob';

/** An input, or with `inputs` a group of further entries. Texts are translation keys. */
export interface PreferenceFormEntry {
  /** Without it the entry, and all in it, stays away. */
  enabled?: boolean;
  inputType?: PreferenceInputType | (string & {});
  required?: boolean;
  label?: string;
  placeHolder?: string;
  /** A heading above the entry; also the title of its sheet. */
  sectionLabel?: string;
  /** Rows from top to bottom; the entries of a row stand side by side. */
  inputs?: PreferenceFormInputsDefinition[];
  /** "/^[a-z]+$/i" */
  validationRegex?: string;
  minLength?: number;
  maxLength?: number;
  autoCapitalize?: FormFieldDefinition['autoCapitalize'];
  /** The remote parameter that lists the choices. */
  lookUpParameter?: string;
  /** Under which keys of its value a pair of airports is kept. */
  departureInputKey?: string;
  arrivalInputKey?: string;
  /** Path of the country whose provinces are offered. */
  countryInputKey?: string;
  calendarRestrictions?: CalendarRestrictions;
}

/** By the key under which each entry keeps its value, from top to bottom. */
export type PreferenceFormInputsDefinition = Record<string, PreferenceFormEntry>;
