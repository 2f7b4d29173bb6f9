/*
 * Declares the Redux actions that drive the account part of the app. Each creator fixes a type
 * string and the shape of its payload; nothing here runs or holds state. Many form groups: a
 * request, then a success and a fail action that report how it went. club.ts shows the pattern,
 * where `onRequest` ties a handler to the request and the handler returns the success action. A
 * failure's payload, where it has one, is `unknown`, so readers must narrow it before use.
 */
import { createAction } from '@reduxjs/toolkit';
import type { ArticleTag, PreferenceProfile, UserProfile } from '@/core/records/account';
import type { Article } from '@/core/records/content';
import type { EmergencyContactRecord } from '@/core/records/emergencyContacts';
import type { Trip } from '@/core/records/trips';
import type { Edit } from './edit';
import type { SignUpForm } from './profileRequests';
import type {
  CityPairHistory,
  EmergencyContactBody,
  LoginResult,
  OtpRequest,
  OwnChange,
  PasswordChange,
  PasswordReset,
  SocialLoginPayload,
  SocialSignUp,
  TransactionHistoryEntry,
} from './types';

// Signing in
export const signIn = createAction<Record<string, unknown>>('SIGN_IN');
/**
 * Can begin a session without `signIn`: club.test.ts dispatches it directly with `accessToken:
 * 'session'` and then finds `token: 'session'` in the auth state.
 */
export const signInSuccess = createAction<LoginResult>('SIGN_IN_SUCCESS');
export const signInFail = createAction<unknown>('SIGN_IN_FAIL');
/**
 * The payload has one of two shapes, so a handler must tell them apart before it reads what just
 * one of them has.
 */
export const loginSocial = createAction<SocialLoginPayload | SocialSignUp>('LOGIN_SOCIAL');
export const loginSocialCreateVerify = createAction<unknown>('LOGIN_SOCIAL_CREATE_VERIFY');
/**
 * Takes the same `SocialSignUp` that `loginSocial` accepts, so by its type the payload can be
 * handed on to `loginSocial` unchanged.
 */
export const setMandatoryInfoRequired = createAction<SocialSignUp>('MANDATORY_INFO_REQUIRED');
export const verifyEmailOwnership = createAction<SocialSignUp>('VERIFY_EMAIL_OWNERSHIP');
export const registerFingerprintFace = createAction<{ userId: string }>('REGISTER_FINGERPRINT_FACE');
export const removeFingerprintFace = createAction<{ userId: string }>('REMOVE_FINGERPRINT_FACE');

// Registration and one-time passwords
export const signUp = createAction<SignUpForm>('SIGN_UP');
/** Carries the backend's word for the outcome; empty where it has none. */
export const signUpSuccess = createAction<string>('SIGN_UP_SUCCESS');
export const signUpFail = createAction<unknown>('SIGN_UP_FAIL');
export const verifyOtp = createAction<OtpRequest>('OTP_VERIFICATION');
export const verifyOtpOk = createAction<unknown>('OTP_VERIFICATION_OK');
export const verifyOtpFail = createAction<unknown>('OTP_VERIFICATION_FAIL');

// Passwords
export const forgotPass = createAction<{ email: string }>('CHANGE_PASSWORD');
/**
 * Shares its prefix `CHANGE_PASSWORD` with the request above, while a change by somebody logged in
 * has types of its own. Code that matches on strings must keep the two apart. `userLogonName` may
 * be missing.
 */
export const fotgotPassSuccess = createAction<{ outcome: string; userLogonName?: string }>(
  'CHANGE_PASSWORD_SUCCESS',
);
export const forgotPassFail = createAction<unknown>('CHANGE_PASSWORD_FAIL');
export const resetPassword = createAction<PasswordReset>('RESET_PASSWORD');
export const resetPasswordOk = createAction<string>('RESET_PASSWORD_OK');
export const resetPasswordFail = createAction<unknown>('RESET_PASSWORD_FAIL');
export const changeLoggedInUserPassword = createAction<PasswordChange>('CHANGE_LOGGED_IN_USER_PASSWORD');
export const changeLoggedInUserPasswordSuccess = createAction<string>(
  'CHANGE_LOGGED_IN_USER_PASSWORD_SUCCESS',
);
export const changeLoggedInUserPasswordFail = createAction<unknown>('CHANGE_LOGGED_IN_USER_PASSWORD_FAIL');
export const redirectChangePassword = createAction('REDIRECT_CHANGE_PASSWORD');
/**
 * The address arrives already shortened by `findPasswordPage`, which cuts its last three
 * characters, so nobody may trim it again.
 */
