/*
 * Saves account changes against a test backend while the same account is changed from another
 * device, and checks that neither side's work is lost. Each row of the table has a scene that
 * prepares the account and returns an action, a way to read what is stored, and the expected
 * result. `play` runs a scene undisturbed to learn which requests the action sends, then again
 * with each of these failing in several ways. All runs share one store and one sandbox, so `play`
 * has to reset them first.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import type { PreferenceProfile, UserProfile } from '@/core/records/account';
import { contentOf } from '@/core/records/reading';
import { answerTo, isFailure } from '../effects';
import { actAs, connectTestBackend } from '../testBackend';
import { contactBody } from './accountChanges';
import {
  addEmergency,
  createUserProfilePreferences,
  deleteUserAccount,
  deleteUserProfilePreferences,
  ownChangesSaved,
  setDefaultUserProfilePreferences,
  updateEmergency,
  updateProfile,
  updateUserProfilePreferences,
} from './actions';
import { fetchProfile } from './profile';
import type { EmergencyContactBody } from './types';

// Waits made with `delay` end at once, so repeated requests don't slow the many runs below. The
// rest of the library stays real, since edit.ts compares and merges with it. Vitest hoists this
// call above the imports.
vi.mock('es-toolkit', async (original) => ({ ...(await original<object>()), delay: async () => undefined }));
vi.spyOn(console, 'warn').mockImplementation(() => undefined);

const backend = await connectTestBackend();
const { sandbox } = backend;
/**
 * Dispatches and waits for the answering action, so that the backend can be read afterwards.
 */
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));

const CONTACT = '/api/user/emergencycontact';
const PROFILES = '/mobile/users/profilePreferences';
/**
 * Asks the backend and not the store, so the tests see what was really saved. Any path other than
 * `CONTACT` goes to the `sls` client.
 */
const read = async (path: string) => {
  const client = path === CONTACT ? backendClients.api : backendClients.sls;
  // biome-ignore lint/suspicious/noExplicitAny: a test knows what it has put there
  return contentOf(await client.get(path)) as any;
};

/** What another device of the same traveller does. */
const elsewhere = {
  // These calls go straight to the clients, past the store, so the app under test hears nothing of
  // the change.
  profile: (changes: object) => backendClients.sls.put('/mobile/users/updateProfile', changes),
  // The number is fixed: it fits scenes that have posted exactly one contact to a fresh account.
  contact: (contact: object) => backendClients.api.put(`${CONTACT}/1`, contact),
  travelProfile: (profile: object) => backendClients.sls.put(PROFILES, profile),
};

/**
 * Starts from the blank form, so members not named here hold what an unfilled form would send.
 */
const husband: EmergencyContactBody = {
  ...contactBody(),
  ContactFirstName: 'Minh',
  ContactLastName: 'Tran',
  EmergencyPhoneNumber: '+84912345678',
  Relationship: 'husband',
};
const early: PreferenceProfile = {
  passengerProfile: { firstName: 'Zabin', lastName: 'Tran', address: { city: 'Hai Chau' } },
  travelOptionsTimeRange: { start: '06:00', end: '09:00' },
};
/**
 * Differs from the hours of `early` at both ends; edit.ts treats the range as one unit and doesn't
 * merge its halves.
 */
const late = { start: '18:00', end: '21:00' };

/** The travel profiles of somebody who has two. */
async function two(): Promise<[PreferenceProfile, PreferenceProfile]> {
  // Posts one after the other, as the scenes rely on the order: `Tran` is first and `Le` second.
  for (const lastName of ['Tran', 'Le']) {
    await backendClients.sls.post(PROFILES, { ...early, passengerProfile: { firstName: 'Zabin', lastName } });
  }
  // Reads them back because the scenes need the ids that the backend has given.
  return read(PROFILES);
}

/** Makes the account what it was when the page was read, and changes it elsewhere. Gives back what is done here. */
type Scene = () => Promise<UnknownAction>;

