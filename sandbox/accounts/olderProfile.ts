import { mapValues } from 'es-toolkit';
import { get, set } from 'es-toolkit/compat';
import { type Account, accountRecord, membershipOf, type Place, type Profile } from './accounts';

/** The members of a profile that a traveller can change: their names at the older backend, and their places here. */
const places = {
  userTitle: 'title',
  firstName: 'firstName',
  middleName: 'middleName',
  lastName: 'lastName',
  gender: 'gender',
  birthDate: 'birthDate',
  nationality: 'nationCountry',
  userPassport: 'passport.number',
  nationalId: 'reference1',
  mobileNumber: 'personalContactInformation.mobileNumber',
  phoneNumber: 'personalContactInformation.phoneNumber',
  addressLine: 'address.address1',
  userDistrict: 'address.city',
  userCity: 'address.location.province',
  userCountry: 'address.location.country',
  userZipCode: 'address.postalCode',
};

/** The account as the older backend writes it. */
export function olderProfile(account: Account) {
  const { email, profile } = account;
  const { firstName = '', middleName, lastName = '', personalContactInformation, address } = profile;
  return {
    ...mapValues(places, (place): unknown => get(profile, place)),
    userLogonName: email,
    email: personalContactInformation?.email || email,
    displayName: [firstName, middleName, lastName].filter(Boolean).join(' '),
    firstName,
    lastName,
    postalCode: address?.postalCode,
    loyaltyAccount: accountRecord(account).loyaltyAccount,
    userLoyaltyNumber: membershipOf(account)?.number ?? '',
    userId: email,
  };
}

/** Reads the profile that the app sends back after a traveller has edited it. Members that it doesn't name stay. */
export function olderChanges(user: Partial<Record<string, unknown>>): Profile {
  const changes = {};
  for (const [name, place] of Object.entries(places)) {
    if (user[name] !== undefined) set(changes, place, user[name]);
  }
  return changes;
}

interface Form {
  email?: string;
  title?: string;
  firstName?: string;
  middleName?: string;
  lastName?: string;
  /** "DD/MM/YYYY" */
  birthDate?: string;
  phoneNumber?: string;
  mobileNumber?: string;
  address1?: string;
  postalCode?: string;
  country?: Place;
  province?: Place;
  passport?: string;
  nationalId?: string;
}

/** Reads the form with which somebody opens an account. Its only country is that of the traveller's nationality. */
export function olderForm(form: Form): Profile {
  const { email, phoneNumber, mobileNumber, country, province } = form;
  return {
    title: form.title,
    firstName: form.firstName,
    middleName: form.middleName,
    lastName: form.lastName,
    birthDate: form.birthDate?.replace(/^(\d\d)\/(\d\d)\/(\d{4})$/, '$3-$2-$1'),
    reference1: form.nationalId,
    nationCountry: country,
    passport: { number: form.passport },
    personalContactInformation: { email, phoneNumber, mobileNumber },
    address: { address1: form.address1, postalCode: form.postalCode, location: { country, province } },
  };
}
