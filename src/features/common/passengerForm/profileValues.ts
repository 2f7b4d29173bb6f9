import { compact, isSubset, pickBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { countriesToIos2 } from '@/core/constants/countries';
import { parseDay } from '@/core/dates';
import type { UserProfile } from '@/core/records/account';
import { SETTING } from '@/core/settings';
import { trimUnicode } from '@/core/text';
import { activeRows } from '@/forms/definition';
import { firstTitleOf } from '@/state/booking/passengerForms';
import type { PassengerFormData } from '@/state/booking/types';

/**
 * The country whose dial code stands before a phone number, in two letters. The nationality only counts for a number that is still
 * to come: one that is known without its code was written at home.
 */
const dialCountry = ({ userCountry, nationality }: Partial<UserProfile>, known: string | undefined) =>
  countriesToIos2[userCountry?.code || (!known && nationality?.code) || '']?.toLowerCase() ??
  SETTING.defaultCountry;

const codedPlace = (place: { code?: string; name?: string } | undefined) =>
  place?.code ? { ...place, code: place.code } : undefined;

/** An account's details, under the names that a traveller's form has for them. */
const personOf = (person: Partial<UserProfile>) => ({
  title: person.userTitle ?? '',
  surName: person.lastName ?? '',
  middleName: person.middleName,
  name: person.firstName ?? '',
  birthday: parseDay(person.birthDate)?.format(App.defaultDateFormat) ?? null,
  country: codedPlace(person.userCountry),
  // Many travellers live abroad, so their country stands for the nationality only while nobody knows more.
  nationality: codedPlace(person.nationality) ?? codedPlace(person.userCountry),
  address: person.addressLine ?? '',
  address2: person.addressLine2 ?? '',
  city: codedPlace(person.userCity),
  cityAddress: person.userDistrict,
  email: person.email ?? '',
  phoneNumber: person.phoneNumber ?? '',
  mobileNumber: person.mobileNumber ?? '',
  postalCode: person.userZipCode ?? '',
  passport: person.userPassport ?? '',
  nationalId: person.nationalId ?? '',
  loyaltyNumber: person.userLoyaltyNumber ?? '',
});

/** What the airline has put into the first passenger's form, such as the nationality of most of its travellers. */
const presetsOf = ({ key }: PassengerFormData): Partial<Person> =>
  Object.fromEntries(
    activeRows(App.formInputDefinition.bookingPassengerInformation?.[key], true)
      .flat()
      .flatMap(({ name, field }) =>
        field.defaultValue && personFields.includes(name as keyof Person) ? [[name, field.defaultValue]] : [],
      ),
  );

/**
 * A passenger's form with the details of an account, or emptied of them when no profile is given. What is preset counts only
 * where the traveller sees it.
 */
export const withProfile = (
  values: PassengerFormData,
  profile?: Partial<UserProfile>,
  presets = presetsOf(values),
): PassengerFormData => ({
  ...values,
  ...personOf({}),
  ...presets,
  title: firstTitleOf(values),
  ...pickBy(personOf(profile ?? {}), Boolean),
  phoneNumberCode: profile?.phoneNumberCode || dialCountry(profile ?? {}, profile?.phoneNumber),
  mobileNumberCode: profile?.mobileNumberCode || dialCountry(profile ?? {}, profile?.mobileNumber),
  mapInfo: Boolean(profile),
});

type Person = ReturnType<typeof personOf>;

const personFields = Object.keys(personOf({})) as (keyof Person)[];

/** A value as it is compared: fields drop accents and write a place as their list has it, accounts may have names in capitals. */
const meaningOf = (value: Person[keyof Person]) =>
  trimUnicode(typeof value === 'object' ? (value?.code ?? '') : (value ?? ''))
    .trim()
    .toLowerCase();

/** Whether two forms are about the same person, to the last detail. */
export const isSamePerson = (one: PassengerFormData, other: PassengerFormData): boolean =>
  personFields.every((field) => meaningOf(one[field]) === meaningOf(other[field]));

const namesOf = ({ name, middleName, surName }: Partial<Person>) =>
  compact(meaningOf([name, middleName, surName].join(' ')).split(/[^\p{L}]+/u));

/**
 * Whether two names may be one person's. Tickets leave out a middle name or the signs of "A/L", and people with one name only
 * enter it twice. A son may be called like his father but for one name, so the birthdays may not differ.
 */
function isSameName(one: Partial<Person>, other: Partial<Person>): boolean {
  const [names, others] = [namesOf(one), namesOf(other)];
  if (names.join('') === others.join('')) return true;
  const isAsOld = !one.birthday || !other.birthday || one.birthday === other.birthday;
  return isAsOld && (isSubset(names, others) || (names.length > 0 && isSubset(others, names)));
}

/** Whether an account says the same of its owner, who has to be the one in the form. */
export function isOwnDetail(profile: Partial<UserProfile>, form: PassengerFormData, field: string): boolean {
  const known = personOf(profile);
  const says = (name: keyof Person) => meaningOf(form[name]) === meaningOf(known[name]);
  return field in known && says(field as keyof Person) && isSameName(form, known);
}