/**
 * Must match what the sandbox's fresh account holds, since it serves as `before` in the edits.
 */
const known = { firstName: 'Lan', lastName: 'Tran', phoneNumber: '+84905550123' };

test.each<[string, Scene, () => Promise<unknown>, unknown]>([
  [
    'a phone number, while the surname is new',
    async () => {
      // From here on `known` is out of date, as a form opened earlier would be.
      await elsewhere.profile({ lastName: 'Lindqvist' });
      return updateProfile({ before: known, after: { ...known, phoneNumber: '+84900000000' } });
    },
    fetchProfile,
    { firstName: 'Lan', lastName: 'Lindqvist', phoneNumber: '+84900000000' },
  ],
  [
    'a first name, while the surname is new',
    async () => {
      await elsewhere.profile({ lastName: 'Lindqvist' });
      // Only `firstName` differs from `known`, so the new surname must stay. Both names are
      // expected in capitals, whereas the scene before, which touches just the phone number,
      // leaves `Lindqvist` as written.
      return updateProfile({ before: known, after: { ...known, firstName: 'Ann' } });
    },
    fetchProfile,
    { firstName: 'ANN', lastName: 'LINDQVIST', phoneNumber: '+84905550123' },
  ],
  [
    'a postal code, while the street is new',
    async () => {
      await elsewhere.profile({ address: { address1: '1 Le Loi' } });
      // The form still holds the old street. As it is equal in `before` and `after`, `changesIn`
      // yields just `{ userZipCode: '700000' }` and `1 Le Loi` isn't overwritten.
      const before = { addressLine: '12 Bach Dang', userZipCode: '550000' };
      return updateProfile({ before, after: { ...before, userZipCode: '700000' } });
    },
    fetchProfile,
    { addressLine: '1 Le Loi', userZipCode: '700000', userDistrict: 'Hai Chau', userCity: { code: 'DN' } },
  ],
  [
    'another country, which empties the province,',
    async () => {
      const before = { userCountry: { code: 'VNM' }, userCity: { code: 'DN' } };
      // Emptying counts as a change: `null` is compared as nothing, which differs from the code
      // `DN`. The type has no room for `null`, hence the cast below.
      const after = { userCountry: { code: 'SGP' }, userCity: null };
      return updateProfile({ before, after: after as unknown as Partial<UserProfile> });
    },
    fetchProfile,
    { userCountry: { code: 'SGP' }, userCity: undefined },
  ],
  [
    'somebody to call',
    async () => addEmergency({ before: contactBody(), after: husband }),
    () => read(CONTACT),
    [{ contactFirstName: 'Minh' }],
  ],
  [
    'their number, while what they are is new',
    async () => {
      await backendClients.api.post(CONTACT, husband);
      const before = { ...husband, emergencyContactId: '1' };
      await elsewhere.contact({ ...husband, Relationship: 'father' });
      // `before` still says `husband`, but so does `after`; just the number is a change, and
      // `father` stays.
      return updateEmergency({ before, after: { ...before, EmergencyPhoneNumber: '+84900000000' } });
    },
    () => read(CONTACT),
    [{ contactFirstName: 'Minh', relationship: 'father', emergencyPhoneNumber: '+84900000000' }],
  ],
  ['a travel profile', async () => createUserProfilePreferences(early), () => read(PROFILES), [early]],
  [
    'its hours, while the surname is new',
    async () => {
      const [before] = await two();
      // Changes a member within a group, while the edit here touches another group, so both must
      // be found in the stored profile.
      const renamed = { ...before, passengerProfile: { ...before.passengerProfile, lastName: 'Lindqvist' } };
      await elsewhere.travelProfile(renamed);
      return updateUserProfilePreferences({ before, after: { ...before, travelOptionsTimeRange: late } });
    },
    () => read(PROFILES),
    [
      { passengerProfile: { lastName: 'Lindqvist' }, travelOptionsTimeRange: late },
      { passengerProfile: { lastName: 'Le' } },
    ],
  ],
  [
    'its hours, while it is gone',
    async () => {
      const [before] = await two();
      // With the record gone there is nothing to lay the change over; the profile is expected
      // anew, behind `Le`.
      await backendClients.sls.delete(`${PROFILES}/${before.id}`);
      return updateUserProfilePreferences({ before, after: { ...before, travelOptionsTimeRange: late } });
    },
    () => read(PROFILES),
    [{ passengerProfile: { lastName: 'Le' } }, { travelOptionsTimeRange: late }],
  ],
  [
    'a travel profile as the usual one, while it is',
    async () => {
      const [before] = await two();
      await backendClients.sls.put(`${PROFILES}/default/${before.id}`);
      return setDefaultUserProfilePreferences(before);
    },
    () => read(PROFILES),
    [{ isDefault: true }, { isDefault: false }],
  ],
  [
    'a travel profile as the usual one, while another is',
    async () => {
      const [before, other] = await two();
      // Only one profile may be the default, so the other has to lose its mark.
      await backendClients.sls.put(`${PROFILES}/default/${other.id}`);
      return setDefaultUserProfilePreferences(before);
    },
    () => read(PROFILES),
    [{ isDefault: true }, { isDefault: false }],
  ],
  [
    'a travel profile away',
    async () => deleteUserProfilePreferences((await two())[0]),
    () => read(PROFILES),
    [{ passengerProfile: { lastName: 'Le' } }],
  ],
  [
    'the account away',
    async () => deleteUserAccount(),
    () =>
      fetchProfile().then(
        () => 'there',
        () => 'gone',
      ),
    'gone',
  ],
])('who saves %s has it so, whichever request gets lost', async (_name, scene, stored, wanted) => {
  async function play(lost?: Parameters<typeof sandbox.answer>[0]) {
    sandbox.reset();
    actAs((await sandbox.account()).email);
    // Each time it is somebody else.
    backend.store.dispatch(ownChangesSaved([]));
    // The scene's own requests come before the count is taken and before the fault is set, so
    // neither touches them.
    const action = await scene();
    const begun = sandbox.requests().length;
    if (lost) sandbox.answer(lost);
    // Who reads that something went wrong presses once more.
    const hasWorked = !isFailure(await ask(action)) || !isFailure(await ask({ ...action }));
    const sent = sandbox.requests().slice(begun);
    // Reading the result below must not run into a fault that is still waiting.
    sandbox.clearAnswers();
    expect([hasWorked, await stored()], JSON.stringify(lost)).toMatchObject([true, wanted]);
    return sent;
  }
  // The undisturbed run supplies the list. An action that sends two requests is played seven
  // times: once plain, then three faults for each.
  for (const { method, path } of await play()) {
    // Each fault strikes once, so a repeated request or the second press can get through.
    await play({ method, path, times: 1, drop: true });
    await play({ method, path, times: 1, drop: 'late' });
    await play({ method, path, times: 1, status: 503 });
  }
});

test('a number of one person isn’t given to another, who is the contact by now', async () => {
  actAs((await sandbox.account()).email);
  await backendClients.api.post(CONTACT, husband);
  const before = { ...husband, emergencyContactId: '1' };
  const friend = { ...husband, ContactFirstName: 'Sara', ContactLastName: 'Ng', Relationship: 'mommy' };
  // Puts another person under the same id, which the open form can't know.
  await elsewhere.contact(friend);
  await ask(updateEmergency({ before, after: { ...before, EmergencyPhoneNumber: '+84900000000' } }));
  expect(await read(CONTACT)).toMatchObject([
    { contactFirstName: 'Sara', emergencyPhoneNumber: '+84912345678' },
  ]);
  // The store has to show the new contact, and a message has to be open, so the traveller learns
  // why the number wasn't taken.
  expect(backend.store.getState()).toMatchObject({
    auth: { emergencyContacts: [{ contactFirstName: 'Sara' }] },
    modal: { modal: { status: true } },
  });
});
