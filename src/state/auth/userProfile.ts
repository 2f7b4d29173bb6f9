import type { LoyaltyAccount, PastCityPair, UserProfile } from '@/app/core/records/account';
import type { ReservationProfile } from '@/app/core/records/travellers';
import { createFullName } from '@/app/core/values';

import type { CityPairHistory } from './types';

/** The searches of the past come with the profile, whichever backend sends it. */
export interface UserData {
  userData?: { cityPairHistory?: PastCityPair[] };
}

export interface ServerlessUserProfile extends UserData {
  userLogonName: string;
  reservationProfile: ReservationProfile;
  loyaltyAccount?: LoyaltyAccount;
  vip?: unknown;
}

export function transformServerlessUserProfileData({
  userLogonName,
  reservationProfile,
  loyaltyAccount,
  vip,
}: ServerlessUserProfile): UserProfile {
  const { firstName, middleName, lastName, address, personalContactInformation } = reservationProfile;
  return {
    userLogonName,
    email: personalContactInformation?.email || userLogonName,
    displayName: createFullName(firstName, middleName, lastName),
    firstName,
    middleName,
    lastName,
    userTitle: reservationProfile.title,
    gender: reservationProfile.gender,
    birthDate: reservationProfile.birthDate,
    nationality: reservationProfile.nationCountry,
    userPassport: reservationProfile.passport?.number,
    nationalId: reservationProfile.reference1,
    mobileNumber: personalContactInformation?.mobileNumber,
    phoneNumber: personalContactInformation?.phoneNumber,
    addressLine: address?.address1,
    userDistrict: address?.city,
    userCity: address?.location?.province,
    userCountry: address?.location?.country,
    postalCode: address?.postalCode,
    userZipCode: address?.postalCode,
    loyaltyAccount,
    userLoyaltyNumber: loyaltyAccount?.number ?? '',
    vip,
  };
}

export const transformServerlessCityPairHistoryData = (data: PastCityPair[]): CityPairHistory => ({
  data,
  departure: [...new Set(data.map(({ departureAirportCode }) => departureAirportCode))],
});
