import {
  loyaltyAccount,
  type PastCityPair,
  type ReadProfile,
  userData,
  userProfile,
} from '@/core/records/account';
import { madeFrom } from '@/core/records/reading';
import { profileOfAccount } from '@/core/records/travellers';
import { anyText, anything, partial } from '@/core/shapes';
import type { CityPairHistory } from './types';

const answered = partial({
  userLogonName: anyText,
  reservationProfile: profileOfAccount,
  loyaltyAccount,
  vip: anything,
  userData,
});

type ServerlessUserProfile = NonNullable<ReturnType<typeof answered>>;

/** The serverless API's profile under the older API's names, which are the app's own. */
const transformServerlessUserProfileData = ({
  userLogonName,
  reservationProfile: profile,
  loyaltyAccount,
  vip,
  userData,
}: ServerlessUserProfile): Partial<ReadProfile> => {
  const { firstName, middleName, lastName, address, personalContactInformation } = profile ?? {};
  return {
    userLogonName,
    email: personalContactInformation?.email,
    firstName,
    middleName,
    lastName,
    userTitle: profile?.title,
    gender: profile?.gender,
    birthDate: profile?.birthDate,
    nationality: profile?.nationCountry,
    userPassport: profile?.passport?.number,
    nationalId: profile?.reference1,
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

export const serverlessProfile = madeFrom(answered, (said) =>
  userProfile(transformServerlessUserProfileData(said)),
);

export const transformServerlessCityPairHistoryData = (data: PastCityPair[]): CityPairHistory => ({
  data,
  departure: [...new Set(data.map(({ departureAirportCode }) => departureAirportCode))],
});
