/*
 * Plays through launches in which the sign-in service stays silent, against a local sandbox that
 * holds back its answers. Each test starts the app with a remembered sign-in, looks at which token
 * the requests carry in the meantime, and may then call `speak` to let the service answer. They
 * cover a kept token that still holds, one that has ended, and a sign-in that changes before the
 * service is heard.
 */
import type { InternalAxiosRequestConfig } from 'axios';
import { deleteApp, getApps } from 'firebase/app';
import { afterAll, expect, test, vi } from 'vitest';
import { startSandbox } from '../../../sandbox/sandbox';

const sandbox = await startSandbox();
afterAll(() => sandbox.close());
const HOUR_MS = 3_600_000;
/** The library itself waits for half a minute, and no machine is as busy. */
const SOON_MS = 20_000;

/** As the sign-in library remembers somebody. */
const signInOf = (uid: string, lastsMs = HOUR_MS) => ({
  'firebase:authUser:key:[DEFAULT]': JSON.stringify({
    uid,
    email: `${uid}@marenne.example`,
    emailVerified: true,
    isAnonymous: false,
    providerData: [],
    stsTokenManager: {
      refreshToken: `renewal of ${uid}`,
      accessToken: `token of ${uid}`,
      expirationTime: Date.now() + lastsMs,
    },
    apiKey: 'key',
    appName: '[DEFAULT]',
  }),
});

/** What the sign-in service will say of Ann. */
const isThere = { body: { users: [{ localId: 'ann' }] } };
/**
 * An error in place of a user: the library then drops the one it remembered.
 */
const isGone = { status: 400, body: { error: { message: 'USER_DISABLED' } } };
/**
 * The new token has a text of its own, so that a test can tell a renewal from the kept token.
 */
const renewed = { access_token: 'new token of ann', refresh_token: 'renewal', expires_in: '3600' };

vi.spyOn(console, 'warn').mockImplementation(() => undefined);

/** Starts the app anew in a country that drops what is asked of the sign-in service, until `speak` is called. */
async function launchInSilence(signIn: Record<string, string>, word: object = isThere) {
  // Session, clients and sign-in keep their state at module level, so a launch needs new modules.
  // The imports below must come after this, or they would give the modules of the launch before.
  vi.resetModules();
  await Promise.all(getApps().map(deleteApp));
  sandbox.reset();
  // Two requests can keep the library waiting: the renewal of a token that has ended, and the
  // lookup of the user. Both are held, so neither way gets an answer early.
  const renew = sandbox.hold(/securetoken/, { body: renewed });
  const tell = sandbox.hold(/accounts:lookup/, word);
  const speak = () => [renew, tell].forEach((answer) => void answer());
  const { SETTING } = await import('@/core/settings');
  Object.assign(SETTING.firebase, { apiKey: 'key', emulatorUrl: sandbox.url });
  const { Bootstrap } = await import('./bootstrap');
  const { backendClients } = await import('./clients');
  const firebase = await import('./firebaseSession');
  const { bindSession } = await import('./session');
  const { socialLogout } = await import('./socialLogout');
  const { sls, api } = backendClients;
  for (const client of [sls, api]) client.defaults.baseURL = sandbox.url;
  const session = { owner: 'ann', token: 'session' };
  // The second function checks a session that a backend has refused. It asks for a fresh token, so
  // the kept one can't vouch for its owner there.
  bindSession(
    () => session,
    () => firebase.firebaseIdToken(true),
  );
  // This has to precede the load, since a kept sign-in is restored only if the memory already
  // holds one.
  await firebase.takeOverSignIn(signIn);
  const begun = performance.now();
  await Bootstrap.load();
  const hasTakenMs = () => performance.now() - begun;
  return { ...firebase, socialLogout, session, speak, hasTakenMs, sls, api };
}

/** By whose token a request was sent, if it was. */
async function tokenOn(asked: Promise<unknown>): Promise<string> {
  // An answer and a failed request both carry the config they were sent with. The error for a
  // request that never left has none, which sets "not sent" apart from "none", a request sent
  // without a token.
  const { config } = (await asked.catch((error) => error)) as { config?: InternalAxiosRequestConfig };
  return config ? String(config.headers.Authorization ?? 'none') : 'not sent';
}

