/*
 * Runs the account's effects against a sandbox backend, through a real store. A test dispatches an
 * action through `ask`, waits for the action that answers it, and then compares that answer, the
 * state and the requests that the sandbox has recorded. Answers given to `sandbox.answer` must be
 * set before the question they are meant for; with `drop` the answer gets lost. Where a request
 * has to have arrived without the app knowing, the test sends it itself through `backendClients`,
 * past the store.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import type { UserProfile } from '@/core/records/account';
import { contentOf } from '@/core/records/reading';
import { TripStatus } from '@/core/records/trips';
import { translate } from '@/core/texts/translation';
import { answerTo, isFailure } from '../effects';
import { setLang } from '../sharedActions';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import { contactBody } from './accountChanges';
import {
  addEmergency,
  forgotPass,
  fotgotPassSuccess,
  getHistoryFlight,
  getHistoryFlight_ok,
  getProfileSuccess,
  resetPassword,
  resetPasswordOk,
  signUp,
  signUpSuccess,
  updateProfile,
  verifyOtp,
  verifyOtpFail,
} from './actions';

// Only `delay` is replaced. The rest of the library has to stay real, since the effects under test
// build their requests with its `pick` and `omit`.
vi.mock('es-toolkit', async (original) => ({
  ...(await original<object>()),
  // Nobody waits between two looks.
  delay: async () => undefined,
}));

/**
 * Awaited at the top of the module, so the sandbox and the store are there before the first test
 * runs. The tests share both.
 */
const backend = await connectTestBackend();
const { sandbox } = backend;
/**
 * Gives the action that answers the dispatched one. It may give none, which is why tests check
 * `answer &&` before they match it.
 */
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));
const authState = () => backend.store.getState().auth;

/**
 * Asks the backend directly, so it proves what is stored there and not what the app believes. Only
 * the status comes back: 200 for a password that counts, 401 for one that doesn't. `btoa` throws
 * on characters beyond Latin-1, so test passwords have to stay within it.
 */
const login = async (email: string, password: string) => {
  const headers = { Authorization: `Basic ${btoa(`${email}:${password}`)}` };
  return (await fetch(`${sandbox.url}/mobile/users/login`, { method: 'POST', headers })).status;
};

test('a new account keeps the date of birth as it was typed, and opens with the code from the e-mail', async () => {
  const email = 'mai+air@example.com';
  // The day comes first in what is typed: 03/05/1990 has to reach the backend as 1990-05-03, the
  // third of May, and not as the fifth of March.
  const form = { email, password: 'Coast2026!', firstName: 'Mai', lastName: 'Lê', birthDate: '03/05/1990' };
  expect(await ask(signUp(form))).toEqual(signUpSuccess('CheckYourEmail'));
  expect(sandbox.requests('/mobile/users/signUp')[0]?.body).toMatchObject({
    userLogonName: email,
    reservationProfile: { birthDate: '1990-05-03', personalContactInformation: { email } },
  });

  const action = 'registration';
  // The wrong code goes first: it has to fail with a message, and must not keep the right code
  // from opening the account afterwards.
  const refused = await ask(verifyOtp({ email, action, pin: 'wrong' }));
  expect(refused && verifyOtpFail.match(refused)).toBe(true);
  expect(backend.store.getState().modal.modal.status).toBe(true);
  // A code that was never sent becomes an empty one here, and the login below then fails the test.
  await ask(verifyOtp({ email, action, pin: sandbox.codeFor(email, action) ?? '' }));
  expect(await login(email, form.password)).toBe(200);
});

test('a forgotten password is replaced by the code that proves the e-mail', async () => {
  const { email, password } = await sandbox.account();
  expect(await ask(forgotPass({ email }))).toEqual(
    fotgotPassSuccess({ outcome: 'CheckYourEmail', userLogonName: email }),
  );
  // The sandbox files the code under `passwordReset`, while the app's action calls the same thing
  // `password_reset`.
  const pin = sandbox.codeFor(email, 'passwordReset') ?? '';
  await ask(verifyOtp({ email, userLogonName: email, action: 'password_reset', pin }));
  await ask(resetPassword({ email, userLogonName: email, pin, password: 'Wave2027!' }));
  // Both passwords are tried: the new one has to count, and the old one has to have stopped
  // counting.
  expect(await login(email, password)).toBe(401);
  expect(await login(email, 'Wave2027!')).toBe(200);
});

