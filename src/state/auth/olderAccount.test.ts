/*
 * Runs the account's actions against a sandbox with the serverless backend switched off, so that
 * the older API has to answer them. Each test dispatches an action through ask, which gives the
 * action that answers it, and then looks at that answer or at the store's auth state. Where the
 * sandbox's own behaviour isn't enough, sandbox.answer lays down a fixed body or status for a path
 * before the action goes out.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { TripStatus } from '@/core/records/trips';
import { addTexts } from '@/core/texts/translation';
import { answerTo } from '../effects';
import { loginSocialSuccess } from '../sharedActions';
import { configureServerless } from '../system/configureServerless';
import { connectTestBackend, sessionToken } from '../testBackend';
import {
  deleteUserAccount,
  deleteUserAccountOK,
  get_all_tags,
  getHistoryFlight,
  getHistoryFlight_ok,
  loginSocial,
  registerFingerprintFace,
  setMandatoryInfoRequired,
  signIn,
  signUp,
  signUpSuccess,
  updateProfile,
  verifyEmailOwnership,
  verifyOtp,
} from './actions';

const backend = await connectTestBackend();
const { sandbox } = backend;
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));
const authState = () => backend.store.getState().auth;

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Turning the serverless backend off is what sends the actions below to the older API.
  configureServerless({ enabled: false, baseUrl: sandbox.url });
});

test('on the older API an account is made, used, changed and deleted', async () => {
  const email = 'mai@example.com';
  const password = 'Coast2026!';
  const form = { title: 'Ms', birthDate: '12/04/1990', nationalId: '0791', country: { code: 'VNM' } };
  expect(await ask(signUp({ email, password, firstName: 'Mai', lastName: 'Lê', ...form }))).toEqual(
    signUpSuccess('SignUpSuccess'),
  );
  // The request hooks read the session from the app's own store, which these tests don't use.
  backendClients.api.defaults.headers.common.Authorization = `Bearer older-${email}`;
  // The answer to signIn is getProfile, whose own request may still be under way when ask returns.
  // So the profile is waited for, not expected at once. The form's birth date has the day first:
  // 12/04/1990 must come back as 1990-04-12.
  await ask(signIn({ username: email, password }));
  await backend.until(({ auth }) =>
    expect(auth.infoUser).toMatchObject({
      displayName: 'Mai Lê',
      userId: email,
      userTitle: 'Ms',
      birthDate: '1990-04-12',
      nationalId: '0791',
      nationality: { code: 'VNM' },
    }),
  );

  // What wasn't changed in the form keeps its accents.
  const after = { firstName: 'Anh', lastName: 'Lê', phoneNumber: '+84912345678' };
  // Only the first name and the phone number differ between before and after. The national ID is
  // in neither, and has to be 0791 still.
  await ask(updateProfile({ before: { firstName: 'Mai', lastName: 'Lê' }, after }));
  expect(authState().infoUser).toMatchObject({
    displayName: 'ANH LÊ',
    phoneNumber: '+84912345678',
    nationalId: '0791',
  });

  // The booking is put straight into the sandbox under the account's address, so that the history
  // has one trip. Made as held, it must be read as status 2.
  const { locator } = sandbox.book({ owner: email, status: 'held' });
  const trips = await ask(getHistoryFlight());
  // Any other action than getHistoryFlight_ok makes this false, and the comparison fails.
  expect(trips && getHistoryFlight_ok.match(trips) && trips.payload).toMatchObject([
    { reservationLocator: locator, status: 2 },
  ]);

  expect(await ask(deleteUserAccount())).toEqual(deleteUserAccountOK(null));
  expect(authState()).toMatchObject({ token: '', infoUser: {} });
});

// Only Created becomes SignUpSuccess. The other two messages are handed on as they came, so the
// type signUpSuccess alone doesn't say that an account was made.
test.each([
  ['Created', 'SignUpSuccess'],
  ['EmailAreadyExist', 'EmailAreadyExist'],
  ['This address has an account.', 'This address has an account.'],
])('an account is open unless it is known what speaks against it: “%s”', async (message, outcome) => {
  const texts = { EmailAreadyExist: 'There is an account.' };
  addTexts({ en: texts, vi: texts });
  sandbox.answer({ path: '/api/user/signUpWithPassword', body: { message } });
  expect(await ask(signUp({ email: 'mai@example.com', password: 'Coast2026!' } as never))).toEqual(
    signUpSuccess(outcome),
  );
});

test('a trip of the older API leaves when its first flight does, also where only that says so', async () => {
  const airport = { code: 'DAD' };
  const departure = {
    airport,
    scheduledTime: '2026-03-01 01:00:00+00:00',
    localScheduledTime: '2026-03-01 08:00:00',
  };
  // This journey has no departure of its own, so its time must come from the first segment. The
  // journey back has one, 9 March, which must win over the 1 March of the segments it shares.
  const way = { segments: [{ departure }, { arrival: { airport } }] };
  const back = { departure: { scheduledTime: '2026-03-09 01:00:00+00:00' }, segments: way.segments };
  // The flight there was changed: the old one stays in the list, and the new one comes last.
  const journeys = [{ ...way, reservationStatus: { cancelled: true } }, back, way];
  // The traveller's locator is the number, ABC123, and not 4711. With 0 of 90 unpaid the trip
  // counts as paid.
  const trip = {
    locator: '4711',
    number: 'ABC123',
    journeys,
    totalAmount: 90,
    unpaidMoney: 0,
    currency: 'USD',
  };
  sandbox.answer({ path: '/api/reserve/flightHistory', body: { data: [trip] } });
  const trips = await ask(getHistoryFlight());
  // Arrays are compared with their lengths, so three journeys must become two: the cancelled one
  // is dropped, and the one that came last moves before the journey back.
  expect(trips && getHistoryFlight_ok.match(trips) && trips.payload[0]).toMatchObject({
    reservationLocator: 'ABC123',
    status: TripStatus.Paid,
    journeys: [
      { departure: { localScheduledTime: departure.localScheduledTime } },
      { departure: { scheduledTime: '2026-03-09T01:00:00.000Z' } },
    ],
  });
});

test('on the older API a provider’s sign-in brings its own session', async () => {
  const token = sessionToken({ user_id: 'g1', email: 'mai@example.com' });
  // The token sent is the provider's; the one that comes back must be the older API's own.
  const answer = await ask(loginSocial({ provider: 'google.com', token, firstName: 'Mai', lastName: 'Lê' }));
  expect(answer && loginSocialSuccess.match(answer) && answer.payload).toMatchObject({
    accessToken: 'older-mai@example.com',
    displayName: 'Mai Lê',
  });
});

test('on the older API a sign-in without name or address asks for them, and for proof', async () => {
  // This token holds no address, and the first attempt has no last name either.
  const token = sessionToken({ user_id: 'f1' });
  const provider = 'facebook.com';
  expect(await ask(loginSocial({ provider, token, firstName: 'Mai', lastName: '' }))).toMatchObject({
    type: setMandatoryInfoRequired.type,
    payload: { firstName: 'Mai' },
  });
  const email = 'mai@example.com';
  const complete = { provider, token, firstName: 'Mai', lastName: 'Lê', email, password: 'Coast2026!' };
  expect(await ask(loginSocial(complete))).toMatchObject({ type: verifyEmailOwnership.type });
  await ask(
    verifyOtp({ action: 'email_ownership', email, pin: sandbox.codeFor(email, 'emailOwnership') ?? '' }),
  );
  // The same request as before is now let in: only the code entered in between has changed
  // anything.
  expect(await ask(loginSocial(complete))).toMatchObject({ type: loginSocialSuccess.type });
});

test('tags keep the order in which they come; a device that can’t be registered stops nothing', async () => {
  sandbox.answer({ path: '/api/article/showAllTag', body: { data: { sea: 'sea.png', city: 'city.png' } } });
  // The answer is an object, not a list: each key becomes a tag and its value the icon.
  await ask(get_all_tags());
  expect(authState().tags).toEqual([
    { key: 'sea', icon: 'sea.png' },
    { key: 'city', icon: 'city.png' },
  ]);
  sandbox.answer({ path: '/api/user/createSecurityLock', status: 500 });
  await ask(registerFingerprintFace({ userId: 'mai' }));
  expect(backend.store.getState().modal.modal.status).toBe(false);
});
