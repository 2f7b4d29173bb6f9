/*
 * Changes the account of whoever is logged in, and reads its emergency contact. Profile and
 * contact are read anew before a save, and the traveller's edit is laid over what is there now,
 * not over what the form began with. When an answer gets lost or doesn't settle the matter, the
 * savers look at the backend to learn whether the change took hold before they report a failure.
 * What was saved is kept through `ownChanges` and laid over later readings. `onOwnRequest` ties
 * each effect to its action and to what follows a failure.
 */
import { isEmptyObject, omit, pick, pickBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { forgetAppleRefreshToken, readAppleRefreshToken } from '@/core/backends/appleRefreshToken';
import { backendClients } from '@/core/backends/clients';
import { currentFirebaseUser, isWayInto } from '@/core/backends/firebaseSession';
import { tell } from '@/core/facade';
import { showAlert, ToastError } from '@/core/messages';
import { type UserProfile, userProfile } from '@/core/records/account';
import { type EmergencyContactRecord, emergencyContact } from '@/core/records/emergencyContacts';
import { contentOf } from '@/core/records/reading';
import { SETTING } from '@/core/settings';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { biometrics } from '@/platform/biometrics/biometrics';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { identity } from '@/platform/identity/identity';
import type { EffectApi } from '../effects';
import { call, callForRecords, getPatiently, path } from '../http';
import { orFindOut } from '../lostAnswer';
import { ownerDeleted } from '../payment/records';
import {
  addEmergency,
  deleteUserAccount,
  deleteUserAccountFail,
  deleteUserAccountOK,
  get_emergency_success,
  getEmergency,
  getEmergencyFail,
  getProfile,
  getProfileSuccess,
  linkingSocial_fail,
  unLink,
  updateEmergency,
  updateProfile,
} from './actions';
import { changesIn, type Edit, isSameValue, laidOver } from './edit';
import { ownChanges } from './ownChanges';
import { isSessionRefused, onOwnRequest } from './ownRequest';
import { askForProfile, fetchProfile, orNothing, tagPushDevice } from './profile';
import { afterMove, transformServerlessUpdateUserProfileRequestData } from './profileRequests';
import { failUnlessShown, lookIn, settle, tellUnsavedAnd } from './saved';
import { selectOwner } from './selectors';
import type { EmergencyContactBody } from './types';
import { serverlessProfile } from './userProfile';

/**
 * These go to the backend together: once one of them has changed, `changedProfile` adds the stored
 * values of the others.
 */
const addressFields = ['userCountry', 'userCity', 'userDistrict', 'addressLine', 'userZipCode'] as const;
/**
 * Asks for the key and not for its value, so a field that was emptied counts as changed.
 */
const isIn = (changes: object, fields: readonly string[]) => fields.some((field) => field in changes);

/** What the traveller has changed, with what the backend wants beside it, from the profile as it is now. */
function changedProfile(stored: UserProfile, edit: Edit<Partial<UserProfile>>): Partial<UserProfile> {
  // The form keeps the title's text beside the title itself, which no backend wants.
  const changes = omit(changesIn(edit), ['titleTranslate' as keyof UserProfile]);
  // The changes come last and win over what is stored. With LAN TRAN stored and the first name
  // changed to Mai, this gives Mai and TRAN, so a request never carries half a name. The empty
  // defaults keep `toUpperCase` from failing where a name is missing.
  const {
    firstName = '',
    lastName = '',
    ...user
  }: Partial<UserProfile> = {
    ...pick(stored, ['firstName', 'lastName', ...(isIn(changes, addressFields) ? addressFields : [])]),
    ...changes,
  };
  // A change to either name sends both in capitals. Names that weren't touched go out as they are
  // stored, without a new display name.
  const names = isIn(changes, ['firstName', 'lastName'])
    ? {
        firstName: firstName.toUpperCase(),
        lastName: lastName.toUpperCase(),
        displayName: `${firstName} ${lastName}`,
      }
    : { firstName, lastName };
  return afterMove({ ...user, ...names }, stored);
}

/** Members that are worked out from the rest of a profile. */
const derived = ['displayName', 'postalCode'] as const;

/**
 * The order matters: read the stored profile, lay the edit over it, send, make sure that it took
 * hold, and only then build the new profile for the state.
 */
const changeProfile = onOwnRequest(
  updateProfile,
  async ({ payload }, api) => {
    const own = ownChanges<UserProfile>(api, 'profile');
    // `userData` is left out here, so neither the request to the older backend nor the profile
    // built below carries it along.
    const { userData: _, ...stored } = await askForProfile(api);
    const user = changedProfile(stored, payload);
    // Wider than `changed` below: it also has the members that were added to the request and those
    // worked out from them.
    const sent = [...Object.keys(user), ...derived] as (keyof UserProfile)[];
    const changed = Object.keys(changesIn(payload)) as (keyof UserProfile)[];
    // Lays the wanted values over a profile; if nothing would change, they are in it. The values
    // are compared as they were sent, so a typed Mai is looked for as MAI.
    const isSaved = (now: Partial<UserProfile>) =>
      isEmptyObject(changesIn({ before: now, after: pick(user, changed) }));
    // Content with less than `isSaved`: it is enough that the changed members, taken together, are
    // no longer what they were, since a backend may store a value in a form of its own.
    const look = async () => {
      const now = await fetchProfile();
      const [known = now] = own.over([now]);
      return isSaved(now) || !isSameValue(pick(known, changed), pick(stored, changed));
    };
    const save = async (): Promise<Partial<UserProfile>> => {
      // Each backend answers in its own shape, so the reader has to match the one that is asked.
      const read = App.serverlessEnabled ? serverlessProfile : userProfile;
      const answer = await call({
        sls: (client) =>
          client.put(
            '/mobile/users/updateProfile',
            transformServerlessUpdateUserProfileRequestData(user, api.getState().system.language),
          ),
        // This backend gets the whole profile, with the changes over what is stored. The postal
        // code has a second name here: an emptied `userZipCode` is '' and is sent as such, and
        // only where the member is absent does the stored code stay.
        api: (client) =>
          client.put('/api/user/updateProfile', {
            ...stored,
            ...user,
            postalCode: user.userZipCode ?? stored.postalCode,
          }),
      });
      await failUnlessShown(answer, look);
      return read(contentOf(answer)) ?? {};
    };
    // After a lost answer only the wanted values themselves count, which is stricter than `look`:
    // a value that is merely different may come from another device. Undefined means that the save
    // wasn't found.
    const saved = await orFindOut(save, async () => {
      const now = await fetchProfile();
      return isSaved(now) ? now : undefined;
    });
    // The answer to a save may be the whole profile, only the members that were sent, or no more than a word such as "OK".
    const told = pickBy(pick(saved, sent), Boolean);
    // Three layers: the stored profile, the change, and what the answer tells. Empty members of
    // the answer are dropped, so they take nothing away, while a field that the traveller emptied
    // stays empty through the change. The derived members are removed first, or the old display
    // name would outlive a new first name.
    const profile = userProfile({ ...omit({ ...stored, ...user }, derived), ...told });
    if (!profile) throw new Error('What was saved is no profile');
    // Held as a pair of before and after. Only the members that were sent take their new value;
    // the rest stay as they were read.
    own.hold([stored], [{ ...stored, ...Object.fromEntries(sent.map((name) => [name, profile[name]])) }]);
    tagPushDevice(profile);
    return getProfileSuccess(profile);
  },
  tellUnsavedAnd(() => getProfile()),
);

/** Whether an account has been deleted: then its profile is refused. */
const isGone = () =>
  fetchProfile({ endsNoSession: true }).then(
    () => undefined,
    (error: unknown) => isSessionRefused(error) || undefined,
  );

const deleteAccount = onOwnRequest(
  deleteUserAccount,
  async (_, { getState, dispatch }) => {
    // Read before the request, which takes it along as a header, and forgotten only after the
    // account is gone. Without a token no headers are sent.
    const appleToken = await readAppleRefreshToken();
    const headers = appleToken
      ? { 'X-Apple-Refresh-Token': appleToken, 'X-App-Id': identity.bundleId }
      : undefined;
    await orFindOut<unknown>(async () => {
      const answer = await call({
        sls: (client) => client.delete('/mobile/users/deleteAccount', { headers }),
        api: (client) => client.delete('/api/user', { headers }),
      });
      // An answer that leaves doubt is checked against the profile: the account is gone once its
      // session is refused there.
      await failUnlessShown(answer, async () => Boolean(await isGone()));
    }, isGone);
    // Reached only when the deletion is certain, since a failure throws above. Neither clean-up is
    // waited for, so a slow one can't hold up the answer.
    void forgetAppleRefreshToken();
    biometrics.deleteKeys().catch(console.error);
    // The owner is read from the state here, before the answer to the deletion is returned.
    dispatch(ownerDeleted(selectOwner(getState())));
    tell(translate('account_deleted'), { icon: 'tick_complete', colorIcon: Colors.activeColor });
    return deleteUserAccountOK(null);
  },
  tellUnsavedAnd(deleteUserAccountFail),
);

/** Providers that only the airline's backend knows of stand in the token. */
async function customProviders(): Promise<string[]> {
  // `true` fetches a new token; a cached one could lack a provider that was linked since, or name
  // one that is gone. With nobody logged in at Firebase, the list is empty.
  const token = await currentFirebaseUser()?.getIdTokenResult(true);
  const metadata = token?.claims.metadata as { auth?: object } | undefined;
  return Object.keys(metadata?.auth ?? {});
}

const removeSignInMethod = onOwnRequest(
  unLink,
  async ({ payload: { Provider } }) => {
    // Firebase is asked first, and the airline's backend only about a provider that Firebase
    // doesn't count as a way in.
    const user = currentFirebaseUser();
    if (user && (await isWayInto(user, Provider))) {
      const { unlink } = await firebaseAuthLoader.library();
      // When the answer gets lost, a provider that is no longer a way in has been removed. The
      // user is returned merely as something other than undefined, which stands for not removed.
      await orFindOut(
        () => unlink(user, Provider),
        async () => ((await isWayInto(user, Provider)) ? undefined : user),
      );
    } else if ((await customProviders()).includes(Provider)) {
      await backendClients.api.post('/api/user/unlinkCustomProvider', { Provider });
    }
    // Where neither has this way to log in, it is removed already: on another device, or by a request whose answer got lost.
    return getProfile();
  },
  (error) => {
    ToastError(error);
    return linkingSocial_fail();
  },
);

const contactPath = '/api/user/emergencycontact';

/**
 * What the backend holds, without this device's own changes. `saveContact` hands it to `lookIn` in
 * this form, while `fetchContacts` lays the changes over it.
 */
const fetchStored = async () =>
  (await orNothing(callForRecords({ api: getPatiently(contactPath), read: emergencyContact }))) ?? [];

const fetchContacts = async (api: EffectApi): Promise<EmergencyContactRecord[]> =>
  ownChanges<EmergencyContactRecord>(api, 'contacts').over(await fetchStored());

/** A contact as the backend takes it; an empty one where there is none. */
export const contactBody = (contact?: EmergencyContactRecord): EmergencyContactBody => ({
  ContactLastName: contact?.contactLastName ?? '',
  ContactFirstName: contact?.contactFirstName ?? '',
  EmergencyPhoneNumber: contact?.emergencyPhoneNumber ?? '',
  EmergencyPhoneNumberCode: contact?.emergencyPhoneNumberCode ?? SETTING.defaultCountry,
  Relationship: contact?.relationship ?? '',
  emergencyContactId: contact?.emergencyContactId,
});

/** A contact as the app knows it, from what was sent. A new one has no id yet. */
const contactRecord = (body: EmergencyContactBody): Partial<EmergencyContactRecord> => ({
  contactLastName: body.ContactLastName,
  contactFirstName: body.ContactFirstName,
  emergencyPhoneNumber: body.EmergencyPhoneNumber,
  emergencyPhoneNumberCode: body.EmergencyPhoneNumberCode,
  relationship: body.Relationship,
  emergencyContactId: body.emergencyContactId,
});

const loadContacts = onOwnRequest(
  getEmergency,
  async (_, api) => get_emergency_success(await fetchContacts(api)),
  getEmergencyFail,
);

/**
 * In lower case, so Hoa Tran and HOA TRAN are one person.
 */
const nameOf = ({ ContactFirstName, ContactLastName }: EmergencyContactBody) =>
  `${ContactFirstName} ${ContactLastName}`.toLowerCase();

/**
 * Saves the emergency contact, of which an account has one. Where another device has been first, its person stays: the number of
 * one isn't written beside the name of another.
 */
const saveContact = onOwnRequest(
  [addEmergency, updateEmergency],
  async ({ payload: edit }, api) => {
    const own = ownChanges<EmergencyContactRecord>(api, 'contacts');
    const fetchNow = () => fetchContacts(api);
    const contacts = await fetchNow();
    const known = contacts[0] && contactBody(contacts[0]);
    // The id is left out, since a contact that was just entered has none and would never equal its
    // stored self.
    const isNow = (contact: EmergencyContactBody, wanted: EmergencyContactBody) =>
      isSameValue(omit(contact, ['emergencyContactId']), omit(wanted, ['emergencyContactId']));
    // An earlier try may have arrived although its answer got lost. Nothing is sent then, so a
    // repeated request makes no second contact.
    if (known && isNow(known, edit.after)) return get_emergency_success(contacts);
    // Compared with what the form began with and not with what it ended with, so the traveller may
    // rename a contact. A form that began empty while another device saved Hoa Tran stops here.
    if (known && nameOf(known) !== nameOf(edit.before)) {
      // The number of one person is none for another.
      api.dispatch(get_emergency_success(contacts));
      showAlert(translate('contact_changed_elsewhere'));
      return getEmergencyFail(undefined);
    }
    // Laid over the stored contact, an edit of the number keeps what another device has changed in
    // the other fields.
    const contact = known ? laidOver(known, edit) : edit.after;
    const { emergencyContactId: id } = known ?? {};
    const isSaved = (now: EmergencyContactRecord[]) => now.some((one) => isNow(contactBody(one), contact));
    await orFindOut<unknown>(
      async () => {
        // The id decides between replacing the stored contact and adding the first one.
        const answer = id
          ? await backendClients.api.put(path`/api/user/emergencycontact/${id}`, contact)
          : await backendClients.api.post(contactPath, contact);
        await failUnlessShown(answer, lookIn(own, contacts, fetchStored, isSaved));
      },
      async () => isSaved(await fetchNow()) || undefined,
    );
    // Takes the place of the first contact, or becomes the only one in an empty list. The cast is
    // needed because a new contact has no id yet.
    const saved = [contactRecord(contact) as EmergencyContactRecord, ...contacts.slice(1)];
    return get_emergency_success(await settle(own, contacts, saved, fetchNow));
  },
  tellUnsavedAnd(getEmergencyFail),
);

export const accountChangeEffects = [
  changeProfile,
  deleteAccount,
  removeSignInMethod,
  loadContacts,
  saveContact,
];
