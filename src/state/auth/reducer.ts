import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { isFilled } from '../emptyRecord';
import { clear_token, loginSocialSuccess } from '../sharedActions';
import {
  clear_history_airport,
  createUserProfilePreferencesFail,
  createUserProfilePreferencesOk,
  deleteUserAccountFail,
  deleteUserAccountOK,
  get_all_promotion_fail,
  get_all_promotion_ok,
  get_all_tag_fail,
  get_all_tags,
  get_all_tags_ok,
  get_emergency_success,
  get_history_airport_ok,
  get_transaction_history,
  get_transaction_history_fail,
  get_transaction_history_success,
  getHistoryFlight,
  getHistoryFlight_fail,
  getHistoryFlight_ok,
  getProfile,
  getProfileFail,
  getProfileSuccess,
  getUserProfilePreferencesOk,
  linkAccountSocial,
  linkingSocial_fail,
  loginSocialCreateVerify,
  redirectChangePasswordFail,
  redirectChangePasswordSuccess,
  register_fingerprint_face_success,
  removeFingerprintFace,
  setMandatoryInfoRequired,
  setSelectedUserProfilePreferences,
  signInSuccess,
  updateUserProfilePreferencesFail,
  updateUserProfilePreferencesOk,
} from './actions';
import type { AuthState, LoginResult } from './types';

const initialState = (): AuthState => ({
  token: '',
  owner: '',
  fingerprintFace: false,
  infoUser: {},
  promotions: [],
  total_promotion: 0,
  tags: [],
  loading: false,
  historyFlight: [],
  historyAirport: [],
  historyDeparture: [],
  emergencyContacts: [],
  transactionHistory: [],
  redirectChangePasswordLink: '',
  userProfilePreferences: [],
});

/**
 * The profile follows. Until then, or without it, the login has told who is there. One that adds a further way into the
 * account tells nothing.
 */
function signIn(state: AuthState, login: LoginResult): void {
  const { accessToken, userName, userId, displayName, firstName = '', middleName, lastName = '' } = login;
  state.token = accessToken;
  state.owner = userId || userName || state.owner || accessToken;
  if (!userName && isFilled(state.infoUser)) return;
  state.infoUser = {
    userLogonName: userName,
    email: userName,
    userLoyaltyNumber: login.loyaltyNumber ?? '',
    ...{ userId, displayName, firstName, middleName, lastName },
  };
}

/** Clears what belongs to the traveller: the next one must find nothing of it. */
function signOut(state: AuthState): void {
  state.token = '';
  state.owner = '';
  state.loading = false;
  state.historyFlight = [];
  state.historyAirport = [];
  state.historyDeparture = [];
  state.emergencyContacts = [];
  state.transactionHistory = [];
  state.userProfilePreferences = [];
  state.selectedPreferenceProfile = undefined;
}

function dropSocialSignUp(state: AuthState): void {
  state.mandatoryInfoRequired = undefined;
}

export const userReducer = createReducer(initialState, (builder) => {
  builder
    // Signing in and out
    .addCase(loginSocialSuccess, (state, { payload }) => {
      signIn(state, payload);
      dropSocialSignUp(state);
    })
    .addCase(loginSocialCreateVerify, dropSocialSignUp)
    .addCase(signInSuccess, (state, { payload }) => signIn(state, payload))
    .addCase(setMandatoryInfoRequired, (state, { payload }) => {
      state.mandatoryInfoRequired = payload;
      state.loading = false;
    })
    .addCase(register_fingerprint_face_success, (state, { payload }) => {
      state.fingerprintFace = true;
      if (payload.token) state.token = payload.token;
    })
    .addCase(removeFingerprintFace, (state) => {
      state.fingerprintFace = false;
    })
    .addCase(getProfileFail, signOut)

    // Profile
    .addCase(getProfile, (state) => {
      state.loading = true;
    })
    .addCase(getProfileSuccess, (state, { payload }) => {
      state.infoUser = payload;
      state.loading = false;
      dropSocialSignUp(state);
    })
    .addCase(get_history_airport_ok, (state, { payload }) => {
      state.historyAirport = payload.data;
      state.historyDeparture = payload.departure;
    })
    .addCase(clear_history_airport, (state) => {
      state.historyAirport = [];
      state.historyDeparture = [];
    })
    .addCase(linkAccountSocial, (state) => {
      state.loading = true;
    })

    // The club's password
    .addCase(redirectChangePasswordSuccess, (state, { payload }) => {
      state.redirectChangePasswordLink = payload;
    })
    .addCase(redirectChangePasswordFail, (state) => {
      state.redirectChangePasswordLink = '';
    })

    // Trips, transactions and contacts
    .addCase(getHistoryFlight, (state) => {
      state.loading = true;
    })
    .addCase(getHistoryFlight_ok, (state, { payload }) => {
      state.historyFlight = payload;
      state.loading = false;
    })
    .addCase(get_transaction_history_success, (state, { payload }) => {
      state.transactionHistory = payload;
    })
    .addCase(get_emergency_success, (state, { payload }) => {
      state.emergencyContacts = payload;
    })

    // Preference profiles
    .addCase(getUserProfilePreferencesOk, (state, { payload }) => {
      state.userProfilePreferences = payload;
      state.userProfilePreferencesActionSuccess = undefined;
    })
    .addCase(setSelectedUserProfilePreferences, (state, { payload }) => {
      state.selectedPreferenceProfile = payload;
    })

    // Articles of the older API
    .addCase(get_all_promotion_ok, (state, { payload }) => {
      state.promotions = payload.articles;
      state.total_promotion = payload.total_articles;
    })
    .addCase(get_all_promotion_fail, (state) => {
      state.promotions = [];
      state.total_promotion = 0;
    })
    .addCase(get_all_tags_ok, (state, { payload }) => {
      state.tags = payload.tags;
    })

    .addMatcher(isAnyOf(linkingSocial_fail, deleteUserAccountFail, getHistoryFlight_fail), (state) => {
      state.loading = false;
    })
    .addMatcher(isAnyOf(clear_token, deleteUserAccountOK), (state, action) => {
      signOut(state);
      state.infoUser = {};
      state.hasEndedUnasked = clear_token.match(action) ? action.payload?.isUnasked : undefined;
    })
    .addMatcher(isAnyOf(createUserProfilePreferencesOk, updateUserProfilePreferencesOk), (state) => {
      state.userProfilePreferencesActionSuccess = true;
    })
    .addMatcher(isAnyOf(createUserProfilePreferencesFail, updateUserProfilePreferencesFail), (state) => {
      state.userProfilePreferencesActionSuccess = false;
    })
    .addMatcher(isAnyOf(get_transaction_history, get_transaction_history_fail), (state) => {
      state.transactionHistory = [];
    })
    .addMatcher(isAnyOf(get_all_tags, get_all_tag_fail), (state) => {
      state.tags = [];
    });
});