test.each([true, false])(
  'a postal code and a middle name that were removed are gone, with the newer backend: %s',
  async (enabled) => {
    const { email } = await sandbox.account({ profile: { middleName: 'Anh' } });
    // Chooses the backend before anything is asked, so the same edit runs once against each of the
    // two.
    configureServerless({ enabled, baseUrl: sandbox.url });
    actAs(email);
    // An edit carries what the form began with and what it ended with. An empty string after a
    // value means that the traveller took it away.
    const before = { userZipCode: '550000', middleName: 'Anh' };
    await ask(updateProfile({ before, after: { userZipCode: '', middleName: '' } }));
    const { postalCode, userZipCode, middleName, displayName } = authState().infoUser as UserProfile;
    // The members have to be absent altogether; an empty string left in the profile would fail
    // here.
    expect([postalCode, userZipCode, middleName]).toEqual([undefined, undefined, undefined]);
    expect(displayName).not.toContain('Anh');
    const [sent] = sandbox.requests('/api/user/updateProfile');
    // The older backend gets the empty string itself: `??` in `changeProfile` passes over only
    // null and undefined, so '' isn't replaced by the stored 550000. With the newer one, nothing
    // of the kind is found under this path.
    expect((sent?.body as UserProfile | undefined)?.postalCode).toBe(enabled ? undefined : '');
  },
);

test('a change of the profile leaves alone what it doesn’t name', async () => {
  const { email } = await sandbox.account();
  actAs(email);
  backend.store.dispatch(setLang({ language: 'en-US' }));
  // The ways to log in are put into the state by hand, to see below that saving a name doesn't
  // lose them.
  backend.store.dispatch(getProfileSuccess({ email, social: ['password'] } as UserProfile));
  await ask(
    updateProfile({
      before: { firstName: 'Lan', userPassport: 'B123' },
      after: { firstName: 'Mai', userPassport: '' },
    }),
  );
  // `toEqual` fails on any further member that has a value, so this is the whole request. The last
  // name goes along although only the first was changed, both in capitals; the emptied passport
  // becomes null, and the language en-US is cut to en.
  expect(sandbox.requests('/mobile/users/updateProfile')[0]?.body).toEqual({
    firstName: 'MAI',
    lastName: 'TRAN',
    passport: null,
    personalContactInformation: { language: { code: 'en' } },
  });
  // The date of birth was in no edit: it comes from the stored profile, over which the change is
  // laid.
  expect(authState().infoUser).toMatchObject({
    displayName: 'MAI TRAN',
    email,
    birthDate: '1990-04-12',
    social: ['password'],
  });
});

test('an answer that repeats only what was saved takes nothing else out of the profile', async () => {
  const { email: userLogonName } = await sandbox.account();
  actAs(userLogonName);
  // The answer holds the two names and nothing else, so the date of birth and the gender expected
  // below can only come from the profile as it was before.
  const data = { userLogonName, reservationProfile: { firstName: 'MAI', lastName: 'TRAN' } };
  sandbox.answer({ path: '/mobile/users/updateProfile', body: { data } });
  await ask(updateProfile({ before: { firstName: 'Lan' }, after: { firstName: 'Mai' } }));
  expect(authState().infoUser).toMatchObject({ firstName: 'MAI', birthDate: '1990-04-12', gender: 'Female' });
});

