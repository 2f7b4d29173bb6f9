import type { ActionCreatorWithPayload } from '@reduxjs/toolkit';
import { omit } from 'es-toolkit';
import { type Answer, backendClients } from '@/core/backends/clients';
import type { PreferenceProfile } from '@/core/records/account';
import { path } from '../http';
import { orFindOut } from '../lostAnswer';
import {
  createUserProfilePreferences,
  createUserProfilePreferencesFail,
  createUserProfilePreferencesOk,
  deleteUserProfilePreferences,
  deleteUserProfilePreferencesFail,
  deleteUserProfilePreferencesOk,
  getUserProfilePreferencesOk,
  setDefaultUserProfilePreferences,
  setDefaultUserProfilePreferencesFail,
  setDefaultUserProfilePreferencesOk,
  updateUserProfilePreferences,
  updateUserProfilePreferencesFail,
  updateUserProfilePreferencesOk,
} from './actions';
import { type Edit, isSameValue, laidOver } from './edit';
import { ownChanges } from './ownChanges';
import { onOwnRequest, trackTraveller } from './ownRequest';
import { fetchProfiles, fetchStored, profilesPath } from './preferences';
import { failUnlessShown, lookIn, readUntil, settle, tellUnsavedAnd } from './saved';

type Profiles = readonly PreferenceProfile[];

/** A change, worked out from the profiles as they are now. */
interface Change {
  send: () => Promise<Answer>;
  /** Whether it has been made: now, by a request whose answer got lost, or on another device. */
  isDone: (now: Profiles) => boolean;
  /** The profiles after the change, for when they can't be asked for. */
  result: PreferenceProfile[];
  /** Whether only the backend's list can tell, which may take a moment. */
  hasToShow?: boolean;
}

type Outcome = typeof createUserProfilePreferencesOk | typeof createUserProfilePreferencesFail;

/**
 * Makes a change, unless it has been made already. The backend decides about the order and the default, so its list is read
 * afterwards.
 */
const changing = <Payload>(
  creator: ActionCreatorWithPayload<Payload>,
  work: (payload: Payload, now: Profiles) => Change,
  [succeeded, failed]: [Outcome, Outcome],
) =>
  onOwnRequest(
    creator,
    async ({ payload }, api) => {
      const isStillHere = trackTraveller(api);
      const own = ownChanges<PreferenceProfile>(api, 'travelProfiles');
      const fetchNow = () => fetchProfiles(api);
      const before = await fetchNow();
      const { send, isDone, result, hasToShow } = work(payload, before);
      const hasToSend = !isDone(before);
      const look = lookIn(own, before, fetchStored, isDone);
      const save = async () => failUnlessShown(await send(), look);
      if (hasToSend) await orFindOut<unknown>(save, async () => isDone(await fetchNow()) || undefined);
      const fetchChanged = hasToShow ? () => readUntil(fetchNow, isDone) : fetchNow;
      const now = hasToSend ? await settle(own, before, result, fetchChanged) : before;
      if (isStillHere()) api.dispatch(getUserProfilePreferencesOk(now));
      return succeeded(undefined);
    },
    tellUnsavedAnd(failed),
  );

const isSame = (one: PreferenceProfile, other: PreferenceProfile) =>
  isSameValue(omit(one, ['id', 'isDefault']), omit(other, ['id', 'isDefault']));

function creating(profile: PreferenceProfile, before: Profiles): Change {
  return {
    send: () => backendClients.sls.post(profilesPath, omit(profile, ['id'])),
    isDone: (now) => now.some((one) => isSame(one, profile)),
    result: [...before, profile],
  };
}

/** Saves a profile. One that was deleted elsewhere meanwhile is made anew: whoever saves it wants it. */
function updating(edit: Edit<PreferenceProfile>, before: Profiles): Change {
  const stored = before.find(({ id }) => id === edit.after.id);
  if (!stored) return creating(edit.after, before);
  const profile = laidOver(stored, edit);
  return {
    send: () => backendClients.sls.put(profilesPath, profile),
    isDone: (now) => now.some((one) => one.id === profile.id && isSame(one, profile)),
    result: before.map((one) => (one === stored ? profile : one)),
  };
}

const deleting = ({ id = '' }: PreferenceProfile, before: Profiles): Change => ({
  send: () => backendClients.sls.delete(path`/mobile/users/profilePreferences/${id}`),
  isDone: (now) => !now.some((one) => one.id === id),
  result: before.filter((one) => one.id !== id),
});

/** Makes a profile the default, or takes that away. The backend only turns it over, so it mustn't be asked twice. */
const switchingDefault = ({ id = '', isDefault }: PreferenceProfile, before: Profiles): Change => ({
  send: () => backendClients.sls.put(path`/mobile/users/profilePreferences/default/${id}`),
  isDone: (now) => now.some((one) => one.id === id && Boolean(one.isDefault) !== Boolean(isDefault)),
  result: before.map((one) => ({ ...one, isDefault: one.id === id && !isDefault })),
  hasToShow: true,
});

export const preferenceChangeEffects = [
  changing(createUserProfilePreferences, creating, [
    createUserProfilePreferencesOk,
    createUserProfilePreferencesFail,
  ]),
  changing(updateUserProfilePreferences, updating, [
    updateUserProfilePreferencesOk,
    updateUserProfilePreferencesFail,
  ]),
  changing(deleteUserProfilePreferences, deleting, [
    deleteUserProfilePreferencesOk,
    deleteUserProfilePreferencesFail,
  ]),
  changing(setDefaultUserProfilePreferences, switchingDefault, [
    setDefaultUserProfilePreferencesOk,
    setDefaultUserProfilePreferencesFail,
  ]),
];
