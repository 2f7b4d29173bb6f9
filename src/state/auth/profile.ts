import type { AxiosRequestConfig } from 'axios';
import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { CLUB_PROVIDER } from '@/app/core/constants/signIn';
import { covered } from '@/app/core/facade';
import { failureOf } from '@/app/core/failures';
import { firebaseAuth } from '@/app/core/firebaseSession';
import { createFullName } from '@/app/core/values';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { push } from '@/platform/push/push';
import { type EffectApi, on, reportDefect } from '../effects';
import { call, type Enveloped, query } from '../http';
import { get_history_airport_ok, getProfile, getProfileFail, getProfileSuccess } from './actions';
import { showSessionIsOver, trackTraveller } from './ownRequest';
import type { UserProfile } from './types';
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

const fetchSignInMethods = async (email: string) =>
  firebaseAuthLoader.signInMethodsOf(await firebaseAuth(), email);

/** Providers that only the airline's backend knows of. */
export const fetchCustomProviders = (email: string) =>
  call<string[] | undefined>({
    sls: (client) => client.get(`/mobile/users/customAuthenticationProviders${query({ email })}`),
    api: (client) => client.get(`/api/user/customproviderbyemail${query({ email })}`),
  });

/** All ways in which the traveller can sign in. Not knowing some is no reason to lose the profile. */
async function fetchLinkedProviders(email: string): Promise<string[]> {
  const answers = await Promise.allSettled([fetchSignInMethods(email), fetchCustomProviders(email)]);
  return answers.flatMap((answer) => {
    if (answer.status === 'fulfilled') return answer.value ?? [];
    console.warn('Some sign-in methods are unknown:', answer.reason);
    return [];
  });
}

/** Only the older API knows the card of a member of the loyalty club. */
async function fetchMembership(): Promise<UserProfile['aurel']> {
  const { data } = await backendClients.api.get<Enveloped<UserProfile>>('/api/user/userprofile', {
    endsNoSession: true,
  });
  return data.data.aurel;
}

/** Membership counts as a way to sign in. Without its card the profile is still worth having. */
async function withMembership(profile: UserProfile): Promise<UserProfile> {
  if (profile.aurel || !profile.social?.includes(CLUB_PROVIDER)) return profile;
  const aurel = await fetchMembership().catch((error: unknown) => {
    console.warn('The club card is unknown:', error);
    return undefined;
  });
  return { ...profile, aurel };
}

/** The airline addresses its notifications by these. */
export function tagPushDevice({ firstName, middleName, lastName, birthDate }: UserProfile): void {
  push.sendTags({
    user_name: createFullName(firstName, middleName, lastName),
    birthdate: birthDate ? String(Date.parse(birthDate) / 1000) : '',
  });
}

/** Without it nobody stays signed in: the app would not know for whom it acts. */
async function loadProfile(api: EffectApi): Promise<void> {
  const { dispatch } = api;
  const isStillHere = trackTraveller(api);
  const isServerless = App.serverlessEnabled;
  try {
    const { userData, ...profile } = await fetchProfile();
    const social = await fetchLinkedProviders(profile.email);
    const user = await withMembership({ ...profile, social });
    // Whoever has signed out meanwhile leaves nothing on the device.
    if (!isStillHere()) return;
    tagPushDevice(profile);
    dispatch(getProfileSuccess(user));
    const pastSearches = userData?.cityPairHistory;
    if (pastSearches) dispatch(get_history_airport_ok(transformServerlessCityPairHistoryData(pastSearches)));
  } catch (error) {
    reportDefect(error);
    // Nor does their refused request sign out whoever came next.
    if (!isStillHere()) return;
    // The airline has left the backend that failed; the other one has been asked by now.
    if (App.serverlessEnabled !== isServerless) return;
    dispatch(getProfileFail(error));
    showSessionIsOver(failureOf(error) === 'refused' ? 'token_expired' : 'profile_unreachable');
  }
}

export const getProfileUser = on(getProfile, ({ payload }, api) =>
  payload?.showLoading ? covered(() => loadProfile(api)) : loadProfile(api),
);
