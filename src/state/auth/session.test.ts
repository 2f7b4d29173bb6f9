/*
 * Runs the store, the backend clients and the Firebase sign-in library against a sandbox, and
 * checks when a session ends, when it goes on and in whose name requests are sent. Before each
 * test somebody logs in, both at the library and in the store, and endWithSignInService starts to
 * watch. A test then sets the sandbox's answers, dispatches actions or calls a client, and looks
 * at the store and at the requests the sandbox has recorded. The tests share one store and one
 * mocked clock, so what they change there has to be put back or replaced by the next login.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { initializeApp } from 'firebase/app';
import { connectAuthEmulator, getAuth, signInWithEmailAndPassword } from 'firebase/auth';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { isKnown } from '@/core/backends/failures';
import { firebaseAuth } from '@/core/backends/firebaseSession';
import { bindSession } from '@/core/backends/session';
import { ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { setPassengers } from '../booking/actions';
import { answerTo, isFailure } from '../effects';
import { paymentsRestored } from '../payment/records';
import type { PaymentRecord, PaymentStage } from '../payment/types';
import { clear_token, setLang } from '../sharedActions';
import { logout_notification } from '../system/actions';
import { configureServerless } from '../system/configureServerless';
import { connectTestBackend, sessionToken } from '../testBackend';
import { inTrip } from '../trip/openTrips';
import {
  changeLoggedInUserPassword,
  deleteUserAccount,
  getEmergency,
  getHistoryFlight,
  getProfile,
  signInSuccess,
} from './actions';
import { checkSession, endWithSignInService } from './session';
import type { LoginResult } from './types';

const backend = await connectTestBackend();
const { sandbox } = backend;

/** The sign-in library as it runs in Node, where no browser storage can keep its session. */
vi.spyOn(firebaseAuthLoader, 'createAuth').mockImplementation(async (client) => {
  // The emulator has to be connected before the library sends its first request, so this happens
  // where the instance is made.
  const auth = getAuth(initializeApp(client));
  connectAuthEmulator(auth, sandbox.url, { disableWarnings: true });
  return auth;
});
vi.spyOn(console, 'warn').mockImplementation(() => undefined);

/**
 * Reads the store anew at every call. A result that was kept from before an action still shows the
 * old session.
 */
const session = () => backend.store.getState().auth;

/** How long the sign-in service's word for somebody is good. */
const TOKEN_SECONDS = 3600;

/**
 * JWT times are in seconds while Date.now gives milliseconds: at 1,700,000,000,000 iat is
 * 1,700,000,000 and exp 1,700,003,600. The mocked clock counts here, too, so a token made after
 * letTokenExpire is good for an hour from the moved time.
 */
function idTokenOf(email: string): string {
  const now = Math.floor(Date.now() / 1000);
  const iss = 'https://securetoken.google.com/demo-marenne';
  return sessionToken({ iss, user_id: email, sub: email, email, iat: now, exp: now + TOKEN_SECONDS });
}

/**
 * Logs a new sandbox account in and gives back its address. The answers are set first, because the
 * library asks for the password check and the account's data during the sign-in. The address is
 * also the userId, so it becomes the owner in the store, and tests compare the two.
 */
async function logIn(): Promise<string> {
  const { email, password } = await sandbox.account();
  const idToken = idTokenOf(email);
  const user = { localId: email, email, idToken, refreshToken: 'renewal', expiresIn: String(TOKEN_SECONDS) };
  sandbox.answer({ path: /accounts:signInWithPassword/, body: user });
  sandbox.answer({ path: /accounts:lookup/, body: { users: [user] } });
  // The pattern is declared further down, which works because this runs only once the tests have
  // begun.
  sandbox.answer({ path: RENEWAL, body: renewed(email) });
  await signInWithEmailAndPassword(await firebaseAuth(), email, password);
  dispatch(signInSuccess({ accessToken: idToken, userName: email, userId: email } as LoginResult));
  return email;
}

const RENEWAL = /securetoken/;
/**
 * The id token is made at the call, so a test that moves the clock calls this afterwards to get a
 * token that is good by then.
 */
const renewed = (email: string) => ({
  access_token: idTokenOf(email),
  refresh_token: 'renewal',
  expires_in: String(TOKEN_SECONDS),
});

