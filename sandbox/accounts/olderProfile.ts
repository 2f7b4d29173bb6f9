import { type Account, accountRecord, type Profile } from './accounts';

interface Place {
  code?: string;
}

/** The account as the older backend writes it. */
export function olderProfile(account: Account) {
  const { email, profile, member } = account;
  const { firstName = '', middleName, lastName = '', personalContactInformation, address } = profile;
  return {
    userLogonName: email,
    email: personalContactInformation?.email || email,
    displayName: [firstName, middleName, lastName].filter(Boolean).join(' '),
    firstName,
    middleName,
    lastName,
    userTitle: profile.title,
    gender: profile.gender,
    birthDate: profile.birthDate,
    nationality: profile.nationCountry,
    userPassport: profile.passport?.number,
    nationalId: profile.reference1,
    mobileNumber: personalContactInformation?.mobileNumber,
    phoneNumber: personalContactInformation?.phoneNumber,
    addressLine: address?.address1,
    userDistrict: address?.city,
    userCity: address?.location?.province,
    userCountry: address?.location?.country,
    postalCode: address?.postalCode,
    userZipCode: address?.postalCode,
    loyaltyAccount: accountRecord(account).loyaltyAccount,
    userLoyaltyNumber: member?.number ?? '',
    userId: email,
  };
}

const given = (changes: object) =>
  Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined));

/** A profile that a traveller has edited, as it comes back. What it doesn't name stays. */
export function olderChanges(body: unknown): Profile {
  const user = (body ?? {}) as Partial<ReturnType<typeof olderProfile>>;
  const { userCity: province, userCountry: country } = user;
  return given({
    title: user.userTitle,
    firstName: user.firstName,
    middleName: user.middleName,
    lastName: user.lastName,
    gender: user.gender,
    birthDate: user.birthDate,
    reference1: user.nationalId,
    nationCountry: user.nationality,
    passport: user.userPassport === undefined ? undefined : { number: user.userPassport },
    personalContactInformation: given({ phoneNumber: user.phoneNumber, mobileNumber: user.mobileNumber }),
    address: given({
      address1: user.addressLine,
      city: user.userDistrict,
      postalCode: user.userZipCode,
      location: country === undefined && province === undefined ? undefined : { country, province },
    }),
  });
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

/** The form with which somebody joins, as it was filled in. It asks for one country: where its traveller belongs. */
export function olderForm(body: unknown): Profile {
  const form = (body ?? {}) as Form;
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
