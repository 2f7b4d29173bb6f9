/*
 * Follows an account from signing in to the complete profile, with the auth effects running
 * against a test backend. Signing in stores the token, the profile is loaded with it, and its
 * arrival sets off the request for the ways to sign in. Each test makes a store of its own, while
 * the backend is shared and gets its usual answers anew before each test. The later tests sign out
 * or switch the backend while a request is under way.
 */
import { initializeApp } from 'firebase/app';
import { connectAuthEmulator, getAuth } from 'firebase/auth';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { push } from '@/platform/push/push';
import { eventually } from '../../../scripts/eventually';
import { answerTo } from '../effects';
import type { RootState } from '../rootState';
import { clear_token } from '../sharedActions';
import { createAppStore } from '../store';
import { configureServerless } from '../system/configureServerless';
import { connectTestBackend } from '../testBackend';
import { getProfile, signInSuccess } from './actions';
import { authEffects } from './effects';
import type { AuthState, LoginResult } from './types';

const { sandbox } = await connectTestBackend();

/** The sign-in library as it runs in Node, where no browser storage can keep its session. */
vi.spyOn(firebaseAuthLoader, 'createAuth').mockImplementation(async (client) => {
  const auth = getAuth(initializeApp(client));
  // This has to come before the first request of this instance, which would otherwise go to the
  // real service.
  connectAuthEmulator(auth, sandbox.url, { disableWarnings: true });
  return auth;
});

/**
 * The library's own path for asking how an address can sign in. The pattern isn't anchored, so
 * whatever stands around it doesn't matter.
 */
const SIGN_IN_METHODS = /accounts:createAuthUri/;

const profile = {
  userLogonName: 'an@example.com',
  reservationProfile: { firstName: 'An', lastName: 'Trần', personalContactInformation: { email: '' } },
};

beforeEach(() => {
  sandbox.answer({ path: '/mobile/users/profile', body: { data: profile } });
  sandbox.answer({ path: SIGN_IN_METHODS, body: { signinMethods: ['password'] } });
  sandbox.answer({ path: '/mobile/users/customAuthenticationProviders', body: { data: ['aurel'] } });
  // The card is asked for only because the answer above names `aurel` among the providers. Its
  // number comes as a number here and is text in the account.
  sandbox.answer({ path: '/api/user/userprofile', body: { data: { aurel: { aurelCardNumber: 123456 } } } });
});

/** Signs in and gives the account as it is once all of it is there, or as much as the test waits for. */
async function accountAfterSignIn(
  isThere = ({ auth }: RootState) => 'social' in auth.infoUser,
): Promise<AuthState> {
  const store = createAppStore({ effects: authEffects });
  store.dispatch(signInSuccess({ accessToken: 'secret' } as LoginResult));
  store.dispatch(getProfile());
  // `social` comes last, by a request that starts only after the profile has arrived, so waiting
  // for the profile alone would be too early.
  await eventually(() => expect(isThere(store.getState())).toBe(true));
  return store.getState().auth;
}

