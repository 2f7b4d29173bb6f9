import type { UnknownAction } from '@reduxjs/toolkit';
import { initializeApp } from 'firebase/app';
import { connectAuthEmulator, getAuth, signInWithEmailAndPassword } from 'firebase/auth';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { backendClients, bindClientSession } from '@/app/core/clients';
import { firebaseAuth } from '@/app/core/firebaseSession';
import { ToastError } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { setPassengers } from '../booking/actions';
import { answerTo, isFailure } from '../effects';
import { clear_token, setLang } from '../sharedActions';
import { logout_notification } from '../system/actions';
import { configureServerless } from '../system/configureServerless';
import { connectTestBackend, sessionToken } from '../testBackend';
import { inTrip } from '../trip/openTrips';
import {
  changeLoggedInUserPassword,
  deleteUserAccount,
  getHistoryFlight,
  getProfile,
  signInSuccess,
} from './actions';
import { endSession } from './ownRequest';
import { endWithSignInService } from './session';
import type { LoginResult } from './types';

const backend = await connectTestBackend();
const { sandbox } = backend;

/** The sign-in library as it runs in Node, where no browser storage can keep its session. */
vi.spyOn(firebaseAuthLoader, 'createAuth').mockImplementation(async (client) => {
  const auth = getAuth(initializeApp(client));
  connectAuthEmulator(auth, sandbox.url, { disableWarnings: true });
  return auth;
});
vi.spyOn(console, 'warn').mockImplementation(() => undefined);

const session = () => {
  const { auth, system } = backend.store.getState();
  return { token: auth.token, language: system.language };
};

let stopWatching = () => {};

beforeEach(async () => {
  bindClientSession(session, () => dispatch(endSession()));
  const { email, password } = await sandbox.account();
  const now = Math.floor(Date.now() / 1000);
  const idToken = sessionToken({ user_id: email, sub: email, email, iat: now, exp: now + 3600 });
  const user = { localId: email, email, idToken, refreshToken: 'renewal', expiresIn: '3600' };
  sandbox.answer({ path: /accounts:signInWithPassword/, body: user });
  sandbox.answer({ path: /accounts:lookup/, body: { users: [user] } });
  await signInWithEmailAndPassword(await firebaseAuth(), email, password);
  backend.store.dispatch(signInSuccess({ accessToken: idToken, userName: email } as LoginResult));
  stopWatching = endWithSignInService(backend.store);
});
afterEach(() => stopWatching());

/** Whether the backends are told who asks. */
async function saysWhoAsks(): Promise<boolean> {
  const path = '/mobile/countries';
  await Promise.allSettled([backendClients.sls.get(path), backendClients.api.get(path)]);
  const headers = JSON.stringify(
    sandbox
      .requests(path)
      .slice(-2)
      .map((request) => request.headers),
  );
  return /authorization|firebaseidtoken/i.test(headers);
}

const refusing = (path: string, status: number) => sandbox.answer({ path, status });
const dispatch = (action: UnknownAction) => backend.store.dispatch(action);

test.each<[string, () => unknown]>([
  ['logging out', () => dispatch(logout_notification({ playerId: 'phone' }))],
  [
    'logging out while the server is slow',
    () => {
      sandbox.answer({ path: '/mobile/userDevices', delayMs: 3000 });
      dispatch(logout_notification({ playerId: 'phone' }));
    },
  ],
  [
    'a refused token',
    () => {
      refusing('/mobile/users/trips', 401);
      return answerTo(dispatch(getHistoryFlight()));
    },
  ],
  [
    'a refused profile',
    () => {
      refusing('/mobile/users/profile', 403);
      return answerTo(dispatch(getProfile()));
    },
  ],
  [
    'a profile that got lost',
    () => {
      sandbox.answer({ path: '/mobile/users/profile', drop: true });
      return answerTo(dispatch(getProfile()));
    },
  ],
  ['a deleted account', () => answerTo(dispatch(deleteUserAccount()))],
  ['the end at the sign-in service', async () => (await firebaseAuth()).signOut()],
  ['the end in another tab', () => dispatch(clear_token({ isElsewhere: true }))],
])('who comes after %s sends no token, and finds nobody’s name in a booking', async (_, end) => {
  expect(await saysWhoAsks()).toBe(true);
  const passenger = { ...backend.store.getState().booking.passengers[0], name: 'Quynh', surName: 'Ngo' };
  dispatch(inTrip('Booking', setPassengers([passenger as never])));

  await end();
  expect(session().token).toBe('');
  expect(await saysWhoAsks()).toBe(false);
  const { auth, booking, openTrips } = backend.store.getState();
  expect(JSON.stringify([auth, booking, openTrips])).not.toMatch(/Quynh|Ngo|@/);
});

