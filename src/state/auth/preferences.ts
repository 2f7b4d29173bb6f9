import { backendClients } from '@/app/core/clients';
import { type Enveloped, listIn } from '../http';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from './actions';
import { onOwnRequest } from './ownRequest';
import type { PreferenceProfile } from './types';

// Only the serverless backend keeps preference profiles.
export const profilesPath = '/mobile/users/profilePreferences';

export async function readProfiles(): Promise<PreferenceProfile[]> {
  const { data } = await backendClients.sls.get<Enveloped<PreferenceProfile[] | undefined>>(profilesPath);
  return listIn(data.data);
}

export const loadPreferenceProfiles = onOwnRequest(
  getUserProfilePreferences,
  async () => getUserProfilePreferencesOk(await readProfiles()),
  getUserProfilePreferencesFail,
);
