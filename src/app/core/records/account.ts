import {
  anyFlag,
  anyText,
  day,
  givenId,
  type Id,
  instant,
  listOf,
  number,
  or,
  partial,
  record,
  type Shape,
} from '../shapes';
import { createFullName } from '../values';
import { gender, title } from './people';
import { recordsOf } from './reading';
import type { CountryRecord, ProvinceRecord } from './reference';

export interface LoyaltyAccount {
  number: string;
  pointsAccumulated?: number;
  loyaltyTier?: { description: string };
}

export interface UserProfile {
  userLogonName: string;
  email: string;
  displayName: string;
  firstName: string;
  middleName?: string;
  lastName: string;
  userTitle?: string;
  gender?: string;
  /** "YYYY-MM-DD" */
  birthDate?: string;
  nationality?: Partial<CountryRecord>;
  userPassport?: string;
  nationalId?: string;
  mobileNumber?: string;
  phoneNumber?: string;
  /** Two letters: the country of the number's dial code. */
  mobileNumberCode?: string;
  phoneNumberCode?: string;
  addressLine?: string;
  addressLine2?: string;
  /** City of the address. */
  userDistrict?: string;
  /** Province of the address. */
  userCity?: Partial<ProvinceRecord>;
  userCountry?: Partial<CountryRecord>;
  postalCode?: string;
  userZipCode?: string;
  loyaltyAccount?: LoyaltyAccount;
  userLoyaltyNumber: string;
  vip?: unknown;
  /** Linked sign-in methods; absent until they are known. */
  social?: string[];
  /** Older API only, like the next one. */
  userId?: string;
  /** Address of the picture. */
  photo?: string;
  /** The card of a member of the loyalty club; known with the sign-in methods. */
  aurel?: { aurelCardNumber: string; aurelAvailableBalances: number };
}

export interface Trip {
  reservationNumber: string;
  reservationLocator: string;
  journeys: TripJourney[];
  totalAmount: number;
  unpaidMoney: number;
  currency: string;
  /** ISO 8601 */
  createdAt: string;
  currencyFormat?: string;
  isMmbAllowed: boolean;
  isOciAllowed: boolean;
  hasRestrictedBookingStatus?: boolean;
  /** Card brand of the payment. */
  cardImageName: string | null;
  primaryPassengerName: string;
  passengerCount: number;
  /** Both ends of the first journey, e.g. "DAD - SGN". */
  flights: string;
  status: TripStatus;
}

export const TripStatus = { Cancelled: 0, Paid: 1, Unpaid: 2 } as const;

export type TripStatus = (typeof TripStatus)[keyof typeof TripStatus];

export interface TripEnd {
  airport: { code: string; name?: string };
  scheduledTime?: string;
  localScheduledTime?: string;
}

export interface TripJourney {
  departure: { scheduledTime?: string; localScheduledTime?: string };
  segments: { departure?: TripEnd; arrival?: TripEnd }[];
  reservationStatus: { cancelled: boolean };
}

export interface PastCityPair {
  departureAirportCode: string;
  arrivalAirportCode: string;
}

export interface EmergencyContactRecord {
  emergencyContactId: Id;
  contactFirstName: string;
  contactLastName: string;
  emergencyPhoneNumber: string;
  emergencyPhoneNumberCode: string;
  relationship: string;
}

/** A movement on a club member's card, as the older API tells it. */
export interface ClubTransaction {
  transactionDate: string;
  transactionType: 'PAYMENT' | 'TOPUP' | 'TOPUP_PROMOTION';
  transactionAmount: number;
  transactionCurrency: string;
  balance: number;
  cardNumber: string;
  /** The reservation code. */
  narrative: string;
  bank?: string;
}

export interface PreferredAirport {
  code: string;
  airportName: string;
}

export interface PreferredAncillary {
  /** Name of the category. */
  ancillaryCategoryIdentifier: string;
  ancillaryItemKey: string;
}