const clock = vi.spyOn(Date, 'now');
afterEach(() => {
  // Drops the time that letTokenExpire has pinned, or the next test would begin an hour ahead.
  clock.mockReset();
});

/** It is renewed at the next request. */
function letTokenExpire(): void {
  // Pins the clock instead of shifting it: a token made at 12:00 is good until 13:00, and from
  // here on it stays just about 13:00. A second call in the same test would add another hour.
  clock.mockReturnValue(Date.now() + TOKEN_SECONDS * 1000);
}

/**
 * Does nothing at first, so that afterEach can call it even where beforeEach failed before the
 * watch began.
 */
let stopWatching = () => {};

beforeEach(async () => {
  // The session is handed over as a function, so the clients see the state of the moment they ask
  // for it.
  bindSession(session, () => checkSession(backend.store));
  await logIn();
  // The watch starts only when the library and the store both have somebody signed in.
  stopWatching = endWithSignInService(backend.store);
});
afterEach(() => stopWatching());

/** Whether the backends are told who asks. */
async function saysWhoAsks(): Promise<boolean> {
  const path = '/mobile/countries';
  // Asks through both clients, and a refusal of one doesn't keep the other from being looked at.
  await Promise.allSettled([backendClients.sls.get(path), backendClients.api.get(path)]);
  const headers = JSON.stringify(
    sandbox
      .requests(path)
      .slice(-2)
      .map((request) => request.headers),
  );
  // The test asks more than once, so only the last two requests count. One header that names the
  // traveller is enough for true; false means that neither request had one.
  return /authorization|firebaseidtoken/i.test(headers);
}

const refusing = (path: string, status: number) => sandbox.answer({ path, status });
const dispatch = (action: UnknownAction) => backend.store.dispatch(action);

// Each row ends the session in one way. isAsked says whether the traveller wanted the end, which
// decides what becomes of the names typed into an open booking.
test.each<[string, () => unknown, { isAsked: boolean }]>([
  ['logging out', () => dispatch(logout_notification({ playerId: 'phone' })), { isAsked: true }],
  [
    'logging out while the server is slow',
    () => {
      // The answer takes three seconds, and this row waits for nothing: the token has to be gone
      // right after the dispatch.
      sandbox.answer({ path: '/mobile/userDevices', delayMs: 3000 });
      dispatch(logout_notification({ playerId: 'phone' }));
    },
    { isAsked: true },
  ],
  [
    'a refused token',
    () => {
      // A refused request alone doesn't end a session. The profile is refused as well, which
      // settles it.
      refusing('/mobile/users/trips', 401);
      refusing('/mobile/users/profile', 401);
      return answerTo(dispatch(getHistoryFlight()));
    },
    { isAsked: false },
  ],
  [
    'a refused profile',
    () => {
      refusing('/mobile/users/profile', 403);
      return answerTo(dispatch(getProfile()));
    },
    { isAsked: false },
  ],
  ['a deleted account', () => answerTo(dispatch(deleteUserAccount())), { isAsked: true }],
  ['the end at the sign-in service', async () => (await firebaseAuth()).signOut(), { isAsked: false }],
  [
    'an end at the sign-in service while the app was closed',
    async () => {
      // With the watch stopped the store doesn't notice the sign-out and still holds a token. The
      // next request for the profile has to find out.
      stopWatching();
      await (await firebaseAuth()).signOut();
      return answerTo(dispatch(getProfile()));
    },
    { isAsked: false },
  ],
  ['the end in another tab', () => dispatch(clear_token({ isElsewhere: true })), { isAsked: true }],
])(
  'after %s no token is sent; names that were typed stay unless that was asked for, and never for anybody else',
  async (_, end, { isAsked }) => {
    // Without this the check after the end would prove nothing, as the requests might never have
    // carried a token.
    expect(await saysWhoAsks()).toBe(true);
    const passenger = { ...backend.store.getState().booking.passengers[0], name: 'Quynh', surName: 'Ngo' };
    dispatch(inTrip('Booking', setPassengers([passenger as never])));

    await end();
    expect(session().token).toBe('');
    expect(await saysWhoAsks()).toBe(false);
    const state = () => backend.store.getState();
    // Neither the account nor the current booking may hold the typed names or an address, whoever
    // ended the session. After an unasked end the names are left only in the open trip, which is
    // read below.
    expect(JSON.stringify([state().auth.infoUser, state().booking])).not.toMatch(/Quynh|Ngo|@/);
    const typed = () => state().openTrips.Booking?.booking.passengers[0]?.name;
    expect(typed()).toBe(isAsked ? '' : 'Quynh');
    // Somebody else logs in, with another userId than the owner before, and that clears the names
    // an unasked end had kept.
    dispatch(signInSuccess({ accessToken: 'of the next', userId: 'bob' } as LoginResult));
    expect(typed()).toBe('');
  },
);

