import { backendClients } from '@/app/core/clients';
import { type PreferenceProfile, travelProfile } from '@/app/core/records/account';
import { readRecords } from '@/app/core/records/reading';
import type { EffectApi } from '../effects';
import type { Enveloped } from '../http';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from './actions';
import { ownChanges } from './ownChanges';
import { onOwnRequest } from './ownRequest';

// Only the serverless backend keeps preference profiles.
export const profilesPath = '/mobile/users/profilePreferences';

export async function readProfiles(api: EffectApi): Promise<PreferenceProfile[]> {
  const { data } = await backendClients.sls.get<Enveloped<unknown>>(profilesPath);
  return ownChanges<PreferenceProfile>(api, 'travelProfiles').over(readRecords(data.data, travelProfile));
}

export const loadPreferenceProfiles = onOwnRequest(
  getUserProfilePreferences,
  async (_, api) => getUserProfilePreferencesOk(await readProfiles(api)),
  getUserProfilePreferencesFail,
);