/** A traveller with a usual trip, for booking in one step. The backend stores it as it is. */
export interface PreferenceProfile {
  /** A new profile has none yet. */
  id?: Id;
  isDefault?: boolean;
  passengerProfile: {
    title?: string;
    firstName: string;
    lastName: string;
    gender?: string;
    birthDate?: string;
    address?: {
      address1?: string;
      city?: string;
      postalCode?: string;
      location?: { country?: Partial<CountryRecord>; province?: Partial<ProvinceRecord> };
    };
    personalContactInformation?: { phoneNumber?: string; email?: string };
  };
  passport?: { number?: string };
  /** In kg. */
  weight?: { amount?: string | number };
  destination?: { departureAirport?: PreferredAirport | null; arrivalAirport?: PreferredAirport | null };
  /** When the flight may leave; both "HH:mm". */
  travelOptionsTimeRange?: { start?: string; end?: string };
  /** The key of a seat zone. */
  seat?: { parameterKey: string } | null;
  ancillaries?: PreferredAncillary[];
  serviceRequests?: { serviceRequest: { key: string; code: string } }[];
}

export interface ArticleTag {
  key: string;
  icon: string;
}

const words = or(anyText, '');
const place = record({ code: anyText }, { name: anyText });

/** The searches of the past come with the profile, whichever backend sends it. */
export interface ReadProfile extends UserProfile {
  userData?: { cityPairHistory?: PastCityPair[] };
}

const profile = record(
  { userLogonName: words, email: words, displayName: words, firstName: words, lastName: words },
  {
    middleName: anyText,
    userTitle: title,
    gender,
    birthDate: day,
    nationality: place,
    userPassport: anyText,
    nationalId: anyText,
    mobileNumber: anyText,
    phoneNumber: anyText,
    mobileNumberCode: anyText,
    phoneNumberCode: anyText,
    addressLine: anyText,
    addressLine2: anyText,
    userDistrict: anyText,
    userCity: place,
    userCountry: place,
    postalCode: anyText,
    userZipCode: anyText,
    userLoyaltyNumber: anyText,
    loyaltyAccount: record(
      { number: words },
      { pointsAccumulated: number, loyaltyTier: record({ description: anyText }) },
    ),
    social: listOf(anyText),
    userId: anyText,
    photo: anyText,
    aurel: record({ aurelCardNumber: anyText, aurelAvailableBalances: or(number, 0) }),
    userData: partial({
      cityPairHistory: recordsOf(record({ departureAirportCode: anyText, arrivalAirportCode: anyText })),
    }),
  },
);

/** What a backend leaves out of a profile follows from the rest. */
export const userProfile: Shape<ReadProfile> = (received) => {
  const said = profile(received);
  if (!said) return undefined;
  const { userZipCode = said.postalCode } = said;
  return {
    ...said,
    email: said.email || said.userLogonName,
    displayName: said.displayName || createFullName(said.firstName, said.middleName, said.lastName),
    userLoyaltyNumber: said.userLoyaltyNumber || (said.loyaltyAccount?.number ?? ''),
    ...(userZipCode !== undefined && { userZipCode, postalCode: userZipCode }),
  };
};

export const emergencyContact: Shape<EmergencyContactRecord> = record({
  emergencyContactId: givenId,
  contactFirstName: words,
  contactLastName: words,
  emergencyPhoneNumber: words,
  emergencyPhoneNumberCode: words,
  relationship: words,
});

const amount = or(number, 0);

/** "2026-03-01" alone says enough, too. */
const dayOrTime: Shape<string> = (received) => instant(received) ?? day(received);

/** Of another kind than the known ones it stays in the list, which doesn't show it. */
export const clubTransaction = record(
  {
    transactionDate: dayOrTime,
    transactionType: anyText,
    transactionAmount: amount,
    transactionCurrency: words,
    balance: amount,
    cardNumber: words,
    narrative: words,
  },
  { bank: anyText },
) as Shape<unknown> as Shape<ClubTransaction>;

/** The backend gives back what the form has made. */
export const travelProfile: Shape<PreferenceProfile> = record(
  {
    passengerProfile: or(record({ firstName: words, lastName: words }), { firstName: '', lastName: '' }),
  },
  { id: givenId, isDefault: anyFlag },
);