test('where the sign-in service is silent, the kept token speaks for its owner', async () => {
  const { sls, hasTakenMs } = await launchInSilence(signInOf('ann'));
  const asked = ['/mobile/countries', '/mobile/users/trips'].map((path) =>
    sls.get(path, { endsNoSession: true }),
  );
  expect(await Promise.all(asked.map(tokenOn))).toEqual(['Bearer token of ann', 'Bearer token of ann']);
  expect(hasTakenMs()).toBeLessThan(SOON_MS);

  // The backend refuses the kept token once. The reading is then expected to succeed without any,
  // though the service still can't say whether the session holds.
  sandbox.answer({ path: '/mobile/countries', status: 401, times: 1 });
  expect(await tokenOn(sls.get('/mobile/countries'))).toBe('none');
  expect(hasTakenMs()).toBeLessThan(2 * SOON_MS);
});

test('where the kept token has ended, everybody’s readings come without it, and what is written waits for the next', async () => {
  // A token that ended an hour ago is never given out from memory, so whoever needs one has to
  // wait for the service.
  const { sls, api, hasTakenMs, speak, hasDroppedUser } = await launchInSilence(signInOf('ann', -HOUR_MS));
  // Not awaited here, because it can't settle before `speak` is called below.
  const written = tokenOn(sls.post('/mobile/reservations', {}, { endsNoSession: true }));
  const own = tokenOn(sls.get('/mobile/users/trips'));
  const passes = '/mobile/boardingPasses?reservationLocator=OPEN01&passengerLastName=Tran';
  for (const path of ['/mobile/countries', '/mobile/pages', passes])
    expect(await tokenOn(sls.get(path))).toBe('none');
  // The older API has its own token, and takes it.
  sandbox.answer({ path: /^\/api\//, body: {} });
  const asked = { endsNoSession: true } as const;
  expect(await tokenOn(api.get('/api/reserve/flightHistory', asked))).toBe('Bearer session');
  expect(await tokenOn(api.post('/api/checkin', {}, asked))).toBe('Bearer session');
  expect(hasTakenMs()).toBeLessThan(SOON_MS);
  expect(await own).toBe('not sent');
  // Silence is no verdict: only a service that has answered can have dropped somebody.
  expect(hasDroppedUser()).toBe(false);
  expect(sandbox.requests('/mobile/reservations')).toEqual([]);

  speak();
  expect(await written).toBe('Bearer new token of ann');
  expect(await tokenOn(sls.get('/mobile/countries'))).toBe('Bearer new token of ann');
});

type Launched = Awaited<ReturnType<typeof launchInSilence>>;

test.each<[string, (app: Launched) => unknown, string | undefined, object?]>([
  ['its owner is still there', () => undefined, 'ann'],
  ['its owner has logged out', ({ socialLogout }) => socialLogout(), undefined],
  ['somebody has logged in in another tab', ({ takeOverSignIn }) => takeOverSignIn(signInOf('bob')), 'bob'],
  ['the service knows nobody', () => undefined, undefined, isGone],
])('once the silence is over, %s', async (_, happen, known, word) => {
  const app = await launchInSilence(signInOf('ann'), word);
  const hasChanged = vi.fn();
  app.onFirebaseUserChanged(hasChanged);
  // This happens while the library is still starting, so it has begun with Ann and has to catch up
  // with the change before anybody gets to see its user.
  await happen(app);
  app.speak();
  const { currentUser } = await app.firebaseAuth();
  expect(currentUser?.uid).toBe(known);
  // With nobody left, the memory has to be empty too, or the next launch would bring Ann back.
  expect(JSON.stringify(app.rememberedSignIn())).toMatch(known ?? /^{}$/);
  expect(await app.firebaseIdToken()).toBe(known && `token of ${known}`);
  // Ann, or Bob in her place, is whom the service begins with, which is no news. Where nobody is
  // left, the listener hears so exactly once.
  expect(hasChanged.mock.calls).toEqual(known ? [] : [[null]]);
});