export const redirectChangePasswordSuccess = createAction<string>('REDIRECT_CHANGE_PASSWORD_SUCCESS');
/**
 * An empty answer from the club counts as a failure too: `findPasswordPage` throws rather than
 * hand on an empty address.
 */
export const redirectChangePasswordFail = createAction<unknown>('REDIRECT_CHANGE_PASSWORD_FAIL');

/** What a tab holds belongs to somebody whose session had ended before the tab began anew. */
export const ownerAwaited = createAction<string>('OWNER_AWAITED');

// Profile
export const getProfile = createAction('GET_PROFILE_USER');
export const getProfileSuccess = createAction<UserProfile>('GET_PROFILE_SUCCESS');
/** The profile couldn't be had just now. The session goes on: a refusal ends it with `clear_token`. */
export const getProfileFail = createAction<unknown>('GET_PROFILE_FAIL');
/** Asks for the ways to log in, and for the club's card, which is one of them. */
export const getWaysIn = createAction('GET_WAYS_IN');
export const getWaysInOk = createAction<Pick<UserProfile, 'social' | 'aurel'>>('GET_WAYS_IN_OK');
/**
 * After a refusal `infoUser` has no `aurel` at all. Keep it absent: a member whose card couldn't
 * be read must not look like somebody without one.
 */
export const getWaysInFail = createAction<unknown>('GET_WAYS_IN_FAIL');
/** What another tab knows of the same traveller. */
export const takeOverNames = createAction<Partial<UserProfile>>('TAKE_OVER_NAMES');
/**
 * Needs both states of the form, because just the difference is saved. If `before` and `after`
 * differ in the phone number alone, a surname changed elsewhere in the meantime survives.
 */
export const updateProfile = createAction<Edit<Partial<UserProfile>>>('UPDATE_PROFILE');
/** Carries all changes that still hold. */
export const ownChangesSaved = createAction<OwnChange[]>('OWN_CHANGES_SAVED');
export const get_history_airport_ok = createAction<CityPairHistory>('GET_HISTORY_AIRPORT_OK');
export const clear_history_airport = createAction('CLEAR_HISTORY_AIRPORT');
export const linkAccountSocial = createAction<{ data: unknown }>('USER_LINK_SOCIAL');
/**
 * Unlike the other failures here it carries no reason, so a listener learns just that linking
 * failed.
 */
export const linkingSocial_fail = createAction('USER_LINK_SOCIAL_FAIL');
export const unLink = createAction<{ Provider: string }>('USER_UNLINK');
export const deleteUserAccount = createAction('DELETE_USER_ACCOUNT');
export const deleteUserAccountOK = createAction<unknown>('DELETE_USER_ACCOUNT_OK');
export const deleteUserAccountFail = createAction<unknown>('DELETE_USER_ACCOUNT_FAIL');

// Trips and transactions
export const getHistoryFlight = createAction('GET_HISTORY_FLIGHT');
export const getHistoryFlight_ok = createAction<Trip[]>('GET_HISTORY_FLIGHT_OK');
export const getHistoryFlight_fail = createAction<unknown>('GET_HISTORY_FLIGHT_FAIL');
/** "YYYY-MM-DD" */
export const get_transaction_history = createAction<{ startDate: string; endDate: string }>(
  'GET_TRANSACTION_HISTORY',
);
/**
 * Entries come formatted by `transactionEntry`: `amount` is text such as `$200.00`, beside the
 * club's own `transactionAmount`. Answers overtaken by a later request don't show.
 */
export const get_transaction_history_success = createAction<TransactionHistoryEntry[]>(
  'GET_TRANSACTION_HISTORY_SUCCESS',
);
/**
 * Empties the list but leaves the session alone, even where the club answers 401.
 */
export const get_transaction_history_fail = createAction<unknown>('GET_TRANSACTION_HISTORY_FAIL');

