import { type PreferenceProfile, travelProfile } from '@/app/core/records/account';
import type { EffectApi } from '../effects';
import { callForRecords, get } from '../http';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from './actions';
import { ownChanges } from './ownChanges';
import { onOwnRequest } from './ownRequest';

// Only the serverless backend keeps preference profiles.
export const profilesPath = '/mobile/users/profilePreferences';

export async function fetchProfiles(api: EffectApi): Promise<PreferenceProfile[]> {
  const profiles = await callForRecords({ sls: get(profilesPath), read: travelProfile });
  return ownChanges<PreferenceProfile>(api, 'travelProfiles').over(profiles);
}

export const loadPreferenceProfiles = onOwnRequest(
  getUserProfilePreferences,
  async (_, api) => getUserProfilePreferencesOk(await fetchProfiles(api)),
  getUserProfilePreferencesFail,
);
