/*
 * Reads the signed-in traveller's preference profiles into the store, with the app's own changes
 * laid over the backend's list. The effects that change profiles use the same two readers to see
 * whether a change has been made.
 */
import { type PreferenceProfile, travelProfile } from '@/core/records/account';
import type { EffectApi } from '../effects';
import { callForRecords, getPatiently } from '../http';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from './actions';
import { ownChanges } from './ownChanges';
import { onOwnRequest } from './ownRequest';
import { orNothing } from './profile';

// Only the serverless backend keeps preference profiles.
export const profilesPath = '/mobile/users/profilePreferences';

/**
 * A traveller unknown to the backend has an empty list; other failures are thrown.
 */
export const fetchStored = async () =>
  (await orNothing(callForRecords({ sls: getPatiently(profilesPath), read: travelProfile }))) ?? [];

export const fetchProfiles = async (api: EffectApi): Promise<PreferenceProfile[]> =>
  ownChanges<PreferenceProfile>(api, 'travelProfiles').over(await fetchStored());

export const loadPreferenceProfiles = onOwnRequest(
  getUserProfilePreferences,
  async (_, api) => getUserProfilePreferencesOk(await fetchProfiles(api)),
  getUserProfilePreferencesFail,
);
