/*
 * Describes the account forms as data: registration, passwords, personal and contact details. Each
 * form is a list of rows, and a row maps the path of a value to a field that a maker has filled
 * with defaults, enabled and required among them. Settings given here override those defaults.
 * activeRows later drops the fields that are switched off.
 */
import { InputType } from '@/core/constants/inputType';
import type { FormDefinition } from '@/core/records/form';
import {
  addressText,
  bornAs,
  type FieldMaker,
  fieldMaker,
  inCapitals,
  nameText,
  newNameText,
  patterns,
  phoneText,
} from './fields';

const framed = fieldMaker('box');
/**
 * Used directly for the phones, which keep their placeholder; the other underlined fields go
 * through labelled, which empties it.
 */
const underlined = fieldMaker('line');

/** A field whose label stands before the value instead of a placeholder in it. */
const labelled: FieldMaker = (inputType, label, ownSettings) =>
  underlined(inputType, '', { label, labelPosition: 'left', ...ownSettings });

const { Text, Phone, Title, DateOfBirth, Country, Province } = InputType;

/**
 * A field with enabled false keeps its rules for when it is switched on: the weight would then be
 * required and run from 35 to 130, so "129.5" passes and "130.5" doesn't. countryDataKey repeats
 * the key of the country field, so rename both together.
 */
export const registration: FormDefinition = [
  { title: framed(Title, 'title') },
  { firstName: framed(Text, 'first_name', newNameText) },
  { middleName: framed(Text, 'middle_name', { ...newNameText, required: false }) },
  { lastName: framed(Text, 'surname', newNameText) },
  { birthDate: framed(DateOfBirth, 'date_of_birth', { calendarRestrictions: bornAs.adult }) },
  {
    address1: framed(Text, 'address', {
      ...addressText,
      enabled: false,
      toolTip: { text: 'tooltip_address1', position: 'top' },
    }),
  },
  { postalCode: framed(Text, 'postal_code', { enabled: false, validationRegex: patterns.notBlank }) },
  { country: framed(Country, 'nationality') },
  { province: framed(Province, 'province_city', { enabled: false, countryDataKey: 'country' }) },
  {
    weight: framed('number', 'weight', {
      ...inCapitals,
      enabled: false,
      validationRegex: patterns.adultWeight,
      toolTip: { text: 'tooltip_weight', position: 'top' },
    }),
  },
  { nationalId: framed(Text, 'national_id', { ...inCapitals, validationRegex: patterns.alphanumeric }) },
  { email: framed(Text, 'email', { validationRegex: patterns.email }) },
  { phoneNumber: framed(Phone, 'phone_number', phoneText('phoneNumberCode')) },
  { mobileNumber: framed(Phone, 'mobile_number', { ...phoneText('mobileNumberCode'), enabled: false }) },
];

/**
 * Also spread into changedPassword and used under two names in defaultForms, so a change here
 * reaches three forms.
 */
export const newPassword: FormDefinition = [
  {
    password: framed(Text, 'password', {
      validationRegex: patterns.password,
      minLength: 6,
      secureTextEntry: true,
      toolTip: { text: 'tooltip_password', position: 'bottom' },
    }),
  },
  { repassword: framed(Text, 're_pass', { validationRegex: String(/\S+/g), secureTextEntry: true }) },
];

/** The form for a new password, for somebody who is signed in and knows the present one. */
export const changedPassword: FormDefinition = [
  { oldPassword: framed(Text, 'old_password', { validationRegex: String(/\S/), secureTextEntry: true }) },
  ...newPassword,
];

export const forgotPassword: FormDefinition = [
  { email: framed(Text, 'email', { validationRegex: patterns.email }) },
];

/**
 * These names take the looser pattern, which accepts even a lone "-", so that a name already on
 * record isn't refused.
 */
export const personalInformation: FormDefinition = [
  { userTitle: labelled(Title, 'title') },
  { firstName: labelled(Text, 'first_name', nameText) },
  { middleName: labelled(Text, 'middle_name', { ...nameText, required: false }) },
  { lastName: labelled(Text, 'surname', nameText) },
  { birthDate: labelled(DateOfBirth, 'date_of_birth', { calendarRestrictions: bornAs.adult }) },
  { nationalId: labelled(Text, 'national_id', { ...inCapitals, validationRegex: patterns.alphanumeric }) },
];

/**
 * Only the phone number and the country are both shown and required. The mobile number would stay
 * optional even if switched on, unlike the one in registration.
 */
export const contactInformation: FormDefinition = [
  { phoneNumber: underlined(Phone, 'phone_number', phoneText('phoneNumberCode')) },
  {
    mobileNumber: underlined(Phone, 'mobile_number', {
      ...phoneText('mobileNumberCode'),
      enabled: false,
      required: false,
    }),
  },
  { userCountry: labelled(Country, 'nation') },
  {
    userCity: labelled(Province, 'province_city', {
      enabled: false,
      required: false,
      countryDataKey: 'userCountry',
    }),
  },
  { userDistrict: labelled(Text, 'district', { required: false, validationRegex: patterns.notBlank }) },
  { addressLine: labelled(Text, 'address', { ...addressText, enabled: false, required: false }) },
  { userZipCode: labelled(Text, 'postal_code', { required: false, validationRegex: patterns.notBlank }) },
];