const modal = () => backend.store.getState().modal.modal;

test('a refused token ends the session wherever it is refused, says so once, and what everybody may read comes', async () => {
  const refused = { status: 401, body: { message: 'TokenInvalid' }, times: 1 };
  sandbox.answer({ path: '/mobile/countries', ...refused });
  sandbox.answer({ path: '/mobile/reservations/quotations', ...refused });
  const [countries, price] = await Promise.allSettled([
    backendClients.sls.get('/mobile/countries'),
    backendClients.sls.put('/mobile/reservations/quotations', {}),
  ]);
  expect(session().token).toBe('');
  expect(countries).toMatchObject({ status: 'fulfilled', value: { status: 200 } });
  expect(price.status).toBe('rejected');
  if (price.status === 'rejected') ToastError(price.reason);
  expect(modal()).toMatchObject({ status: true, title: translate('session_over') });
});

test.each<[string, () => Promise<unknown>]>([
  [
    'the old password was wrong',
    () => {
      refusing('/mobile/users/password', 401);
      const passwords = { email: '', userLogonName: '', oldPassword: 'wrong', password: 'new' };
      return answerTo(dispatch(changeLoggedInUserPassword(passwords)));
    },
  ],
  [
    'the loyalty club wants a login of its own',
    () => {
      const path = '/mobile/reservations';
      sandbox.answer({ path, status: 401, body: { message: 'YouNeedLoginWithAurelAccount' } });
      return backendClients.sls.post(path, {}).catch(() => undefined);
    },
  ],
])('the session goes on when %s', async (_, ask) => {
  const { token } = session();
  await ask();
  expect(session().token).toBe(token);
});

test('an own password whose change got lost is changed when it is sent again, not when it is another one', async () => {
  const path = '/mobile/users/password';
  const send = (password: string) => {
    const passwords = { email: '', userLogonName: '', oldPassword: 'old', password };
    return answerTo(dispatch(changeLoggedInUserPassword(passwords)));
  };
  sandbox.answer({ path, times: 1, drop: true });
  expect(isFailure(await send('new'))).toBe(true);
  refusing(path, 400);
  sandbox.answer({ path: /accounts:signInWithPassword/, times: 1, status: 400 });
  expect(isFailure(await send('another'))).toBe(true);
  expect(isFailure(await send('new'))).toBe(false);
});

test('the device is taken off the list of the one who leaves, though they have left', async () => {
  await answerTo(dispatch(logout_notification({ playerId: 'phone' })));
  const [request] = sandbox.requests('/mobile/userDevices');
  expect(request?.headers.authorization).toMatch(/^Bearer /);
  // A browser has none.
  await answerTo(dispatch(logout_notification({ playerId: '' })));
  expect(sandbox.requests('/mobile/userDevices')).toHaveLength(1);
});

test('the newer backend knows the traveller and the language also while the older one serves the app', async () => {
  backend.store.dispatch(setLang({ language: 'vi-VN' }));
  configureServerless({ enabled: false });
  const path = '/mobile/countries';
  for (const client of [backendClients.sls, backendClients.velaApi]) await client.get(path);
  const headers = sandbox.requests(path).map((request) => request.headers);
  expect(headers.map((sent) => sent['accept-language'])).toEqual(['vi-VN', 'vi-VN']);
  expect(headers.map((sent) => sent.authorization !== undefined)).toEqual([true, false]);
});
