import { backendClients } from '@/app/core/clients';
import { ToastError } from '@/app/core/messages';
import { answerTo, on, reportDefect } from '../effects';
import { type Enveloped, path } from '../http';
import {
  createUserProfilePreferences,
  createUserProfilePreferencesFail,
  createUserProfilePreferencesOk,
  deleteUserProfilePreferences,
  deleteUserProfilePreferencesFail,
  deleteUserProfilePreferencesOk,
  getUserProfilePreferences,
  setDefaultUserProfilePreferences,
  setDefaultUserProfilePreferencesFail,
  setDefaultUserProfilePreferencesOk,
  updateUserProfilePreferences,
  updateUserProfilePreferencesFail,
  updateUserProfilePreferencesOk,
} from './actions';
import { profilesPath } from './preferences';
import type { PreferenceProfile } from './types';

type Outcome = typeof createUserProfilePreferencesOk | typeof createUserProfilePreferencesFail;

/** The backend decides about order and default, so every change ends with its list. */
const changing = (
  creator: typeof createUserProfilePreferences | typeof updateUserProfilePreferences,
  send: (profile: PreferenceProfile) => Promise<{ data: Enveloped<unknown> }>,
  [succeeded, failed]: [Outcome, Outcome],
) =>
  on(creator, async ({ payload }, { dispatch }) => {
    try {
      const { data } = await send(payload);
      const outcome = dispatch(succeeded(data?.data));
      await answerTo(dispatch(getUserProfilePreferences()));
      return outcome;
    } catch (error) {
      reportDefect(error);
      ToastError(error);
      return dispatch(failed(error));
    }
  });

export const preferenceChangeEffects = [
  changing(createUserProfilePreferences, (profile) => backendClients.sls.post(profilesPath, profile), [
    createUserProfilePreferencesOk,
    createUserProfilePreferencesFail,
  ]),
  changing(updateUserProfilePreferences, (profile) => backendClients.sls.put(profilesPath, profile), [
    updateUserProfilePreferencesOk,
    updateUserProfilePreferencesFail,
  ]),
  changing(
    deleteUserProfilePreferences,
    ({ id = '' }) => backendClients.sls.delete(path`/mobile/users/profilePreferences/${id}`),
    [deleteUserProfilePreferencesOk, deleteUserProfilePreferencesFail],
  ),
  changing(
    setDefaultUserProfilePreferences,
    ({ id = '' }) => backendClients.sls.put(path`/mobile/users/profilePreferences/default/${id}`),
    [setDefaultUserProfilePreferencesOk, setDefaultUserProfilePreferencesFail],
  ),
];