// Emergency contacts
export const getEmergency = createAction('EMERGENCY_CONTACT');
/**
 * Records spell their members with a small first letter (`contactFirstName`), the bodies sent
 * below with a capital (`ContactFirstName`), so one can't stand in for the other.
 */
export const get_emergency_success = createAction<EmergencyContactRecord[]>('GET_EMERGENCY_CONTACT_SUCCESS');
export const getEmergencyFail = createAction<unknown>('GET_EMERGENCY_CONTACT_FAIL');
/**
 * Nothing is stored yet, but an `Edit` is still needed: `before` is then the blank form, as
 * `contactBody()` gives it.
 */
export const addEmergency = createAction<Edit<EmergencyContactBody>>('ADD_EMERGENCY');
/**
 * The number isn't saved if the record has become another person's since the form opened.
 */
export const updateEmergency = createAction<Edit<EmergencyContactBody>>('UPDATE_EMERGENCY');

// Preference profiles
export const getUserProfilePreferences = createAction('GET_USER_PROFILE_PREFERENCES');
export const getUserProfilePreferencesOk = createAction<PreferenceProfile[]>(
  'GET_USER_PROFILE_PREFERENCES_OK',
);
export const getUserProfilePreferencesFail = createAction<unknown>('GET_USER_PROFILE_PREFERENCES_FAIL');
export const createUserProfilePreferences = createAction<PreferenceProfile>(
  'CREATE_USER_PROFILE_PREFERENCES',
);
export const createUserProfilePreferencesOk = createAction<unknown>('CREATE_USER_PROFILE_PREFERENCES_OK');
export const createUserProfilePreferencesFail = createAction<unknown>('CREATE_USER_PROFILE_PREFERENCES_FAIL');
/**
 * If the profile was deleted elsewhere meanwhile, saving still keeps the traveller's work: it
 * reappears at the end of the list with the new values.
 */
export const updateUserProfilePreferences = createAction<Edit<PreferenceProfile>>(
  'UPDATE_USER_PROFILE_PREFERENCES',
);
export const updateUserProfilePreferencesOk = createAction<unknown>('UPDATE_USER_PROFILE_PREFERENCES_OK');
export const updateUserProfilePreferencesFail = createAction<unknown>('UPDATE_USER_PROFILE_PREFERENCES_FAIL');
/**
 * Pass a profile that was read from the backend. The type doesn't demand an `id`, and one just
 * filled in, like `early` in changedElsewhere.test.ts, has none.
 */
export const deleteUserProfilePreferences = createAction<PreferenceProfile>(
  'DELETE_USER_PROFILE_PREFERENCES',
);
export const deleteUserProfilePreferencesOk = createAction<unknown>('DELETE_USER_PROFILE_PREFERENCES_OK');
export const deleteUserProfilePreferencesFail = createAction<unknown>('DELETE_USER_PROFILE_PREFERENCES_FAIL');
/**
 * Not a toggle: a profile that is the default already stays so, and any other loses that place.
 */
export const setDefaultUserProfilePreferences = createAction<PreferenceProfile>(
  'SET_DEFAULT_USER_PROFILE_PREFERENCES',
);
export const setDefaultUserProfilePreferencesOk = createAction<unknown>(
  'SET_DEFAULT_USER_PROFILE_PREFERENCES_OK',
);
export const setDefaultUserProfilePreferencesFail = createAction<unknown>(
  'SET_DEFAULT_USER_PROFILE_PREFERENCES_FAIL',
);

// Articles of the older API
// No page lists promotions or tags today.
export const get_all_promotion = createAction<{ limit: number; page: number; searchTag: string } | undefined>(
  'GET_ALL_PROMOTION',
);
export const get_all_promotion_ok = createAction<{ articles: Article[]; total_articles: number }>(
  'GET_ALL_PROMOTION_OK',
);
export const get_all_promotion_fail = createAction<unknown>('GET_ALL_PROMOTION_FAIL');
/**
 * May be called without an argument, as the payload type includes `undefined`; handlers can't
 * count on `limit` and `page`.
 */
export const get_all_tags = createAction<{ limit: number; page: number } | undefined>('GET_ALL_TAGS');
export const get_all_tags_ok = createAction<{ tags: ArticleTag[] }>('GET_ALL_TAGS_OK');
export const get_all_tag_fail = createAction<unknown>('GET_ALL_TAGS_FAIL');