const modal = () => backend.store.getState().modal.modal;

const refused = { status: 401, body: { message: 'TokenInvalid' } };

test('a session that is over ends wherever that shows, says so once, and what everybody may read comes', async () => {
  // Refused once only: the list is open to everybody, so it comes when it is asked for again after
  // the session has ended. The quotation below is refused for good.
  sandbox.answer({ path: '/mobile/countries', ...refused, times: 1 });
  sandbox.answer({ path: '/mobile/reservations/quotations', ...refused });
  sandbox.answer({ path: '/mobile/users/profile', ...refused });
  const [countries, price] = await Promise.allSettled([
    backendClients.sls.get('/mobile/countries'),
    backendClients.sls.put('/mobile/reservations/quotations', {}),
  ]);
  expect(session().token).toBe('');
  expect(countries).toMatchObject({ status: 'fulfilled', value: { status: 200 } });
  expect(price.status).toBe('rejected');
  // The failure arrives wrapped in another error, as a caller might show it. The message about the
  // ended session is up already, so no second one may wait behind it.
  if (price.status === 'rejected') ToastError(new Error('It has failed', { cause: price.reason }));
  expect(modal()).toMatchObject({ status: true, title: translate('session_over') });
  expect(backend.store.getState().modal.waiting).toEqual([]);
  // Two requests were refused at the same time, yet the profile was asked for once: they share one
  // check.
  expect(sandbox.requests('/mobile/users/profile')).toHaveLength(1);
});

test('one refusal is no end: the profile is asked for with a fresh token, and what is read comes', async () => {
  const { owner } = session();
  sandbox.answer({ path: '/mobile/users/trips', ...refused, times: 1 });
  sandbox.answer({ path: '/mobile/reservations/quotations', ...refused, times: 1 });
  // The rejection is caught at once and becomes a plain value, so that it isn't reported as
  // unhandled while the trips are awaited.
  const price = backendClients.sls.put('/mobile/reservations/quotations', {}).catch((error) => error);
  expect(isFailure(await answerTo(dispatch(getHistoryFlight())))).toBe(false);
  expect(isKnown(await price)).toBe(false);
  expect(session().owner).toBe(owner);
  // Again two refusals lead to one renewal and one look at the profile.
  expect(sandbox.requests(RENEWAL)).toHaveLength(1);
  expect(sandbox.requests('/mobile/users/profile')).toHaveLength(1);
});

/** Sends a part of a booking, of an account's page and of what everybody may read. Gives back in whose name. */
async function sendEach(): Promise<(string | undefined)[]> {
  // The three stand for what needs an owner to be booked, what belongs to an account and what is
  // open to everybody.
  const outcomes = await Promise.allSettled([
    backendClients.sls.post('/mobile/reservations', {}),
    backendClients.sls.get('/mobile/users/trips'),
    backendClients.sls.get('/mobile/countries'),
  ]);
  return outcomes.map((outcome) => {
    const { config } = outcome.status === 'fulfilled' ? outcome.value : outcome.reason;
    // Three outcomes are told apart: a name for a request sent for somebody, 'nobody' for one sent
    // without a name, and undefined where the failure has no request settings because nothing was
    // sent.
    return config && (config.sentBy ?? 'nobody');
  });
}

