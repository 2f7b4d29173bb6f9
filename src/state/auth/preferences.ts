import { backendClients } from '@/app/core/clients';
import { tellAnd } from '../effects';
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

export const loadPreferenceProfiles = onOwnRequest(
  getUserProfilePreferences,
  async () => {
    const { data } = await backendClients.sls.get<Enveloped<PreferenceProfile[] | undefined>>(profilesPath);
    return getUserProfilePreferencesOk(listIn(data.data));
  },
  tellAnd(getUserProfilePreferencesFail),
);
