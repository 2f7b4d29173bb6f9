import { InputType } from '@/core/constants/inputType';
import type { CalendarRestrictions, FormFieldDefinition } from '@/core/records/form';

/** Patterns of fields. They are texts, since an editor's definition, which can replace these forms, can only hold texts. */
export const patterns = {
  name: String(/^[a-zA-Z ,.'-]+$/i),
  /** A name with a letter at least: nobody is booked with a dash for a surname. Who has been is still found by it. */
  newName: String(/^[ ,.'-]*[a-z][a-z ,.'-]*$/i),
  /** Also accepts a text that merely contains an address, but only one: of two nobody knows which is meant. */
  email: String(
    /^[^@]*[a-zA-Z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-zA-Z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-zA-Z0-9](?:[a-zA-Z0-9-]*[a-zA-Z0-9])?\.)+[a-zA-Z0-9](?:[a-zA-Z0-9-]*[a-zA-Z0-9])?[^@]*$/g,
  ),
  /** A phone number, which is shorter on islands and in other small countries. */
  phone: String(/^((\+\d{1,4}|0)?\d{9,11}|\+(2[1-69]|3[578]|42|5[09]|6[7-9])\d{5,7})$/g),
  alphanumeric: String(/^[a-zA-Z0-9]+$/),
  notBlank: String(/\S+/gm),
  upTo50Characters: String(/^.{0,50}$/g),
  /** A lower-case and an upper-case letter, a digit, a symbol, and nothing else. */
  password: String(/^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[@$!%*?&])[A-Za-z\d@$!%*?&]{8,}$/g),
  /** A booking's code, with the blanks that keyboards and copied texts add. */
  reservationCode: String(/^\s*[A-Z0-9]{5,6}\s*$/i),
  loyaltyNumber: String(/^[A-Za-z].*$/),
  /** In kg with at most one decimal, up to 130. */
  adultWeight: String(/(^(3[5-9]|[4-9][0-9]|1[01][0-9]|12[0-9])(\.\d)?$|^(130)$)/g),
  childWeight: String(/(^([3-9]|[1-9][0-9]|1[0-2][0-9])(\.\d)?$|^(130)$)/g),
};

const plainField = {
  enabled: true,
  label: '',
  labelPosition: '',
  placeholder: '',
  required: true,
  validationRegex: '',
  unicodeCharactersAllowed: false,
  minLength: 0,
  maxLength: 0,
  secureTextEntry: false,
  autoCapitalize: 'none',
} satisfies FormFieldDefinition;

export type FieldMaker = (
  inputType: NonNullable<FormFieldDefinition['inputType']>,
  placeholder: string,
  ownSettings?: FormFieldDefinition,
) => FormFieldDefinition;

/** All fields of a form show in the same way whether they are valid. */
export const fieldMaker =
  (validationBorderStyle: 'box' | 'line'): FieldMaker =>
  (inputType, placeholder, ownSettings) => ({
    ...plainField,
    validationBorderStyle,
    inputType,
    placeholder,
    ...ownSettings,
  });

// Settings that several fields have in common.
export const inCapitals = { autoCapitalize: 'characters' } satisfies FormFieldDefinition;
export const nameText = { ...inCapitals, validationRegex: patterns.name } satisfies FormFieldDefinition;
/** Of somebody who isn't known yet. */
export const newNameText = {
  ...nameText,
  validationRegex: patterns.newName,
} satisfies FormFieldDefinition;
export const addressText = {
  validationRegex: patterns.upTo50Characters,
  maxLength: 50,
} satisfies FormFieldDefinition;

export const phoneText = (dialCodeDataKey: string): FormFieldDefinition => ({
  validationRegex: patterns.phone,
  maxLength: 16,
  dialCodeDataKey,
});

export const heading = (label: string, ownSettings?: FormFieldDefinition): FormFieldDefinition => ({
  enabled: true,
  label,
  required: false,
  inputType: InputType.Label,
  bold: true,
  size: 'normal',
  paddingTop: 16,
  paddingBottom: 0,
  ...ownSettings,
});

const span = (years: number, days = 0) => ({ years, months: 0, days });

/** Birth dates by age: an adult is at least 12 on the reference day, a child turns 12 after it, an infant 2. */
export const bornAs = {
  adult: { max: span(12) },
  child: { min: span(12, -1), max: span(2) },
  infant: { min: span(2, -1), max: span(0) },
} satisfies Record<string, CalendarRestrictions>;

export const fromTheDayOn: CalendarRestrictions = { min: span(0) };
