import type { AxiosRequestConfig } from 'axios';
import { App } from '@/core/airline/app';
import { CLUB_PROVIDER } from '@/core/airline/signIn';
import { isRefusedFor, refusalOf } from '@/core/backends/failures';
import { firebaseAuth } from '@/core/backends/firebaseSession';
import { type ReadProfile, type UserProfile, userProfile } from '@/core/records/account';
import { anyText } from '@/core/shapes';
import { nameOnTicket } from '@/core/text';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { push } from '@/platform/push/push';
import { type EffectApi, on } from '../effects';
import { callForAnswer, callForRecord, callForRecords, query } from '../http';
import {
  get_history_airport_ok,
  getProfile,
  getProfileFail,
  getProfileSuccess,
  getWaysIn,
  getWaysInFail,
  getWaysInOk,
} from './actions';
import { ownChanges } from './ownChanges';
import { endSession, isSessionRefused, onOwnRequest, trackTraveller } from './ownRequest';
import { serverlessProfile, transformServerlessCityPairHistoryData } from './userProfile';

export const fetchProfile = (options?: AxiosRequestConfig) =>
  callForRecord({
    sls: (client) => client.get('/mobile/users/profile', options),
    readSls: serverlessProfile,
    api: (client) => client.get('/api/user/userprofile', options),
    read: userProfile,
  });

/** The ways to log in that the sign-in service knows. It knows nobody whose log-on name is no address. */
const fetchSignInMethods = async (email: string) => {
  try {
    return await firebaseAuthLoader.signInMethodsOf(await firebaseAuth(), email);
  } catch (error) {
    console.warn('Some ways to log in are unknown:', error);
    return [];
  }
};

/** An answer, or nothing where the backend says that it doesn't know the traveller. Any other failure says nothing about them. */
export async function orNothing<Answer>(asked: Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await asked;
  } catch (error) {
    if (refusalOf(error)?.status === 404 || isRefusedFor(error, 'UserNotFound')) return undefined;
    throw error;
  }
}

/** Ways to log in of which only the airline's backend knows. */
export const fetchCustomProviders = async (email: string): Promise<string[]> => {
  const providers = callForRecords({
    sls: `/mobile/users/customAuthenticationProviders${query({ email })}`,
    api: `/api/user/customproviderbyemail${query({ email })}`,
    read: anyText,
  });
  return (await orNothing(providers)) ?? [];
};

/** Only the older API knows the card of a member of the loyalty club. */
async function fetchMembership(): Promise<UserProfile['aurel']> {
  const profile = await callForAnswer({ api: '/api/user/userprofile', read: userProfile });
  return profile?.aurel;
}

/** Loads the ways to log in, of which a membership in the club is one. Only pages that show them wait for them. */
export const loadWaysIn = onOwnRequest(
  getWaysIn,
  async (_, { getState }) => {
    const { email = '' } = getState().auth.infoUser as Partial<UserProfile>;
    const [methods, custom] = await Promise.all([fetchSignInMethods(email), fetchCustomProviders(email)]);
    const social = [...methods, ...custom];
    // The profile of the older API has the card with it, and may have come meanwhile.
    if (!App.serverlessEnabled) return getWaysInOk({ social });
    const isMember = social.includes(CLUB_PROVIDER);
    return getWaysInOk({ social, aurel: isMember ? await orNothing(fetchMembership()) : undefined });
  },
  getWaysInFail,
);

/** Tells the push service the facts by which the airline addresses its notifications. */
export function tagPushDevice({ firstName, middleName, lastName, birthDate }: UserProfile): void {
  push.sendTags({
    user_name: nameOnTicket(firstName, middleName, lastName),
    birthdate: birthDate ? String(Date.parse(birthDate) / 1000) : '',
  });
}

/** Asks who is there. A refusal ends the session, wherever it comes from; nothing else does. */
export async function askForProfile(api: EffectApi, options?: AxiosRequestConfig) {
  const isStillHere = trackTraveller(api);
  const isServerless = App.serverlessEnabled;
  try {
    const profile = await fetchProfile(options);
    return ownChanges<ReadProfile>(api, 'profile').over([profile])[0] ?? profile;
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
    return getProfileSuccess(App.serverlessEnabled ? profile : { aurel: undefined, ...profile });
  },
  getProfileFail,
);

/** The ways to log in go by the address in the profile, so they are asked for once that has come. */
const followProfile = on(getProfileSuccess, (_, { dispatch }) => void dispatch(getWaysIn()));

export const profileEffects = [loadProfile, loadWaysIn, followProfile];
