import type { AxiosRequestConfig } from 'axios';
import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { CLUB_PROVIDER } from '@/app/core/constants/signIn';
import { isOutage } from '@/app/core/failures';
import { firebaseAuth } from '@/app/core/firebaseSession';
import type { UserProfile } from '@/app/core/records/account';
import { createFullName } from '@/app/core/values';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { push } from '@/platform/push/push';
import { type EffectApi, on } from '../effects';
import { call, type Enveloped, query } from '../http';
import {
  get_history_airport_ok,
  getProfile,
  getProfileFail,
  getProfileSuccess,
  getWaysIn,
  getWaysInFail,
  getWaysInOk,
} from './actions';
import { endSession, isSessionRefused, onOwnRequest, trackTraveller } from './ownRequest';

import {
  type ServerlessUserProfile,
  transformServerlessCityPairHistoryData,
  transformServerlessUserProfileData,
  type UserData,
} from './userProfile';

export const fetchProfile = (options?: AxiosRequestConfig) =>
  call<ServerlessUserProfile, UserProfile & UserData>({
    sls: (client) => client.get('/mobile/users/profile', options),
    adapt: (answer) => ({ ...transformServerlessUserProfileData(answer), userData: answer.userData }),
    api: (client) => client.get('/api/user/userprofile', options),
  });

/** The sign-in service knows nobody whose log-on name is no address. */
const fetchSignInMethods = async (email: string) => {
  try {
    return await firebaseAuthLoader.signInMethodsOf(await firebaseAuth(), email);
  } catch (error) {
    console.warn('Some ways to log in are unknown:', error);
    return [];
  }
};

/** Providers that only the airline's backend knows of. */
export const fetchCustomProviders = (email: string) =>
  call<string[] | undefined>({
    sls: (client) => client.get(`/mobile/users/customAuthenticationProviders${query({ email })}`),
    api: (client) => client.get(`/api/user/customproviderbyemail${query({ email })}`),
  });

/** Only the older API knows the card of a member of the loyalty club. */
async function fetchMembership(): Promise<UserProfile['aurel']> {
  const { data } = await backendClients.api.get<Enveloped<UserProfile>>('/api/user/userprofile', {
    endsNoSession: true,
  });
  return data.data.aurel;
}

/** Whoever isn't known there has none. */
const orNone = <Answer>(asked: Promise<Answer>) =>
  asked.catch((error: unknown) => {
    if (isOutage(error)) throw error;
    return undefined;
  });

/** Membership counts as a way to log in. Nobody has to wait for any of them but who looks at them. */
export const loadWaysIn = onOwnRequest(
  getWaysIn,
  async (_, { getState }) => {
    const { email = '' } = getState().auth.infoUser;
    const [methods, custom] = await Promise.all([
      fetchSignInMethods(email),
      orNone(fetchCustomProviders(email)),
    ]);
    const social = [...methods, ...(custom ?? [])];
    return getWaysInOk({
      social,
      aurel: social.includes(CLUB_PROVIDER) ? await orNone(fetchMembership()) : undefined,
    });
  },
  getWaysInFail,
);

/** The airline addresses its notifications by these. */
export function tagPushDevice({ firstName, middleName, lastName, birthDate }: UserProfile): void {
  push.sendTags({
    user_name: createFullName(firstName, middleName, lastName),
    birthdate: birthDate ? String(Date.parse(birthDate) / 1000) : '',
  });
}

/** Asks who is there. A refusal ends the session, wherever it comes from; nothing else does. */
export async function askForProfile(api: EffectApi, options?: AxiosRequestConfig) {
  const isStillHere = trackTraveller(api);
  const isServerless = App.serverlessEnabled;
  try {
    return await fetchProfile(options);
  } catch (error) {
    // The airline may have left the backend that refuses; the other one has been asked by now.
    const isCurrent = isStillHere() && App.serverlessEnabled === isServerless;
    if (isCurrent && isSessionRefused(error)) endSession(api);
    throw error;
  }
}

export const loadProfile = onOwnRequest(
  getProfile,
  async (_, api) => {
    const isStillHere = trackTraveller(api);
    const { userData, ...profile } = await askForProfile(api);
    // Whoever has signed out meanwhile leaves nothing on the device.
    if (!isStillHere()) return undefined;
    tagPushDevice(profile);
    const pastSearches = userData?.cityPairHistory;
    if (pastSearches)
      api.dispatch(get_history_airport_ok(transformServerlessCityPairHistoryData(pastSearches)));
    return getProfileSuccess(profile);
  },
  getProfileFail,
);

/** They go by the address in the profile. */
const followProfile = on(getProfileSuccess, (_, { dispatch }) => void dispatch(getWaysIn()));

export const profileEffects = [loadProfile, loadWaysIn, followProfile];
