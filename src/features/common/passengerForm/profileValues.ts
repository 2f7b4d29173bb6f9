import { App } from '@/app/core/constants/app';
import { countriesToIos2 } from '@/app/core/constants/countries';
import { parseDay } from '@/app/core/dates';
import { SETTING } from '@/app/core/settings';
import type { UserProfile } from '@/state/auth/types';
import type { PassengerFormData } from '@/state/booking/types';

/** Two letters: the country whose dial code stands before the phone numbers. */
const dialCountry = ({ userCountry }: Partial<UserProfile>) =>
  countriesToIos2[userCountry?.code ?? '']?.toLowerCase() ?? SETTING.defaultCountry;

/** A passenger's form with the details of an account, or emptied of them when nobody is given. */
export function withProfile(values: PassengerFormData, profile?: Partial<UserProfile>): PassengerFormData {
  const person = profile ?? {};
  const birthday = parseDay(person.birthDate);
  return {
    ...values,
    title: person.userTitle || App.titles[0]?.value || '',
    surName: person.lastName ?? '',
    middleName: person.middleName,
    name: person.firstName ?? '',
    birthday: birthday?.format(App.defaultDateFormat) ?? null,
    country: codedPlace(person.userCountry),
    nationality: codedPlace(person.userCountry),
    address: person.addressLine ?? '',
    address2: person.addressLine2 ?? '',
    city: codedPlace(person.userCity),
    cityAddress: person.userDistrict,
    phoneNumberCode: person.phoneNumberCode || dialCountry(person),
    mobileNumberCode: person.mobileNumberCode || dialCountry(person),
    email: person.email ?? '',
    phoneNumber: person.phoneNumber ?? '',
    mobileNumber: person.mobileNumber ?? '',
    mapInfo: Boolean(profile),
    postalCode: person.userZipCode ?? '',
    passport: person.userPassport ?? '',
    nationalId: person.nationalId ?? '',
    loyaltyNumber: person.userLoyaltyNumber ?? '',
  };
}

const codedPlace = (place: { code?: string; name?: string } | undefined) =>
  place?.code ? { ...place, code: place.code } : undefined;