test.each([
  ['is saved without the rest of an address', {}, { country: { code: 'JPN' } }],
  [
    'takes the province of the old one away',
    { userCity: { code: 'DN' } },
    { country: { code: 'JPN' }, province: null },
  ],
])('another country %s', async (_, rest, location) => {
  const { email } = await sandbox.account();
  actAs(email);
  // In the second row the city is the same before and after, so the country alone has changed. The
  // province must still be cleared with null, or the old country's DN would stay beside JPN.
  const before = { userCountry: { code: 'VNM' }, ...rest };
  await ask(updateProfile({ before, after: { ...rest, userCountry: { code: 'JPN' } } }));
  expect(sandbox.requests('/mobile/users/updateProfile')[0]?.body).toMatchObject({ address: { location } });
  expect(authState().infoUser).toMatchObject({ userCountry: { code: 'JPN' } });
});

// The account has no nationality. Moving from VNM to ESP must not make one up, so the first row
// expects none in the request, while the second expects just the IRL that was entered.
test.each([
  ['another country says nothing of it', {}, undefined],
  ['it is put right where the form asks for it', { nationality: { code: 'IRL' } }, { code: 'IRL' }],
])('a nationality is only what was entered: %s', async (_, entered, sent) => {
  const { email } = await sandbox.account({ profile: { nationCountry: null } });
  actAs(email);
  const before = { userCountry: { code: 'VNM' } };
  await ask(updateProfile({ before, after: { userCountry: { code: 'ESP' }, ...entered } }));
  const [request] = sandbox.requests('/mobile/users/updateProfile');
  // Spreading a missing body gives an empty object, so a request that was never sent fails at the
  // expectation on the address and not while it is taken apart.
  const { nationCountry, address } = { ...(request?.body as Record<string, unknown>) };
  expect(address).toMatchObject({ location: { country: { code: 'ESP' } } });
  expect(nationCountry).toEqual(sent);
});

/**
 * A function and not a value, since the message has to be read after the effect has shown it.
 */
const told = () => backend.store.getState().modal.modal.content;

test('a code that may have opened the account is left to the login, after a lost answer', async () => {
  const email = 'mai@example.com';
  await ask(signUp({ email, password: 'Coast2026!', firstName: 'Mai', lastName: 'Lê' }));
  const pin = sandbox.codeFor(email, 'registration') ?? '';
  const enter = () => ask(verifyOtp({ email, action: 'registration', pin }));
  // The account opens, and nobody hears of it.
  await backendClients.sls.put('/mobile/users/activation', { userLogonName: email, pin });
  // Only the first answer is lost. The second try is answered by the backend itself, where the
  // code has been used above. Both have to fail, and the last message has to say that the account
  // may be open already.
  sandbox.answer({ path: '/mobile/users/activation', times: 1, drop: true });
  expect(isFailure(await enter())).toBe(true);
  expect(isFailure(await enter())).toBe(true);
  expect(told()).toBe(translate('account_perhaps_open'));
});

const EXPIRED = { status: 410, body: { message: 'CodeExpired' } };

// The columns after the name: whether the password reached the backend, what the login answers,
// and the key of the expected message, where undefined stands for success.
test.each([
  ['is there when it is sent again', true, {}, undefined],
  ['is none when it never arrived and the code has run out', false, {}, 'CodeExpired'],
  ['stays in doubt while nobody can say', true, { status: 503 }, 'password_perhaps_set'],
])('a new password whose answer got lost %s', async (_, hasArrived, loginAnswer, reason) => {
  const { email } = await sandbox.account();
  await ask(forgotPass({ email }));
  const proof = { email, userLogonName: email, pin: sandbox.codeFor(email, 'passwordReset') ?? '' };
  const send = (password: string) => ask(resetPassword({ ...proof, password }));
  const path = '/mobile/users/passwordReset';
  // Sets the password at the backend without the app hearing of it, as a request does whose answer
  // gets lost.
  if (hasArrived) await backendClients.sls.put(path, { ...proof, password: 'Wave2027!' });
  // One answer is dropped; apart from that, the path says that the code has run out. That refusal
  // alone can't tell whether the password was set by the try before.
  sandbox.answer({ path, ...EXPIRED });
  sandbox.answer({ path, times: 1, drop: true });
  expect(isFailure(await send('Wave2027!'))).toBe(true);
  // Another password in between has to be refused: that the first may have been set says nothing
  // of this one.
  expect(isFailure(await send('Another2027!'))).toBe(true);
  // An empty answer leaves the login to the sandbox, which knows whether the password was set; 503
  // leaves nobody to say it.
  sandbox.answer({ path: '/mobile/users/login', ...loginAnswer });
  // The same password as the first time, so a lost success may now be recognised.
  const outcome = await send('Wave2027!');
  if (reason) expect([isFailure(outcome), told()]).toEqual([true, translate(reason)]);
  else expect(outcome).toEqual(resetPasswordOk('PasswordResetSuccess'));
});

