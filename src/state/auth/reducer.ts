/*
 * Keeps who is signed in, what is known of them and the lists of their account pages. A login sets
 * the token, the owner and a provisional profile; getProfileSuccess replaces that profile and sets
 * hasProfile. clear_token and deleteUserAccountOK share one matcher that ends the session.
 * Matchers run after the case of the same action. The reducers write to an Immer draft, so the
 * assignments below change no earlier state.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { pick } from 'es-toolkit';
import { isFilled } from '../emptyRecord';
import { keepAs } from '../keepAs';
import { clear_token, isUnaskedEnd, loginSocialSuccess } from '../sharedActions';
import * as actions from './actions';
import type { AuthState, LoginResult } from './types';

const initialState = (): AuthState => ({
  token: '',
  owner: '',
  endedSessions: 0,
  infoUser: {},
  promotions: [],
  total_promotion: 0,
  tags: [],
  ownChanges: [],
  hasProfile: false,
  historyFlight: [],
  historyAirport: [],
  historyDeparture: [],
  transactionHistory: [],
  redirectChangePasswordLink: '',
});

/**
 * Begins a session with what the login has told of its owner: their profile follows, or can't be had. A login that only adds a
 * further way into the account tells nothing of them.
 */
function signIn(state: AuthState, login: LoginResult): void {
  const { accessToken, userName, userId, displayName, firstName = '', middleName, lastName = '' } = login;
  state.token = accessToken;
  state.awaited = undefined;
  state.owner = userId || userName || state.owner || accessToken;
  // A login without a log-on name doesn't overwrite a record that is already filled, and
  // hasProfile stays as it was. Token and owner are renewed all the same.
  if (!userName && isFilled(state.infoUser)) return;
  state.hasProfile = false;
  state.infoUser = {
    userLogonName: userName,
    email: userName,
    userLoyaltyNumber: login.loyaltyNumber ?? '',
    userId,
    displayName,
    firstName,
    middleName,
    lastName,
  };
}

/** Clears what belongs to the traveller: the next one must find nothing of it. */
function signOut(state: AuthState): void {
  state.token = '';
  state.owner = '';
  state.ownChanges = [];
  state.hasProfile = false;
  state.historyFlight = [];
  state.historyAirport = [];
  state.historyDeparture = [];
  state.emergencyContacts = undefined;
  state.transactionHistory = [];
  state.userProfilePreferences = undefined;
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
    .addCase(actions.loginSocialCreateVerify, dropSocialSignUp)
    .addCase(actions.signInSuccess, (state, { payload }) => signIn(state, payload))
    .addCase(actions.setMandatoryInfoRequired, keepAs('mandatoryInfoRequired'))
    .addCase(actions.ownerAwaited, keepAs('awaited'))

    // Profile
    .addCase(actions.getProfileSuccess, (state, { payload }) => {
      // The profile doesn't say by what its owner logs in, so that stays: it is asked for by itself.
      state.infoUser = { ...pick(state.infoUser, ['social', 'aurel']), ...payload };
      state.hasProfile = true;
      dropSocialSignUp(state);
    })
    .addCase(actions.getWaysInOk, (state, { payload }) => {
      // Merges, so that fields the payload doesn't name stay. getProfileSuccess replaces the
      // record instead, but for social and aurel.
      Object.assign(state.infoUser, payload);
    })
    .addCase(actions.takeOverNames, (state, { payload }) => {
      Object.assign(state.infoUser, payload);
    })
    .addCase(actions.ownChangesSaved, keepAs('ownChanges'))
    .addCase(actions.get_history_airport_ok, (state, { payload }) => {
      state.historyAirport = payload.data;
      state.historyDeparture = payload.departure;
    })
    .addCase(actions.clear_history_airport, (state) => {
      state.historyAirport = [];
      state.historyDeparture = [];
    })

    // The club's password
    .addCase(actions.redirectChangePasswordSuccess, keepAs('redirectChangePasswordLink'))
    .addCase(actions.redirectChangePasswordFail, (state) => {
      state.redirectChangePasswordLink = '';
    })

    // Trips, transactions and contacts
    .addCase(actions.getHistoryFlight_ok, keepAs('historyFlight'))
    .addCase(actions.get_transaction_history_success, keepAs('transactionHistory'))
    .addCase(actions.get_emergency_success, keepAs('emergencyContacts'))

    // Preference profiles
    .addCase(actions.getUserProfilePreferencesOk, keepAs('userProfilePreferences'))

    // Articles of the older API
    .addCase(actions.get_all_promotion_ok, (state, { payload }) => {
      state.promotions = payload.articles;
      state.total_promotion = payload.total_articles;
    })
    .addCase(actions.get_all_promotion_fail, (state) => {
      state.promotions = [];
      state.total_promotion = 0;
    })
    .addCase(actions.get_all_tags_ok, (state, { payload }) => {
      state.tags = payload.tags;
    })

    .addMatcher(isAnyOf(clear_token, actions.deleteUserAccountOK), (state, action) => {
      const isAwaited = isUnaskedEnd(action);
      // Has to be read before signOut, which empties the owner. After an end that nobody asked
      // for, the name stays here until a login clears it.
      state.awaited = isAwaited ? state.owner : undefined;
      // An end that nobody asked for isn't counted.
      if (!isAwaited) state.endedSessions += 1;
      signOut(state);
      // signOut leaves the record to its caller, so it is emptied here.
      state.infoUser = {};
    })
    .addMatcher(isAnyOf(actions.get_transaction_history, actions.get_transaction_history_fail), (state) => {
      // Emptied when the request starts and again when it fails, so that an earlier list doesn't
      // stand in the meantime.
      state.transactionHistory = [];
    })
    .addMatcher(isAnyOf(actions.get_all_tags, actions.get_all_tag_fail), (state) => {
      state.tags = [];
    });
});
