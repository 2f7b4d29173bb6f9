import { nameOnTicket } from '@/core/text';
import {
  amount,
  anyFlag,
  anyNumber,
  anyText,
  anything,
  day,
  givenId,
  listOf,
  or,
  partial,
  type Read,
  record,
  words,
} from '../shapes';
import { gender, title } from './people';
import { madeFrom, recordsOf } from './reading';
import { addressOfAccount, placeOfAccount } from './travellers';

export const loyaltyAccount = record(
  { number: words },
  { pointsAccumulated: anyNumber, loyaltyTier: record({ description: anyText }) },
);
export type LoyaltyAccount = Read<typeof loyaltyAccount>;

const pastCityPair = record({ departureAirportCode: anyText, arrivalAirportCode: anyText });
export type PastCityPair = Read<typeof pastCityPair>;

export const userData = partial({ cityPairHistory: recordsOf(pastCityPair) });

/** A profile. Members that a backend leaves out are worked out from the others. */
export const userProfile = madeFrom(
  record(
    { userLogonName: words, email: words, displayName: words, firstName: words, lastName: words },
    {
      middleName: anyText,
      userTitle: title,
      gender,
      birthDate: day,
      nationality: placeOfAccount,
      userPassport: anyText,
      nationalId: anyText,
      mobileNumber: anyText,
      phoneNumber: anyText,
      /** Two letters: the country of the number's dial code. */
      mobileNumberCode: anyText,
      phoneNumberCode: anyText,
      addressLine: anyText,
      addressLine2: anyText,
      /** City of the address. */
      userDistrict: anyText,
      /** Province of the address. */
      userCity: placeOfAccount,
      userCountry: placeOfAccount,
      postalCode: anyText,
      userZipCode: anyText,
      userLoyaltyNumber: anyText,
      loyaltyAccount,
      vip: anything,
      /** Linked sign-in methods; absent until they are known. */
      social: listOf(anyText),
      /** Only the older API sends it. */
      userId: anyText,
      /** Address of the picture; only the older API sends it. */
      photo: anyText,
      /** The card of a member of the loyalty club; known with the sign-in methods. */
      aurel: record({ aurelCardNumber: anyText, aurelAvailableBalances: amount }),
      /** The searches of the past come with the profile, whichever backend sends it. */
      userData,
    },
  ),
  (said) => {
    const { userZipCode = said.postalCode } = said;
    return {
      ...said,
      email: said.email || said.userLogonName,
      displayName: said.displayName || nameOnTicket(said.firstName, said.middleName, said.lastName),
      userLoyaltyNumber: said.userLoyaltyNumber || (said.loyaltyAccount?.number ?? ''),
      ...(userZipCode !== undefined && { userZipCode, postalCode: userZipCode }),
    };
  },
);
export type ReadProfile = Read<typeof userProfile>;
export type UserProfile = Omit<ReadProfile, 'userData'>;

const preferredAirport = record({ code: words, airportName: words });
export type PreferredAirport = Read<typeof preferredAirport>;

const preferredAncillary = record({
  /** Name of the category. */
  ancillaryCategoryIdentifier: words,
  ancillaryItemKey: words,
});
export type PreferredAncillary = Read<typeof preferredAncillary>;

/** A traveller with a usual trip, for booking in one step. The backend gives back what the form has made. */
export const travelProfile = record(
  {
    passengerProfile: or(
      record(
        { firstName: words, lastName: words },
        {
          title: anyText,
          gender: anyText,
          birthDate: anyText,
          address: addressOfAccount,
          personalContactInformation: partial({ phoneNumber: anyText, email: anyText }),
        },
      ),
      { firstName: '', lastName: '' },
    ),
  },
  {
    /** Absent in a new profile. */
    id: givenId,
    isDefault: anyFlag,
    passport: partial({ number: anyText }),
    /** In kg, as a number or a text. */
    weight: partial({ amount: givenId }),
    destination: partial({ departureAirport: preferredAirport, arrivalAirport: preferredAirport }),
    /** Between which times of the day the flight may leave, "HH:mm". */
    travelOptionsTimeRange: partial({ start: anyText, end: anyText }),
    /** The key of a seat zone. */
    seat: record({ parameterKey: words }),
    ancillaries: listOf(preferredAncillary),
    serviceRequests: listOf(record({ serviceRequest: record({ key: words, code: words }) })),
  },
);
export type PreferenceProfile = Read<typeof travelProfile>;

export interface ArticleTag {
  key: string;
  icon: string;
}
