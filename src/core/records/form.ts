import type { AdvancedFormValidationProcessor } from '../constants/enums';
import type { InputType } from '../constants/inputType';
import {
  anyFlag,
  anyText,
  evenEmpty,
  givenText,
  isRecord,
  listOf,
  mapOf,
  measure as number,
  oneOf,
  or,
  partial,
  type Read,
  record,
  type Shape,
} from '../shapes';

// Form definitions also come from editors, unchecked. Whatever isn't a row, a field or a setting is left out, so that the rest
// of the form still works.

/** A regular expression as editors write it: "/^[a-z]+$/i". */
const pattern = anyText;

const labelSettings = {
  bold: anyFlag,
  /** "big", or another text. */
  size: anyText,
  paddingTop: number,
  paddingBottom: number,
};
const labelStyle = partial(labelSettings);
export type LabelStyle = Read<typeof labelStyle>;

/** What replaces a field's own rules; an empty pattern does so, too. */
const override = evenEmpty(partial({ required: anyFlag, regex: givenText, customDataKey: givenText }));

/** Overrides `required` and `validationRegex` by data of the booked flight. */
const advancedRule = record({
  processor: oneOf<AdvancedFormValidationProcessor>('aircraft_model', 'route_type'),
  /** A remote parameter that lists texts. */
  lookupParameterKey: anyText,
  validation: partial({ passed: override, notPassed: override }),
});
export type AdvancedValidationRule = Read<typeof advancedRule>;

const span = evenEmpty(partial({ years: number, months: number, days: number }));
export type TimeSpan = Read<typeof span>;

/** The first and last day that a calendar offers, counted back from the reference day. */
export const calendarRestrictions = evenEmpty(partial({ min: span, max: span }));
export type CalendarRestrictions = Read<typeof calendarRestrictions>;

const valueFromData = record({ key: anyText, valueFromDataKey: anyText });
export type ValueFromData = Read<typeof valueFromData>;
const valuesFromData = or(listOf(valueFromData), []);

/** How the platform checks a text. Addresses and payloads are Liquid templates. */
const textValidationRequest = record(
  {
    url: anyText,
    /** Lower case. */
    method: or(anyText, 'get'),
    pathParams: valuesFromData,
    queryParams: valuesFromData,
  },
  {
    body: evenEmpty(
      partial({ payload: evenEmpty((received: unknown) => received), valuesFromDataKeys: valuesFromData }),
    ),
  },
);
export type TextValidationRequest = Read<typeof textValidationRequest>;

const rows: Shape<FormDefinition> = (received) => listOf(row)(received);

const field = partial({
  ...labelSettings,
  /** A type that the app doesn't know makes a text field without an input. */
  inputType: anyText as Shape<InputType | (string & {})>,
  enabled: anyFlag,
  enabledIfPrimaryPassenger: anyFlag,
  required: anyFlag,
  requiredIfPrimaryPassenger: anyFlag,
  label: anyText,
  labelPosition: oneOf('top', 'left', ''),
  placeholder: anyText,
  validationRegex: pattern,
  /** "box", or a line for any other word. */
  validationBorderStyle: (received: unknown) =>
    anyText(received) ? (oneOf('box')(received) ?? ('line' as const)) : undefined,
  minLength: number,
  maxLength: number,
  unicodeCharactersAllowed: anyFlag,
  secureTextEntry: anyFlag,
  /** The keyboard, where the field's key doesn't tell it. */
  keyboardType: oneOf('default', 'email-address', 'phone-pad', 'number-pad'),
  autoCapitalize: oneOf('none', 'sentences', 'words', 'characters'),
  toolTip: record({ text: anyText, position: or(oneOf('top', 'bottom'), 'top') }),
  defaultValue: (received: unknown) => received,
  disabledInEditMode: anyFlag,
  triggerFollowAdultUpdate: anyFlag,
  advancedValidation: advancedRule,
  validationRequest: textValidationRequest,
  calendarRestrictions,
  errorMessage: anyText,
  dialCodeDataKey: anyText,
  countryDataKey: anyText,
  /** Fields of a travel document, by type of document. */
  documentType: mapOf(rows),
  subContent: anyText,
  inputs: rows,
  labelStyles: labelStyle,
  /** A remote parameter that lists the offered service requests. */
  lookUpParameter: anyText,
  checkboxLabel: anyText,
});
export interface FormFieldDefinition extends Read<typeof field> {}

/** Rows from top to bottom; the fields of a row stand side by side. A field's key is its path in the values. */
export type FormDefinition = Record<string, FormFieldDefinition>[];

const row: Shape<FormDefinition[number]> = mapOf(field);

const perPassengerType = mapOf(rows);

/** All forms of the app. A form that the definition leaves out has no fields. */
const forms = partial({
  signUp: rows,
  createPassword: rows,
  changePassword: rows,
  loggedInUserChangePassword: rows,
  forgotPassword: rows,
  personalInformation: rows,
  contactInformation: rows,
  myBooking: rows,
  checkIn: rows,
  paymentCreditCardBillingDetails: rows,
  bookingPassengerInformation: perPassengerType,
  checkInAdvancePassengerInformation: perPassengerType,
});
export type FormInputDefinition = Read<typeof forms>;

/** Nothing where there is no form at all: nobody could book any more. */
export const readForms: Shape<FormInputDefinition> = (received) =>
  isRecord(received) && Object.keys(received).length ? forms(received) : undefined;
