import type { Article } from '@/app/core/records/content';
import type { CountryRecord, ProvinceRecord } from '@/app/core/records/reference';
import type { EmptyRecord } from '../emptyRecord';

// --- Signing in ---

export const LoginStatus = {
  Done: 2,
  /** The traveller's name or e-mail is missing. */
  MandatoryInfoRequired: 3,
  /** The traveller has to prove that the e-mail address is theirs. */
  VerifyEmailOwnership: 4,
} as const;
export type LoginStatus = (typeof LoginStatus)[keyof typeof LoginStatus];

export interface LoginResult {
  userName: string;
  displayName: string;
  firstName?: string;
  middleName?: string;
  lastName?: string;
  loyaltyNumber?: string;
  accessToken: string;
  /** Id of the Firebase user. */
  userId?: string;
  /** The sign-in method, for analytics. */
  trackingProvider?: string;
  status?: LoginStatus;
  actionCode?: string;
  showLoading?: boolean;
}

/** What a provider's sign-in hands over, and the whole body of the request. */
export interface SocialLoginPayload {
  token: string;
  provider: string;
  firstName?: string;
  lastName?: string;
  appleAuthorizationCode?: string;
  /** The push service's id of this device. */
  playerId?: string;
  userOS?: number;
  /** Added by the sign-up step. */
  email?: string;
  password?: string;
}

/** A social sign-in that can't finish before the traveller has done something. */
export type SocialSignUp = SocialLoginPayload &
  Partial<LoginResult> & {
    /** ISO 8601; set while the e-mail address is to be proved. */
    timestamp?: string;
  };

export type OtpAction = 'registration' | 'password_reset' | 'email_ownership';

export interface OtpRequest {
  email: string;
  action: OtpAction;
  /** The code as typed. */
  pin: string;
  userLogonName?: string;
  password?: string;
}

export interface PasswordReset {
  email: string;
  userLogonName?: string;
  pin: string;
  password: string;
}

export interface PasswordChange {
  email: string;
  userLogonName?: string;
  oldPassword: string;
  password: string;
}

// --- The traveller ---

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

interface TripEnd {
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

export interface CityPairHistory {
  data: PastCityPair[];
  /** The distinct departure airports, in their first order. */
  departure: string[];
}

export interface EmergencyContactRecord {
  emergencyContactId: string;
  contactFirstName: string;
  contactLastName: string;
  emergencyPhoneNumber: string;
  emergencyPhoneNumberCode: string;
  relationship: string;
}

export interface EmergencyContactBody {
  ContactFirstName: string;
  ContactLastName: string;
  EmergencyPhoneNumber: string;
  EmergencyPhoneNumberCode: string;
  Relationship: string;
  /** A new contact has none yet. */
  emergencyContactId?: string;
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

export interface TransactionHistoryEntry extends ClubTransaction {
  /** In the form in which the list shows it. */
  date: string;
  titleKey: string;
  amount: string;
  balanceFormat: string;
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
  id?: string;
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

// --- Slice ---

export interface AuthState {
  /** Whose session has ended otherwise than by logging out. What they had typed is there until somebody else logs in. */
  awaited?: string;
  /** Those that have ended for good: by logging out, or with the account. */
  endedSessions: number;
  /** Empty: signed out. */
  token: string;
  /** The traveller whose session it is, the same for each of its tokens. Empty: signed out. */
  owner: string;
  /** A device lock of the older API was registered. */
  fingerprintFace: boolean;
  /** Read it by `selectUser`: it counts only while there is a token. */
  infoUser: UserProfile | EmptyRecord;
  promotions: Article[];
  total_promotion: number;
  tags: ArticleTag[];
  /** Until the profile has come only the traveller's name and address are known. */
  hasProfile: boolean;
  historyFlight: Trip[];
  historyAirport: PastCityPair[];
  historyDeparture: string[];
  mandatoryInfoRequired?: SocialSignUp;
  /** Absent until it is known, like the next list: an empty one says that there is nobody. */
  emergencyContacts?: EmergencyContactRecord[];
  transactionHistory: TransactionHistoryEntry[];
  /** Address of the loyalty club's change-password page. */
  redirectChangePasswordLink: string;
  userProfilePreferences?: PreferenceProfile[];
  /** Outcome of the last change of a preference profile. */
  userProfilePreferencesActionSuccess?: boolean;
  /** Chosen for booking in one step. */
  selectedPreferenceProfile?: PreferenceProfile | null;
}
