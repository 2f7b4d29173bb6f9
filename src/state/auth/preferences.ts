import { backendClients } from '@/app/core/clients';
import { ToastError } from '@/app/core/messages';
import { onRequest } from '../effects';
import type { Enveloped } from '../http';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from './actions';
import type { PreferenceProfile } from './types';

// Only the serverless backend keeps preference profiles.
export const profilesPath = '/mobile/users/profilePreferences';

export const loadPreferenceProfiles = onRequest(
  getUserProfilePreferences,
  async (_, { getState }) => {
    const { token } = getState().auth;
    const { data } = await backendClients.sls.get<Enveloped<PreferenceProfile[] | undefined>>(profilesPath);
    // An answer that comes after the traveller has gone is nobody else's business.
    return getState().auth.token === token ? getUserProfilePreferencesOk(data.data ?? []) : undefined;
  },
  (error) => {
    ToastError(error);
    return getUserProfilePreferencesFail(error);
  },
);
