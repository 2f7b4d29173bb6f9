/*
 * Fills the account state with a traveller's session, ends it in two ways and compares the result
 * with a state that no action has touched. The one difference allowed is the count of ended
 * sessions.
 */
import { describe, expect, it } from 'vitest';
import type { PreferenceProfile, UserProfile } from '@/core/records/account';
import type { EmergencyContactRecord } from '@/core/records/emergencyContacts';
import type { Trip } from '@/core/records/trips';
import { clear_token } from '../sharedActions';
import {
  deleteUserAccountOK,
  get_emergency_success,
  get_history_airport_ok,
  get_transaction_history_success,
  getHistoryFlight_ok,
  getProfileSuccess,
  getUserProfilePreferencesOk,
  signInSuccess,
} from './actions';
import { userReducer } from './reducer';
import type { LoginResult, TransactionHistoryEntry } from './types';

type Action = Parameters<typeof userReducer>[1];

/**
 * An undefined state makes the reducer begin with its initial one, and the empty type matches no
 * case. Without actions this gives just that initial state.
 */
const stateAfter = (...actions: Action[]) =>
  actions.reduce(userReducer, userReducer(undefined, { type: '' }));

const profile = { email: 'an@example.com' } as UserProfile;
const signedIn = [
  signInSuccess({ accessToken: 'secret' } as LoginResult),
  getProfileSuccess(profile),
  getHistoryFlight_ok([{} as Trip]),
  get_history_airport_ok({
    data: [{ departureAirportCode: 'DAD', arrivalAirportCode: 'SGN' }],
    departure: ['DAD'],
  }),
  get_emergency_success([{} as EmergencyContactRecord]),
  get_transaction_history_success([{} as TransactionHistoryEntry]),
  getUserProfilePreferencesOk([{} as PreferenceProfile]),
];

describe('whoever signs in next finds nothing of the traveller before', () => {
  it.each([
    ['signing out', clear_token()],
    ['deleting the account', deleteUserAccountOK(undefined)],
  ])('after %s', (_, leaving) => {
    // toEqual passes over keys whose value is undefined, so fields that were set to undefined
    // count as equal to absent ones.
    expect(stateAfter(...signedIn, leaving)).toEqual({ ...stateAfter(), endedSessions: 1 });
  });
});