test.each([
  ['a code for nobody', forgotPass, { message: 'UserNotFound' }],
  ['a code for nobody, as an error', forgotPass, { error: { code: 'NoSuchUser' } }],
  ['a wrong code', verifyOtp, { message: 'OTPIncorrect' }],
  ['a new password', resetPassword, { message: 'SameAsBefore' }],
])('%s can be refused by a word with status 200', async (_, question, body) => {
  // One pattern for the three questions, whose paths all contain this word.
  sandbox.answer({ path: /passwordReset/, body });
  const { email } = await sandbox.account();
  // Holds what any of the three questions needs. `as const` keeps the action a literal, which its
  // type asks for.
  const request = {
    email,
    password: 'Wave2027!',
    userLogonName: email,
    pin: '123456',
    action: 'password_reset',
  } as const;
  const answer = await ask(question(request));
  expect(answer && isFailure(answer)).toBe(true);
});

// Both sentences speak of success, yet each has to end as a failure.
test.each([
  ['a code for a new account', verifyOtp, 'Kích hoạt thành công'],
  ['a new password, which doesn’t count', resetPassword, 'Update successfully'],
])('a sentence alone that answers %s is shown as it is', async (_, question, message) => {
  sandbox.answer({ path: /activation|passwordReset/, body: { data: null, message } });
  const { email } = await sandbox.account();
  const request = { email, userLogonName: email, pin: '123456', password: 'Wave2027!' };
  const answer = await ask(question({ ...request, action: 'registration' }));
  expect(answer && isFailure(answer)).toBe(true);
  // The backend's sentence has to appear word for word, and no title of the app's may stand above
  // it.
  const { title, content } = backend.store.getState().modal.modal;
  expect([title, content]).toEqual([undefined, message]);
});

test('a new password that a backend confirms in its own words is set, also where it counts a moment later, and to a member by number', async () => {
  const { email, password } = await sandbox.account();
  sandbox.answer({ path: /passwordReset/, body: { message: 'PasswordIsChanged' } });
  // Two refusals, then the sandbox answers for itself. The password sent below is the one the
  // account already has, so it counts from the third look on, although the answer above has
  // changed nothing.
  sandbox.answer({ path: '/mobile/users/login', times: 2, status: 401 });
  // The second round names the member by number. The two refusals belong to whichever logins come
  // first.
  for (const userLogonName of [email, '704']) {
    const answer = await ask(resetPassword({ email, userLogonName, pin: '123456', password }));
    expect(answer && resetPasswordOk.match(answer)).toBe(true);
  }
});

test('no member who logs in by number is locked out by trying a new password', async () => {
  const { featureAuthentication } = App;
  // A copy with another mode replaces the settings, so the original object stays untouched and can
  // be put back.
  App.featureAuthentication = { ...featureAuthentication, authenticationMode: 'ffid' };
  sandbox.answer({ path: /passwordReset/, body: { message: 'PasswordIsChanged' } });
  await ask(resetPassword({ email: '', userLogonName: '704', pin: '123456', password: 'Wave2027!' }));
  // Put back before the expectations, so that one that fails can't leave the other mode to the
  // tests after it.
  App.featureAuthentication = featureAuthentication;
  // Not a single login may have been tried; the message offers the traveller a button to log in
  // instead.
  expect(sandbox.requests('/mobile/users/login')).toEqual([]);
  expect(backend.store.getState().modal.modal.titleBtnRight).toBe(translate('login'));
});