// The columns are how the renewal is answered, whether the requests then go out for the owner or
// stay unsent, and whether the session outlives it. A lost answer leaves the session alone; a
// refusal of the renewal ends it.
test.each<[string, Partial<Parameters<typeof sandbox.answer>[0]> | undefined, string, boolean]>([
  ['comes', undefined, 'owner', true],
  ['comes late', { delayMs: 500 }, 'owner', true],
  ['gets lost', { drop: true }, 'unsent', true],
  ['is refused', { status: 400, body: { error: { code: 400, message: 'TOKEN_EXPIRED' } } }, 'unsent', false],
])(
  'while a session is renewed nobody is spoken for without their token: it %s',
  async (_, answer, sent, lives) => {
    const email = await logIn();
    letTokenExpire();
    // What the row gives comes last, so it overrides the good answer: a status of 400 brings its
    // own body along.
    sandbox.answer({ path: RENEWAL, body: renewed(email), ...answer });
    const own = sent === 'owner' ? email : undefined;
    // Where the renewal fails, own is undefined and the expected list is undefined, undefined,
    // 'nobody': only the open list goes out, without a name.
    expect(await sendEach()).toEqual([own, own, own ?? 'nobody']);
    // The end may reach the store after the requests have settled, so this waits for it.
    await backend.until(({ auth }) => expect(auth.owner).toBe(lives ? email : ''));
    expect(modal().status).toBe(!lives);
  },
);

test('what somebody has sent waits for their token, and never goes in the name of who comes next', async () => {
  const ann = await logIn();
  letTokenExpire();
  // The renewal gets no answer until renew is called, which leaves time for one traveller to go
  // and another to come.
  const renew = sandbox.hold(RENEWAL, { body: renewed(ann) });
  const sending = sendEach();
  // Each part asks for it, and on a busy machine asks again before anybody looks.
  await backend.until(() => expect(sandbox.requests(RENEWAL).length).toBeGreaterThanOrEqual(3));
  dispatch(clear_token());
  const bob = await logIn();
  renew();
  // The first traveller's token arrives too late. Their two own requests are dropped rather than
  // sent for the second, and the open one goes without a name.
  expect(await sending).toEqual([undefined, undefined, 'nobody']);
  expect(await sendEach()).toEqual([bob, bob, bob]);
});

test('a refusal that comes late ends no session but that of whoever was refused', async () => {
  // Keeps the refusal back until its traveller has left and the next one is logged in.
  const refuse = sandbox.hold('/mobile/users/trips', refused);
  const asked = dispatch(getHistoryFlight());
  await backend.until(() => expect(sandbox.requests('/mobile/users/trips')).toHaveLength(1));
  dispatch(clear_token());
  const next = await logIn();
  // The next traveller's profile would be refused, too, so a check of their session by mistake
  // would end it and show up below.
  refusing('/mobile/users/profile', 401);
  refuse();
  await answerTo(asked);
  expect(session().owner).toBe(next);
  expect(modal().status).toBe(false);
});

test.each<[string, () => Promise<unknown>]>([
  [
    'the old password was wrong',
    () => {
      // setOwnPassword sends this request with endsNoSession, since a 401 here speaks of the old
      // password and not of the token.
      refusing('/mobile/users/password', 401);
      const passwords = { email: '', userLogonName: '', oldPassword: 'wrong', password: 'new' };
      return answerTo(dispatch(changeLoggedInUserPassword(passwords)));
    },
  ],
  [
    'the loyalty club wants a login of its own',
    () => {
      const path = '/mobile/reservations';
      // The status is the same as for a session that is over; it is the word in the body that
      // makes the difference.
      sandbox.answer({ path, status: 401, body: { message: 'YouNeedLoginWithAurelAccount' } });
      return backendClients.sls.post(path, {}).catch(() => undefined);
    },
  ],
  [
    'the older API finds the token of the login too old',
    () => {
      sandbox.answer({ path: /emergencycontact/, ...refused });
      return answerTo(dispatch(getEmergency()));
    },
  ],
  [
    'the profile gets lost',
    () => {
      sandbox.answer({ path: '/mobile/users/profile', drop: true });
      return answerTo(dispatch(getProfile()));
    },
  ],
  [
    'the profile can’t be asked for',
    () => {
      refusing('/mobile/users/trips', 401);
      // The refusal of the trips leads to a look at the profile, but 503 is an outage and says
      // nothing of the session.
      refusing('/mobile/users/profile', 503);
      return answerTo(dispatch(getHistoryFlight()));
    },
  ],
])('the session goes on when %s', async (_, ask) => {
  // The token is compared and not just the owner, so a session that ended and began anew wouldn't
  // pass.
  const { token } = session();
  await ask();
  expect(session().token).toBe(token);
});