describe('the profile after signing in', () => {
  test('names the ways to sign in; the log-on name stands in for a missing e-mail address', async () => {
    const { token, infoUser } = await accountAfterSignIn();
    expect(token).toBe('secret');
    expect(infoUser).toMatchObject({
      email: 'an@example.com',
      displayName: 'An Trần',
      userLoyaltyNumber: '',
      social: ['password', 'aurel'],
      aurel: { aurelCardNumber: '123456', aurelAvailableBalances: 0 },
    });
    // The address in the query is the one worked out from the log-on name, so this request can't
    // have been sent before the profile was there.
    expect(sandbox.requests('/mobile/users/customAuthenticationProviders')[0]?.query).toEqual({
      email: 'an@example.com',
    });
  });

  // A day without a time is read as midnight UTC, so 1990-01-02 gives 631238400000 milliseconds,
  // or 631238400 seconds, in any time zone. Without a birth date the tag is sent empty.
  test.each([
    [undefined, ''],
    ['1990-01-02', '631238400'],
  ])('tags the push device with the name and the birth date %s', async (birthDate, birthdate) => {
    const sendTags = vi.spyOn(push, 'sendTags');
    const reservationProfile = { ...profile.reservationProfile, birthDate };
    sandbox.answer({ path: '/mobile/users/profile', body: { data: { ...profile, reservationProfile } } });
    await accountAfterSignIn();
    expect(sendTags).toHaveBeenLastCalledWith({ user_name: 'An Trần', birthdate });
  });

  test('brings the airports of earlier searches, each once', async () => {
    const cityPairHistory = [
      { departureAirportCode: 'DAD', arrivalAirportCode: 'SGN' },
      { departureAirportCode: 'DAD', arrivalAirportCode: 'HAN' },
    ];
    sandbox.answer({
      path: '/mobile/users/profile',
      body: { data: { ...profile, userData: { cityPairHistory } } },
    });
    // Both pairs are kept, but DAD, from which both depart, is listed once.
    expect(await accountAfterSignIn()).toMatchObject({
      historyAirport: cityPairHistory,
      historyDeparture: ['DAD'],
    });
  });

  test('arrives even when the ways to sign in can’t be had; then nobody says that there are none', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    sandbox.answer({ path: SIGN_IN_METHODS, status: 400 });
    // This failure is the one that keeps `social` away. The sign-in service's failure above only
    // counts as an empty list, whereas a 500 here doesn't say that the traveller is unknown, so
    // `getWaysIn` fails as a whole.
    sandbox.answer({ path: '/mobile/users/customAuthenticationProviders', status: 500 });
    // `social` won't come in this test, so it waits for the profile instead.
    const { token, hasProfile, infoUser } = await accountAfterSignIn(({ auth }) => auth.hasProfile);
    expect([token, hasProfile]).toEqual(['secret', true]);
    expect(infoUser).not.toHaveProperty('social');
  });

  test('is dropped when the traveller signs out before it arrives', async () => {
    const store = createAppStore({ effects: authEffects });
    store.dispatch(signInSuccess({ accessToken: 'secret' } as LoginResult));
    const request = store.dispatch(getProfile());
    store.dispatch(clear_token());
    // Spying again on a method that is still spied on gives back the same spy, so calls from
    // earlier tests are cleared.
    const sendTags = vi.spyOn(push, 'sendTags').mockClear();
    await answerTo(request);
    // The profile did arrive, so the account is empty because the answer was dropped and not
    // because the request failed.
    expect(sandbox.requests('/mobile/users/profile')[0]?.status).toBe(200);
    expect(store.getState().auth.infoUser).toEqual({});
    expect(sendTags).not.toHaveBeenCalled();
  });

  test('signs out nobody else when it is refused after its owner has left', async () => {
    const store = createAppStore({ effects: authEffects });
    store.dispatch(signInSuccess({ accessToken: 'secret' } as LoginResult));
    sandbox.answer({ path: '/mobile/users/profile', status: 401 });
    const request = store.dispatch(getProfile());
    store.dispatch(clear_token());
    // The next traveller is signed in before the 401 is dealt with. `askForProfile` compares the
    // owner with the one it started with, and without that it would end this new session.
    store.dispatch(signInSuccess({ accessToken: 'of the next' } as LoginResult));
    await answerTo(request);
    expect(store.getState().auth.token).toBe('of the next');
  });

  test('signs nobody out when the airline has left the backend that couldn’t bring it', async () => {
    const store = createAppStore({ effects: authEffects });
    store.dispatch(signInSuccess({ accessToken: 'secret' } as LoginResult));
    // While the same backend is in use, a 403 would end the session.
    sandbox.answer({ path: '/mobile/users/profile', status: 403 });
    const request = store.dispatch(getProfile());
    // `askForProfile` has noted which backend was in use when it began. The switch makes that
    // differ once the refusal is handled, so the request fails but the token stays.
    configureServerless({ enabled: false });
    await answerTo(request);
    expect(store.getState().auth.token).toBe('secret');
  });
});
