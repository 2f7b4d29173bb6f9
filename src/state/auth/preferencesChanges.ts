import { backendClients } from '@/app/core/clients';
import { isUnanswered } from '@/app/core/failures';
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
  getUserProfilePreferencesOk,
  setDefaultUserProfilePreferences,
  setDefaultUserProfilePreferencesFail,
  setDefaultUserProfilePreferencesOk,
  updateUserProfilePreferences,
  updateUserProfilePreferencesFail,
  updateUserProfilePreferencesOk,
} from './actions';
import { trackTraveller } from './ownRequest';
import { profilesPath } from './preferences';
import type { PreferenceProfile } from './types';

type Outcome = typeof createUserProfilePreferencesOk | typeof createUserProfilePreferencesFail;

/** Whether a change shows in the list, for when its answer got lost. */
type Trace = (sent: PreferenceProfile, listed: PreferenceProfile[], before: PreferenceProfile[]) => boolean;

const has = (profiles: PreferenceProfile[], id: string | undefined) =>
  profiles.some((profile) => profile.id === id);

const isNewThere: Trace = ({ passengerProfile: { firstName, lastName } }, listed, before) =>
  listed.some(
    ({ id, passengerProfile: person }) =>
      !has(before, id) && person.firstName === firstName && person.lastName === lastName,
  );

const isGone: Trace = ({ id }, listed) => !has(listed, id);

/** The backend decides about order and default, so every change ends with its list. */
const changing = (
  creator: typeof createUserProfilePreferences | typeof updateUserProfilePreferences,
  send: (profile: PreferenceProfile) => Promise<{ data: Enveloped<unknown> }>,
  [succeeded, failed]: [Outcome, Outcome],
  isDone: Trace = () => false,
) =>
  on(creator, async ({ payload }, api) => {
    const { dispatch, getState } = api;
    const isStillHere = trackTraveller(api);
    const { userProfilePreferences: before } = getState().auth;
    const list = () => answerTo(dispatch(getUserProfilePreferences()));
    try {
      const { data } = await send(payload);
      if (!isStillHere()) return undefined;
      const outcome = dispatch(succeeded(data?.data));
      await list();
      return outcome;
    } catch (error) {
      reportDefect(error);
      const found = isStillHere() && isUnanswered(error) ? await list() : undefined;
      if (!isStillHere()) return undefined;
      if (found && getUserProfilePreferencesOk.match(found) && isDone(payload, found.payload, before))
        return dispatch(succeeded(undefined));
      ToastError(error);
      return dispatch(failed(error));
    }
  });

export const preferenceChangeEffects = [
  changing(
    createUserProfilePreferences,
    (profile) => backendClients.sls.post(profilesPath, profile),
    [createUserProfilePreferencesOk, createUserProfilePreferencesFail],
    isNewThere,
  ),
  changing(updateUserProfilePreferences, (profile) => backendClients.sls.put(profilesPath, profile), [
    updateUserProfilePreferencesOk,
    updateUserProfilePreferencesFail,
  ]),
  changing(
    deleteUserProfilePreferences,
    ({ id = '' }) => backendClients.sls.delete(path`/mobile/users/profilePreferences/${id}`),
    [deleteUserProfilePreferencesOk, deleteUserProfilePreferencesFail],
    isGone,
  ),
  changing(
    setDefaultUserProfilePreferences,
    ({ id = '' }) => backendClients.sls.put(path`/mobile/users/profilePreferences/default/${id}`),
    [setDefaultUserProfilePreferencesOk, setDefaultUserProfilePreferencesFail],
  ),
];