test('the older API gets the newer token once it finds that of the login too old, for what is written, too', async () => {
  const email = await logIn();
  letTokenExpire();
  // The newer token is taken out by name, so that the header of the repeated request can be
  // compared with it.
  const { access_token: newer, ...rest } = renewed(email);
  sandbox.answer({ path: RENEWAL, body: { access_token: newer, ...rest } });
  const path = '/api/user/emergencycontact';
  const contact = { contactFirstName: 'Đỗ "Mai"' };
  const { api } = backendClients;
  // As a payment from the club's wallet is confirmed.
  const withCode = () => api.post(path, contact, { endsNoSession: true });
  // Reading, writing and writing with endsNoSession are each refused once and then have to come
  // through with the newer token.
  for (const ask of [() => api.get(path), () => api.post(path, contact), withCode]) {
    sandbox.answer({ path, ...refused, times: 1 });
    expect(await ask()).toMatchObject({
      status: 200,
      config: { headers: { Authorization: `Bearer ${newer}` } },
    });
  }
  const sent = () => sandbox.requests(path).map(({ body }) => body);
  // Three requests, each sent twice, make six bodies. The repeated ones must equal the first,
  // quotation marks and accented letters included.
  expect(sent()).toEqual([undefined, undefined, contact, contact, contact, contact]);
  // A wrong code is never sent twice: three of them, and the wallet is locked. Neither is a payment that is refused.
  sandbox.answer({ path, status: 401, body: { message: 'PaymentNotSuccess' } });
  await expect(api.post(path, contact)).rejects.toThrow();
  sandbox.answer({ path, status: 401, body: { message: 'wrong code' } });
  await expect(withCode()).rejects.toThrow();
  // Six from before and one for each of the two refusals just now: neither was repeated.
  expect(sent()).toHaveLength(8);
});

