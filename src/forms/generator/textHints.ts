import type { TextInputProps } from 'react-native';

interface TextHint extends Pick<TextInputProps, 'autoComplete' | 'keyboardType'> {
  /** Translation key of what to say about an entry that doesn't fit. */
  invalid?: string;
  /** Translation key of what to say where nothing is entered. */
  missing?: string;
}

const email: TextHint = { autoComplete: 'email', keyboardType: 'email-address', invalid: 'check_email' };
const newPassword: TextHint = { autoComplete: 'new-password', invalid: 'tooltip_password' };
const postalCode: TextHint = { autoComplete: 'postal-code' };
const born: TextHint = { invalid: 'validation_dob_invalid' };
const firstName: TextHint = { autoComplete: 'given-name' };
const surName: TextHint = { autoComplete: 'family-name', missing: 'label_only_name' };
const street: TextHint = { autoComplete: 'street-address' };

/** Definitions know no keyboards and no autofill, but their keys name the fields of known records. */
const hints: Record<string, TextHint> = {
  name: firstName,
  firstName,
  middleName: { autoComplete: 'additional-name' },
  surName,
  lastName: surName,
  birthday: born,
  birthDate: born,
  email,
  address: street,
  address1: street,
  addressLine: street,
  postalCode,
  userZipCode: postalCode,
  password: newPassword,
  repassword: { autoComplete: 'new-password' },
  oldPassword: { autoComplete: 'current-password' },
};

const none: TextHint = {};

export const textHints = (key: string): TextHint => hints[key.slice(key.lastIndexOf('.') + 1)] ?? none;
