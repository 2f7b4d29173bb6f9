import { backendClients } from '@/app/core/clients';
import type { PreferenceProfile } from '@/app/core/records/account';
import { listIn, readEach } from '@/app/core/records/reading';
import { anyRecord } from '@/app/core/shapes';
import type { Enveloped } from '../http';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from './actions';
import { onOwnRequest } from './ownRequest';

// Only the serverless backend keeps preference profiles.
export const profilesPath = '/mobile/users/profilePreferences';

export async function readProfiles(): Promise<PreferenceProfile[]> {
  const { data } = await backendClients.sls.get<Enveloped<unknown[]>>(profilesPath);
  // A `null` in a profile is a choice.
  return readEach(listIn(data.data), anyRecord<PreferenceProfile>);
}

export const loadPreferenceProfiles = onOwnRequest(
  getUserProfilePreferences,
  async () => getUserProfilePreferencesOk(await readProfiles()),
  getUserProfilePreferencesFail,
);
