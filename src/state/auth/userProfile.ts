import type { LoyaltyAccount, PastCityPair, ReadProfile } from '@/app/core/records/account';
import type { ReservationProfile } from '@/app/core/records/travellers';

import type { CityPairHistory } from './types';

export interface ServerlessUserProfile extends Pick<ReadProfile, 'userData'> {
  userLogonName: string;
  reservationProfile: ReservationProfile;
  loyaltyAccount: LoyaltyAccount;
  vip: unknown;
}

/** Under the names that the older API has for it, too. */
export const transformServerlessUserProfileData = ({
  userLogonName,
  reservationProfile,
  loyaltyAccount,
  vip,
  userData,
}: Partial<ServerlessUserProfile>): Partial<ReadProfile> => {
  const {
    firstName,
    middleName,
    lastName,
    address,
    personalContactInformation,
  }: Partial<ReservationProfile> = reservationProfile ?? {};
  return {
    userLogonName,
    email: personalContactInformation?.email,
    firstName,
    middleName,
    lastName,
    userTitle: reservationProfile?.title,
    gender: reservationProfile?.gender,
    birthDate: reservationProfile?.birthDate,
    nationality: reservationProfile?.nationCountry,
    userPassport: reservationProfile?.passport?.number,
    nationalId: reservationProfile?.reference1,
    mobileNumber: personalContactInformation?.mobileNumber,
    phoneNumber: personalContactInformation?.phoneNumber,
    addressLine: address?.address1,
    userDistrict: address?.city,
    userCity: address?.location?.province,
    userCountry: address?.location?.country,
    postalCode: address?.postalCode,
    loyaltyAccount,
    vip,
    userData,
  };
};

export const transformServerlessCityPairHistoryData = (data: PastCityPair[]): CityPairHistory => ({
  data,
  departure: [...new Set(data.map(({ departureAirportCode }) => departureAirportCode))],
});
