import type { ArticleTag, PastCityPair, PreferenceProfile, UserProfile } from '@/core/records/account';
import type { ClubTransaction } from '@/core/records/clubTransactions';
import type { Article } from '@/core/records/content';
import type { EmergencyContactRecord } from '@/core/records/emergencyContacts';
import type { Trip } from '@/core/records/trips';
import type { Id } from '@/core/shapes';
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
export type SocialSignUp = SocialLoginPayload & Partial<LoginResult>;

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

export interface CityPairHistory {
  data: PastCityPair[];
  /** The distinct departure airports, in their first order. */
  departure: string[];
}

export interface EmergencyContactBody {
  ContactFirstName: string;
  ContactLastName: string;
  EmergencyPhoneNumber: string;
  EmergencyPhoneNumberCode: string;
  Relationship: string;
  /** A new contact has none yet. */
  emergencyContactId?: Id;
}

/** Something that the traveller has saved a moment ago. */
export interface OwnChange {
  kind: 'profile' | 'contacts' | 'travelProfiles' | 'favorites';
  id: Id;
  /** All of a new record, or what is new in a known one; absent for one that is gone. */
  members?: object;
  isNew: boolean;
  /** Until then a reading may be older than this change. */
  until: number;
}

export interface TransactionHistoryEntry extends ClubTransaction {
  /** In the form in which the list shows it. */
  date: string;
  titleKey: string;
  amount: string;
  balanceFormat: string;
}

// --- Slice ---

export interface AuthState {
  /** Whose session has ended otherwise than by logging out. What they had typed is there until somebody else logs in. */
  awaited?: string;
  /** How many sessions have ended for good: by logging out, or with the account. */
  endedSessions: number;
  /** Empty: signed out. */
  token: string;
  /** The traveller whose session it is, the same for each of its tokens. Empty: signed out. */
  owner: string;
  /** Read it by `selectUser`: it counts only while there is a token. */
  infoUser: UserProfile | EmptyRecord;
  promotions: Article[];
  total_promotion: number;
  tags: ArticleTag[];
  ownChanges: OwnChange[];
  /** Until the profile has come only the traveller's name and address are known. */
  hasProfile: boolean;
  historyFlight: Trip[];
  historyAirport: PastCityPair[];
  historyDeparture: string[];
  mandatoryInfoRequired?: SocialSignUp;
  /** Absent until it is known: an empty list says that there is nobody. */
  emergencyContacts?: EmergencyContactRecord[];
  transactionHistory: TransactionHistoryEntry[];
  /** Address of the loyalty club's change-password page. */
  redirectChangePasswordLink: string;
  userProfilePreferences?: PreferenceProfile[];
}
