import { forgetAppleRefreshToken, readAppleRefreshToken } from '@/app/core/appleRefreshToken';
import { backendClients } from '@/app/core/clients';
import { isUnanswered, refusalOf } from '@/app/core/failures';
import { currentFirebaseUser } from '@/app/core/firebaseSession';
import { ToastError } from '@/app/core/messages';
import { biometrics } from '@/platform/biometrics/biometrics';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { identity } from '@/platform/identity/identity';
import { tellAnd } from '../effects';
import { call, type Enveloped, path } from '../http';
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
import { onOwnRequest } from './ownRequest';
import { tagPushDevice } from './profile';
import { transformServerlessUpdateUserProfileRequestData, withoutOldProvince } from './profileRequests';
import type { EmergencyContactBody, EmergencyContactRecord, UserProfile } from './types';
import { type ServerlessUserProfile, transformServerlessUserProfileData } from './userProfile';

const changeProfile = onOwnRequest(
  updateProfile,
  async ({ payload }, { getState }) => {
    const { auth, system } = getState();
    const user = withoutOldProvince(payload.user, auth.infoUser);
    const profile = await call<ServerlessUserProfile, UserProfile>({
      sls: (client) =>
        client.put(
          '/mobile/users/updateProfile',
          transformServerlessUpdateUserProfileRequestData(user, system.language),
        ),
      adapt: transformServerlessUserProfileData,
      api: (client) => client.put('/api/user/updateProfile', user),
    });
    tagPushDevice(profile);
    // The answer says neither how the traveller signs in nor whether they are a member; that hasn't changed.
    const { social, aurel } = auth.infoUser as UserProfile;
    return getProfileSuccess({ aurel, ...profile, social });
  },
  (error) => {
    ToastError(error);
    return getProfile({ showLoading: true });
  },
);

const deleteAccount = onOwnRequest(
  deleteUserAccount,
  async () => {
    const appleToken = await readAppleRefreshToken();
    const headers = appleToken
      ? { 'X-Apple-Refresh-Token': appleToken, 'X-App-Id': identity.bundleId }
      : undefined;
    const answer = await call<unknown>({
      sls: (client) => client.delete('/mobile/users/deleteAccount', { headers }),
      api: (client) => client.delete('/api/user', { headers }),
    });
    void forgetAppleRefreshToken();
    biometrics.deleteKeys().catch(console.error);
    return deleteUserAccountOK(answer);
  },
  tellAnd(deleteUserAccountFail),
);

/** Providers that only the airline's backend knows of stand in the token. */
async function customProviders(): Promise<string[]> {
  const token = await currentFirebaseUser()?.getIdTokenResult(true);
  const metadata = token?.claims.metadata as { auth?: object } | undefined;
  return Object.keys(metadata?.auth ?? {});
}

const removeSignInMethod = onOwnRequest(
  unLink,
  async ({ payload: { Provider } }) => {
    const user = currentFirebaseUser();
    if (user?.providerData.some(({ providerId }) => providerId === Provider)) {
      await (await firebaseAuthLoader.library()).unlink(user, Provider);
    } else if ((await customProviders()).includes(Provider)) {
      await backendClients.api.post('/api/user/unlinkCustomProvider', { Provider });
    } else {
      return linkingSocial_fail({ message: 'Provider not found' });
    }
    return getProfile({ showLoading: true });
  },
  (error) => {
    ToastError(error);
    return linkingSocial_fail(refusalOf(error)?.data);
  },
);

const contactPath = '/api/user/emergencycontact';

const readContacts = async () =>
  (await backendClients.api.get<Enveloped<EmergencyContactRecord[]>>(contactPath)).data.data;

const isSaved = (contact: EmergencyContactBody) => (kept: EmergencyContactRecord) =>
  kept.contactFirstName === contact.ContactFirstName &&
  kept.contactLastName === contact.ContactLastName &&
  kept.emergencyPhoneNumber === contact.EmergencyPhoneNumber &&
  kept.relationship === contact.Relationship;

const loadContacts = onOwnRequest(
  getEmergency,
  async () => get_emergency_success(await readContacts()),
  tellAnd(getEmergencyFail),
);

const savingContact = (
  creator: typeof addEmergency | typeof updateEmergency,
  send: (contact: EmergencyContactBody) => Promise<unknown>,
) =>
  onOwnRequest(
    creator,
    async ({ payload }) => {
      const lost = await send(payload).then(
        () => undefined,
        (error: unknown) => {
          if (isUnanswered(error)) return { error };
          throw error;
        },
      );
      const contacts = await readContacts();
      // Sent once more, a new contact would be there twice.
      if (lost && !contacts.some(isSaved(payload))) throw lost.error;
      return get_emergency_success(contacts);
    },
    tellAnd(getEmergencyFail),
  );

export const accountChangeEffects = [
  changeProfile,
  deleteAccount,
  removeSignInMethod,
  loadContacts,
  savingContact(addEmergency, (contact) => backendClients.api.post(contactPath, contact)),
  savingContact(updateEmergency, (contact) =>
    backendClients.api.put(path`/api/user/emergencycontact/${contact.emergencyContactId ?? ''}`, contact),
  ),
];