// The last column counts the contacts that the backend holds in the end: a second try must not
// make two of one.
test.each([
  ['is there once, when it had arrived', true, 1],
  ['isn’t called saved, when it hadn’t', false, 0],
])('a contact whose answer got lost %s', async (_, hasArrived, count) => {
  actAs((await sandbox.account()).email);
  const contact = {
    ContactFirstName: 'Hoa',
    ContactLastName: 'Tran',
    EmergencyPhoneNumber: '912345678',
    EmergencyPhoneNumberCode: 'VN',
    Relationship: '1',
  };
  const path = '/api/user/emergencycontact';
  // Where the contact has arrived, `saveContact` finds it equal to the wanted one and answers
  // without posting again.
  if (hasArrived) await backendClients.api.post(path, contact);
  // Only POST is dropped. GET still works, so the app can look whether the contact is there.
  sandbox.answer({ path, method: 'POST', drop: true });
  expect(isFailure(await ask(addEmergency({ before: contactBody(), after: contact })))).toBe(!hasArrived);
  expect(contentOf(await backendClients.api.get(path))).toHaveLength(count);
});

test('own trips show what is still due; a hold that nobody paid is gone', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { email: owner } = await sandbox.account();
  actAs(owner);
  // Four bookings, of which two may be listed: the expired one and the one without this owner have
  // to be missing.
  sandbox.book({ owner, route: 'DAD-SGN-DAD' });
  sandbox.book({ owner, route: 'HAN-SGN', status: 'held' });
  sandbox.book({ owner, status: 'expired' });
  sandbox.book();
  const answer = await ask(getHistoryFlight());
  // Any other answer becomes an empty list, which the expectation below then refuses.
  const trips = answer && getHistoryFlight_ok.match(answer) ? answer.payload : [];
  expect(
    trips.map(({ journeys, status }) => [journeys[0]?.segments[0]?.departure?.airport.code, status]),
  ).toEqual([
    ['DAD', 1],
    ['HAN', 2],
  ]);
  // Nothing has been paid for the held trip, so all that it costs is still due.
  expect(trips[1]?.unpaidMoney).toBe(trips[1]?.totalAmount);
});

test('a trip whose flights are not listed goes where and when its summary says', async () => {
  const { email: owner } = await sandbox.account();
  actAs(owner);
  sandbox.book({ owner, route: 'DAD-SGN-DAD' });
  // biome-ignore lint/suspicious/noExplicitAny: what the sandbox has booked
  const listed = contentOf(await backendClients.sls.get('/mobile/users/trips')) as any;
  const [{ reservationSummary, extraData, ...trip }] = listed;
  // A trip whose two journeys list no flights, so the itinerary is left to name the airports and
  // the summary's departure to give the time.
  const bare = (itinerary: string) => ({
    ...trip,
    reservationSummary: { ...reservationSummary, itinerary },
    extraData: { ...extraData, departureLocalScheduledTime: '2020-03-01 07:10:00' },
    journeys: [{ segments: [] }, { segments: [] }],
  });
  const cancellation = { time: '2020-02-01 00:00:00+00:00' };
  const cancelled = {
    ...bare('DAD - SGN'),
    journeys: [],
    bookingInformation: { ...trip.bookingInformation, cancellation },
  };
  // Some say it of the flights alone.
  const ways = [{ segments: [], reservationStatus: { cancelled: true } }];
  // The first three differ only in their itinerary. The last two are cancelled, one by its booking
  // and one by its flight alone, and have no journey or a single one.
  const body = {
    data: [
      ...[bare('DAD - SGN, HAN - DAD'), bare('DAD - SGN - DAD'), bare('DAD - SGN')],
      ...[cancelled, { ...bare('DAD - SGN'), journeys: ways }],
    ],
  };
  sandbox.answer({ path: '/mobile/users/trips', body });
  await ask(getHistoryFlight());
  // The departure is read from the first segment and the arrival from the second, so a journey
  // without listed flights has to come out with two segments.
  const ends = authState().historyFlight.map(({ journeys }) =>
    journeys.map(
      ({ segments: [from, to] }) => `${from?.departure?.airport.code}${to?.arrival?.airport.code}`,
    ),
  );
  // A comma parts two journeys, and a chain is cut at its middle: DAD - SGN - DAD gives DADSGN and
  // SGNDAD. With DAD - SGN alone, a trip of two journeys is taken to go back the same way, while
  // the cancelled ones keep just the way out.
  expect(ends).toEqual([
    ['DADSGN', 'HANDAD'],
    ['DADSGN', 'SGNDAD'],
    ['DADSGN', 'SGNDAD'],
    ['DADSGN'],
    ['DADSGN'],
  ]);
  expect(authState().historyFlight.map(({ status }) => status === TripStatus.Cancelled)).toEqual([
    ...[false, false, false],
    ...[true, true],
  ]);
  // The summary knows when the trip begins and not when it returns, so the way back must have no
  // time rather than a borrowed one.
  const [first, back] = authState().historyFlight[0]?.journeys ?? [];
  expect(back?.departure.scheduledTime).toBeUndefined();
  // The bound lies two days after the departure, which leaves room for any time zone. A missing
  // time is parsed as NaN, which is less than nothing, so it fails too.
  expect(Date.parse(first?.departure.scheduledTime ?? '')).toBeLessThan(Date.parse('2020-03-03'));
});

