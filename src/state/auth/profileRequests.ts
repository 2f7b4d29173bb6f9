import { App } from '@/core/airline/app';
import { ISO_DAY, parseDate } from '@/core/dates';
import type { UserProfile } from '@/core/records/account';
import type { CountryRecord, ProvinceRecord } from '@/core/records/reference';
import { getTwoLetterLanguageCode } from '@/core/text';

/** What the sign-up form holds; an editor may leave fields out. */
export interface SignUpForm {
  email: string;
  password: string;
  title?: string;
  firstName?: string;
  middleName?: string;
  lastName?: string;
  /** "DD/MM/YYYY" */
  birthDate?: string;
  phoneNumber?: string;
  mobileNumber?: string;
  address1?: string;
  address2?: string;
  postalCode?: string;
  country?: Partial<CountryRecord>;
  province?: Partial<ProvinceRecord>;
  passport?: string;
  nationalId?: string;
}

const toIsoDay = (text: string | undefined) =>
  parseDate(text, App.defaultDateFormat)?.format(ISO_DAY) ?? text;

function addressOf({ address1, address2, country, province, postalCode }: SignUpForm) {
  if (!address1 && !address2 && !country && !province) return undefined;
  return {
    ...((country || province) && { location: { country, province } }),
    address1,
    address2,
    postalCode,
  };
}

/** The sign-up form without the password, which has a page of its own. */
export type SignUpDetails = Omit<SignUpForm, 'password'>;

export function transformSignUpRequestData(form: SignUpForm, locale: string) {
  const { email, password, title, firstName, middleName, lastName, phoneNumber, mobileNumber } = form;
  const address = addressOf(form);
  return {
    locale,
    userLogonName: email,
    password,
    reservationProfile: {
      title,
      lastName,
      firstName,
      middleName,
      personalContactInformation: { phoneNumber, mobileNumber, email, language: { code: locale } },
      ...(address && { address }),
      passport: { number: form.passport },
      birthDate: toIsoDay(form.birthDate),
      reference1: form.nationalId,
    },
  };
}

type Place = UserProfile['userCountry'];

/** A place as the backend takes it: by its name where the account has no code for it, and empty where it was taken away. */
function place(chosen: Place | null) {
  const { code, name } = chosen ?? {};
  if (code) return { code };
  return name ? { name } : null;
}

function isSamePlace(one: Place, other: Place): boolean {
  if (one?.code && other?.code) return one.code === other.code;
  return (one?.name ?? one?.code) === (other?.name ?? other?.code);
}

/**
 * A changed profile without the province of the old country, where there is a new one. The nationality stays as it is, also where
 * it isn't known: travellers may have moved, or put right what was wrong.
 */
export function afterMove(user: Partial<UserProfile>, stored: Partial<UserProfile>): Partial<UserProfile> {
  const { userCountry, userCity } = stored;
  const isElsewhere = user.userCountry !== undefined && !isSamePlace(user.userCountry, userCountry);
  const isOldProvince = user.userCity && isSamePlace(user.userCity, userCity);
  return isElsewhere && isOldProvince ? { ...user, userCity: {} } : user;
}

/** The request that changes a profile. Only members that the edited profile has are changed; empty ones are taken away. */
export function transformServerlessUpdateUserProfileRequestData(
  user: Partial<UserProfile>,
  language: string,
) {
  const has = (field: keyof UserProfile) => user[field] !== undefined;
  const given = (fields: Record<string, [keyof UserProfile, unknown]>) =>
    Object.fromEntries(
      Object.entries(fields).flatMap(([name, [field, value]]) => (has(field) ? [[name, value]] : [])),
    );

  const location = given({
    country: ['userCountry', place(user.userCountry)],
    province: ['userCity', place(user.userCity)],
  });
  const address = given({
    address1: ['addressLine', user.addressLine],
    city: ['userDistrict', user.userDistrict],
    postalCode: ['userZipCode', user.userZipCode],
  });
  const isFilled = (record: object) => Object.keys(record).length > 0;
  return {
    firstName: user.firstName,
    lastName: user.lastName,
    ...given({
      birthDate: ['birthDate', user.birthDate],
      middleName: ['middleName', user.middleName],
      title: ['userTitle', user.userTitle],
      passport: ['userPassport', user.userPassport ? { number: user.userPassport } : null],
      gender: ['gender', user.gender],
      nationCountry: ['nationality', place(user.nationality)],
      reference1: ['nationalId', user.nationalId],
    }),
    personalContactInformation: {
      language: { code: getTwoLetterLanguageCode(language) },
      ...given({
        phoneNumber: ['phoneNumber', user.phoneNumber],
        mobileNumber: ['mobileNumber', user.mobileNumber],
      }),
    },
    ...((isFilled(address) || isFilled(location)) && {
      address: { ...address, ...(isFilled(location) && { location }) },
    }),
  };
}
