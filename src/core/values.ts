/*
 * Reads single facts out of a profile, a phone number or a form definition. The functions keep
 * nothing between calls; splitting a number relies on the countries that `App` holds at that
 * moment.
 */
import { App } from './airline/app';
import type { FormDefinition } from './records/form';

interface Pictured {
  photoURL?: string | null;
}

/** The picture that the traveller chose, else that of the account they signed in with. */
export const getUserAvatar = (
  profile: { photo?: string } | null | undefined,
  firebaseUser: (Pictured & { providerData?: Pictured[] }) | null | undefined,
) => profile?.photo || firebaseUser?.photoURL || firebaseUser?.providerData?.[0]?.photoURL || undefined;

export function splitPhoneNumberIntoDialCodeAndPhoneNumber(number: string | null | undefined) {
  if (!number) return undefined;
  // The plus sign may be missing: '84905123456' splits just as '+84905123456' does, into '+84' and
  // '905123456'.
  const digits = number.replace('+', '');
  // The first country that fits wins, so the order of the list decides between codes that begin
  // alike.
  const country = App.dataCountries.find(({ dialCode }) => digits.startsWith(dialCode));
  return country && { dialCode: `+${country.dialCode}`, phoneNumber: digits.slice(country.dialCode.length) };
}

/**
 * One row that asks for the field is enough, even if it asks the primary passenger only.
 */
const checkInputDataCollected = (form: FormDefinition, fieldKey: string) =>
  form.some((row) => Boolean(row[fieldKey]?.enabled || row[fieldKey]?.enabledIfPrimaryPassenger));

export const getCollectingPhoneInfo = (form: FormDefinition) => ({
  phoneNumberCollected: checkInputDataCollected(form, 'phoneNumber'),
  mobileNumberCollected: checkInputDataCollected(form, 'mobileNumber'),
});