test.each([
  ['can’t be read', 'soon', true],
  ['is a database’s word for none', '0001-01-01T00:00:00', false],
])('a departure time that %s', async (_, scheduledTime, isSaid) => {
  const { email: owner } = await sandbox.account();
  actAs(owner);
  sandbox.book({ owner, route: 'DAD-SGN' });
  // biome-ignore lint/suspicious/noExplicitAny: what the sandbox has booked
  const [trip] = contentOf(await backendClients.sls.get('/mobile/users/trips')) as any;
  const [{ segments, ...journey }] = trip.journeys;
  // The local time goes here, and the summary's one in the next line, so that no other time can
  // take the place of the one under test.
  const departure = { ...segments[0].departure, scheduledTime, localScheduledTime: undefined };
  const extraData = { ...trip.extraData, departureLocalScheduledTime: undefined };
  const journeys = [{ ...journey, segments: [{ ...segments[0], departure }] }];
  sandbox.answer({ path: '/mobile/users/trips', body: { data: [{ ...trip, journeys, extraData }] } });
  await ask(getHistoryFlight());
  // Who has one that says nothing is taken to be on the way, and not to be back.
  expect(Boolean(authState().historyFlight[0]?.journeys[0]?.departure.scheduledTime)).toBe(isSaid);
});

test.each([
  ['a trip whose refund and payments match to the cent is paid', 446.48, { unpaidMoney: 0, status: 1 }],
  ['a trip that doesn’t say what it costs isn’t called paid', undefined, { status: undefined }],
])('%s', async (_, totalAmount, expected) => {
  const { email: owner } = await sandbox.account();
  actAs(owner);
  sandbox.book({ owner, route: 'DAD-SGN' });
  // biome-ignore lint/suspicious/noExplicitAny: what the sandbox has booked
  const listed = contentOf(await backendClients.sls.get('/mobile/users/trips')) as any;
  const [{ reservationSummary, ...trip }] = listed;
  // 446.48 charged and 50.10 refunded make the 496.58 that was paid. Binary fractions needn't add
  // up to the cent, yet exactly 0 has to be left. Without the charge there is nothing to compare,
  // so the status stays undefined.
  const sums = {
    charges: { totalAmount },
    refunds: { totalAmount: 50.1 },
    payments: { totalAmount: 496.58 },
  };
  const body = { data: [{ ...trip, reservationSummary: { ...reservationSummary, ...sums } }] };
  sandbox.answer({ path: '/mobile/users/trips', body });
  await ask(getHistoryFlight());
  // An array here has to match in length as well, so exactly one trip is expected.
  expect(authState().historyFlight).toMatchObject([expected]);
});
