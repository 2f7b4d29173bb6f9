import { backendClients } from '@/app/core/clients';
import { CLUB_PROVIDER } from '@/app/core/constants/signIn';
import { covered, showModal } from '@/app/core/facade';
import { firebaseAuth } from '@/app/core/firebaseSession';
import { translate } from '@/app/core/translation';
import { createFullName } from '@/app/core/values';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { push } from '@/platform/push/push';
import { type EffectApi, on, reportDefect } from '../effects';
import { call, type Enveloped, query } from '../http';
import {
  get_history_airport_ok,
  getProfile,
  getProfileFail,
  getProfileSuccess,
  getProfileUnreachable,
} from './actions';
import { isRefused, showSessionIsOver, trackTraveller } from './ownRequest';
import type { UserProfile } from './types';
import {
  type ServerlessUserProfile,
  transformServerlessCityPairHistoryData,
  transformServerlessUserProfileData,
  type UserData,
} from './userProfile';

const fetchProfile = () =>
  call<ServerlessUserProfile, UserProfile & UserData>({
    sls: (client) => client.get('/mobile/users/profile'),
    adapt: (answer) => ({ ...transformServerlessUserProfileData(answer), userData: answer.userData }),
    api: (client) => client.get('/api/user/userprofile'),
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
  const { data } = await backendClients.api.get<Enveloped<UserProfile>>('/api/user/userprofile');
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

/** Whoever waits for the profile can ask again. Nobody does at the start: what is kept will do until it is needed. */
const tellUnreachable = ({ dispatch }: EffectApi) =>
  showModal({
    status: true,
    title: translate('error'),
    content: translate('profile_unreachable'),
    titleBtnRight: translate('try'),
    actionRight: () => dispatch(getProfile({ showLoading: true })),
  });

async function loadProfile(api: EffectApi, isAwaited = false): Promise<void> {
  const { dispatch } = api;
  const isStillHere = trackTraveller(api);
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
    if (isRefused(error)) {
      showSessionIsOver();
      dispatch(getProfileFail(error));
      return;
    }
    // A backend that can't answer has said nothing about the traveller.
    dispatch(getProfileUnreachable(error));
    if (isAwaited) tellUnreachable(api);
  }
}

export const getProfileUser = on(getProfile, ({ payload }, api) =>
  payload?.showLoading ? covered(() => loadProfile(api, true)) : loadProfile(api),
);