test.each([
  ['goes on', true, undefined],
  ['goes on though the line is lost', true, { path: RENEWAL, drop: true }],
  ['ends once the newer token is refused, too', false, { path: /^\/api\//, ...refused }],
])('an hour after the login a session with the older backend %s', async (_, lives, answer) => {
  const { owner } = session();
  configureServerless({ enabled: false });
  const readTrips = () => answerTo(dispatch(getHistoryFlight()));
  expect(isFailure(await readTrips())).toBe(false);
  letTokenExpire();
  sandbox.answer({ path: RENEWAL, body: renewed(owner) });
  // Set after the good answer for the renewal, so that it takes over where both match.
  if (answer) sandbox.answer(answer);
  // Only the lost line makes the reading fail. With a renewal that works the trips come, and where
  // the newer token is refused the reading is no failure either, though the session ends.
  expect(isFailure(await readTrips())).toBe(lives && answer !== undefined);
  expect(session().owner).toBe(lives ? owner : '');
  await answerTo(dispatch(getProfile()));
  // Asking for the profile and checking the session directly must not change the outcome, in
  // either direction.
  await checkSession(backend.store);
  expect(session().owner).toBe(lives ? owner : '');
});

test('what was refused to somebody isn’t sent once more by whoever has logged in meanwhile', async () => {
  letTokenExpire();
  const path = '/api/user/emergencycontact';
  sandbox.answer({ path, ...refused, times: 1 });
  // The renewal hangs and in the end fails with 503, so the refused request never gets a newer
  // token of its own traveller.
  const loseRenewal = sandbox.hold(RENEWAL, { status: 503 });
  const asked = backendClients.api.post(path, {}).catch(() => undefined);
  // With the request, and once more after its refusal.
  await backend.until(() => expect(sandbox.requests(RENEWAL)).toHaveLength(2));
  await logIn();
  loseRenewal();
  await asked;
  // Only the first sending is there. A repetition would have carried the token of the one who
  // logged in meanwhile.
  expect(sandbox.requests(path)).toHaveLength(1);
});

test('an own password whose change got lost is changed when it is sent again, not when it is another one', async () => {
  const path = '/mobile/users/password';
  const send = (password: string) => {
    const passwords = { email: '', userLogonName: '', oldPassword: 'old', password };
    return answerTo(dispatch(changeLoggedInUserPassword(passwords)));
  };
  // Both the change and the try of the new password get lost, so the action fails while the change
  // may have been made. That doubt lasts over the next two sendings.
  sandbox.answer({ path, times: 1, drop: true });
  sandbox.answer({ path: /accounts:signInWithPassword/, times: 1, drop: true });
  expect(isFailure(await send('new'))).toBe(true);
  refusing(path, 400);
  // The doubt alone isn't enough: the sign-in service refuses 'another', so that one fails. 'new'
  // is refused by the backend as well but accepted at the sign-in service, and counts as changed.
  sandbox.answer({ path: /accounts:signInWithPassword/, times: 1, status: 400 });
  expect(isFailure(await send('another'))).toBe(true);
  expect(isFailure(await send('new'))).toBe(false);
});

test('an own password that a single word confirms is changed, also where it counts a moment later', async () => {
  sandbox.answer({ path: '/mobile/users/password', body: { message: 'Success' } });
  // The sign-in service refuses the new password once and takes it from then on, so the first
  // refusal must not fail the change.
  sandbox.answer({ path: /accounts:signInWithPassword/, times: 1, status: 400 });
  const passwords = { email: '', userLogonName: '', oldPassword: 'old', password: 'new' };
  expect(isFailure(await answerTo(dispatch(changeLoggedInUserPassword(passwords))))).toBe(false);
});

test('an own password is changed when the backend says so, also where the sign-in service can’t be reached', async () => {
  sandbox.answer({ path: '/mobile/users/password', body: {} });
  // renewPatiently swallows a failed renewal and tries again in the background, first after one
  // second. The action is answered without waiting for that.
  sandbox.answer({ path: /accounts:signInWithPassword/, drop: true });
  const passwords = { email: '', userLogonName: '', oldPassword: 'old', password: 'new' };
  expect(isFailure(await answerTo(dispatch(changeLoggedInUserPassword(passwords))))).toBe(false);
  // Without a member number it is the log-on name that says whose password it is.
  const [request] = sandbox.requests('/mobile/users/password');
  // The form's userLogonName is empty, so setOwnPassword takes the one of the signed-in user,
  // which logIn has set to the same address as the owner.
  expect(request?.body).toMatchObject({ userLogonName: session().owner });
});

test('the device is taken off the list of the one who leaves, though they have left', async () => {
  await answerTo(dispatch(logout_notification({ playerId: 'phone' })));
  const [request] = sandbox.requests('/mobile/userDevices');
  // The request still carries the token of the one who leaves, though the store has dropped it.
  expect(request?.headers.authorization).toMatch(/^Bearer /);
  // A browser has none.
  await answerTo(dispatch(logout_notification({ playerId: '' })));
  // Still the one from before: an empty playerId sends nothing.
  expect(sandbox.requests('/mobile/userDevices')).toHaveLength(1);
});

test('the newer backend knows the traveller and the language also while the older one serves the app', async () => {
  backend.store.dispatch(setLang({ language: 'vi-VN' }));
  configureServerless({ enabled: false });
  const path = '/mobile/countries';
  // One after the other, so that the recorded headers are in the order of the clients.
  for (const client of [backendClients.sls, backendClients.velaApi]) await client.get(path);
  const headers = sandbox.requests(path).map((request) => request.headers);
  expect(headers.map((sent) => sent['accept-language'])).toEqual(['vi-VN', 'vi-VN']);
  // Both clients send the language, but only sls says who asks.
  expect(headers.map((sent) => sent.authorization !== undefined)).toEqual([true, false]);
});

test('with an account go its payments, but for money that may still arrive, which a guest can see, too', async () => {
  const { owner } = session();
  // The owner is the signed-in one unless another is given. The cast lets the record do with the
  // fields that are set here.
  const payment = (id: string, stage: PaymentStage, of = owner) =>
    ({
      id,
      stage,
      owner: of,
      purpose: 'trip',
      begun: Date.now(),
      sources: [],
      before: {},
    }) as unknown as PaymentRecord;
  const kept = [payment('unpaid', 'open'), payment('lost', 'lost'), payment('other', 'open', 'Minh')];
  dispatch(paymentsRestored(kept.map((one) => ({ ...one, tripId: one.id }))));
  await answerTo(dispatch(deleteUserAccount()));
  const left = backend.store.getState().paymentRecords.map((one) => [one.id, one.owner]);
  // 'unpaid' goes with the account. 'lost' stays but loses its owner, and the empty name is that
  // of a guest. 'other' belongs to somebody else and isn't touched.
  expect(left).toEqual([
    ['lost', ''],
    ['other', 'Minh'],
  ]);
});
