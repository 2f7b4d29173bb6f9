import type { AdvancedFormValidationProcessor } from '../constants/enums';
import type { InputType } from '../constants/inputType';

/** A regular expression as editors write it: "/^[a-z]+$/i". */
type PatternText = string;

export interface LabelStyle {
  bold?: boolean;
  size?: 'big' | (string & {});
  paddingTop?: number;
  paddingBottom?: number;
}

interface ValidationOverride {
  required?: boolean;
  regex?: PatternText;
  customDataKey?: string;
}

/** Overrides `required` and `validationRegex` by data of the booked flight. */
export interface AdvancedValidationRule {
  processor: AdvancedFormValidationProcessor;
  /** A remote parameter that lists texts. */
  lookupParameterKey: string;
  validation: { passed?: ValidationOverride; notPassed?: ValidationOverride };
}

export interface TimeSpan {
  years?: number;
  months?: number;
  days?: number;
}

/** Counted back from the reference day. */
export interface CalendarRestrictions {
  min?: TimeSpan;
  max?: TimeSpan;
}

export interface ValueFromData {
  key: string;
  valueFromDataKey: string;
}

/** How the platform checks a text. Addresses and payloads are Liquid templates. */
export interface TextValidationRequest {
  url: string;
  /** Lower case. */
  method: string;
  pathParams: ValueFromData[];
  queryParams: ValueFromData[];
  body?: { payload?: unknown; valuesFromDataKeys?: ValueFromData[] };
}

export interface FormFieldDefinition extends LabelStyle {
  /** Other texts count as a text field without an input. */
  inputType?: InputType | (string & {});
  enabled?: boolean;
  enabledIfPrimaryPassenger?: boolean;
  required?: boolean;
  requiredIfPrimaryPassenger?: boolean;
  label?: string;
  labelPosition?: 'top' | 'left' | '';
  placeholder?: string;
  validationRegex?: PatternText;
  validationBorderStyle?: 'box' | 'line';
  minLength?: number;
  maxLength?: number;
  unicodeCharactersAllowed?: boolean;
  secureTextEntry?: boolean;
  /** Where the field's key doesn't say it. */
  keyboardType?: 'default' | 'email-address' | 'phone-pad' | 'number-pad';
  autoCapitalize?: 'none' | 'sentences' | 'words' | 'characters';
  toolTip?: { text: string; position: 'top' | 'bottom' };
  defaultValue?: unknown;
  disabledInEditMode?: boolean;
  triggerFollowAdultUpdate?: boolean;
  advancedValidation?: AdvancedValidationRule;
  validationRequest?: TextValidationRequest;
  calendarRestrictions?: CalendarRestrictions;
  errorMessage?: string;
  dialCodeDataKey?: string;
  countryDataKey?: string;
  /** Fields of a travel document, by type of document. */
  documentType?: Record<string, FormDefinition>;
  subContent?: string;
  inputs?: FormDefinition;
  labelStyles?: LabelStyle;
  /** A remote parameter that lists the offered service requests. */
  lookUpParameter?: string;
  checkboxLabel?: string;
}

/** Rows from top to bottom; the fields of a row stand side by side. A field's key is its path in the values. */
export type FormDefinition = Record<string, FormFieldDefinition>[];

/** The two passenger forms have a definition for each passenger type. */
type PassengerForm = 'bookingPassengerInformation' | 'checkInAdvancePassengerInformation';

type PlainForm =
  | 'signUp'
  | 'createPassword'
  | 'changePassword'
  | 'loggedInUserChangePassword'
  | 'forgotPassword'
  | 'personalInformation'
  | 'contactInformation'
  | 'myBooking'
  | 'checkIn'
  | 'paymentCreditCardBillingDetails';

/** All forms of the app. A form that is missing here has no fields. */
export type FormInputDefinition = { [Form in PlainForm]?: FormDefinition } & {
  [Form in PassengerForm]?: Record<string, FormDefinition>;
};
