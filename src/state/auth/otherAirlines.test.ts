/*
 * Checks that what travellers save, and what they are told of it, stays right however a backend
 * answers. The sandbox plays the airline: its manners set how it behaves, and sandbox.answer puts
 * a fixed answer in place of its own. The tests dispatch actions to one shared store, wait for the
 * answering action and compare the store with what the sandbox holds. That truth is read past the
 * store and in the usual manners, so a test that needs others afterwards has to set them again.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { beforeEach, expect, test, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import type { PreferenceProfile } from '@/core/records/account';
import { contentOf } from '@/core/records/reading';
import { setVisibleModal } from '@/core/rootActions';
import { otherManners, usualManners } from '../../../sandbox/manners/manners';
import { answerTo, isFailure } from '../effects';
import { setLang } from '../sharedActions';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import { contactBody } from './accountChanges';
import {
  addEmergency,
  createUserProfilePreferences,
  deleteUserAccount,
  deleteUserAccountFail,
  deleteUserAccountOK,
  deleteUserProfilePreferences,
  forgotPass,
  getEmergency,
  getProfile,
  getUserProfilePreferences,
  setDefaultUserProfilePreferences,
  signUp,
  updateEmergency,
  updateProfile,
  updateUserProfilePreferences,
} from './actions';

// Only delay is replaced, as the code under test needs the rest of es-toolkit. Setting the system
// time moves Date alone, so whatever goes by Date.now(), such as the minute for which own changes
// are held, sees the wait as passed.
vi.mock('es-toolkit', async (original) => ({
  ...(await original<object>()),
  // Waiting takes no time, but the clock goes on.
  delay: async (ms: number) => void vi.setSystemTime(Date.now() + ms),
}));

const backend = await connectTestBackend();
const { sandbox } = backend;
const authState = () => backend.store.getState().auth;

/**
 * For steps that must succeed: a failure stops the test here and shows the action as JSON. Where a
 * refusal is expected, answerTo is used directly.
 */
async function ask(action: UnknownAction) {
  const answer = await answerTo(backend.store.dispatch(action));
  expect(isFailure(answer), JSON.stringify(answer)).toBe(false);
  return answer;
}

/** What the airline really has by now. */
async function truth(path: string) {
  // Other manners could hide what is stored, so they are set back first, and they stay so after
  // the call.
  sandbox.setManners(usualManners);
  // Asking the client directly leaves out the store, where held changes could make a lost one look
  // saved.
  const client = backendClients[path.startsWith('/api') ? 'api' : 'sls'];
  // biome-ignore lint/suspicious/noExplicitAny: a test knows what it has put there
  return contentOf(await client.get(path)) as any;
}

// The sign-in service can't be asked here.
vi.spyOn(console, 'warn').mockImplementation(() => undefined);
// Takes back the clock that the replaced delay has moved forward.
beforeEach(() => void vi.useRealTimers());

/**
 * Both backends meet both manners. The first two members only name the test; the third switches
 * the serverless backend on or off.
 */
const airlines = [
  ['newer', 'usual', true, usualManners],
  ['newer', 'other', true, otherManners],
  ['older', 'usual', false, usualManners],
  ['older', 'other', false, otherManners],
] as const;

test.each(airlines)(
  'with the %s backend in its %s manners nothing that was saved comes back',
  async (_backend, _name, enabled, manners) => {
    const { email } = await sandbox.account({
      isMember: true,
      profile: { title: 'Ms', passport: { number: '12345678' }, reference1: '79190001234' },
    });
    configureServerless({ enabled, baseUrl: sandbox.url });
    actAs(email);
    backend.store.dispatch(setLang({ language: 'en-US' }));
    sandbox.setManners(manners);

    await ask(getProfile());
    const before = authState().infoUser;
    // The zip code and the points aren't given above: they come from the account as the sandbox
    // makes it.
    expect(before).toMatchObject({
      userTitle: 'Ms',
      userPassport: '12345678',
      userZipCode: '550000',
      email,
      loyaltyAccount: { pointsAccumulated: 12_480 },
    });
    await ask(updateProfile({ before, after: { ...before, firstName: 'Mai' } }));
    // This form still has the old first name, since it starts from the same before as the last
    // one. Only what differs from before may count as a change, or saving the number would undo
    // the new name.
    await ask(updateProfile({ before, after: { ...before, phoneNumber: '+84900000000' } }));
    await ask(getProfile());
    const changed = { firstName: 'MAI', phoneNumber: '+84900000000' };
    // The name was typed as Mai and is expected in capitals, both here and in the backend.
    expect(authState().infoUser).toMatchObject({ ...changed, userPassport: '12345678' });
    expect(await truth('/api/user/userprofile')).toMatchObject(changed);
  },
);

const friend = {
  ...contactBody(),
  ContactFirstName: 'Minh',
  ContactLastName: 'Tran',
  EmergencyPhoneNumber: '912345678',
  Relationship: 'husband',
};

const early: PreferenceProfile = {
  isDefault: false,
  passengerProfile: { firstName: 'Lan', lastName: 'Tran' },
  travelOptionsTimeRange: { start: '06:00', end: '09:00' },
};

test.each([
  ['usual', usualManners],
  ['other', otherManners],
])('contacts and travel profiles can be changed again and again, in %s manners', async (_, manners) => {
  actAs((await sandbox.account()).email);
  sandbox.setManners(manners);
  // None is a 404 with some.
  const paths = [/^\/api\/user\/emergencycontact$/, /^\/mobile\/users\/profilePreferences$/];
  // The first two readings of each path find nothing; later ones get the real list. The 404 must
  // be taken for an empty list, not for a failure.
  for (const path of paths) sandbox.answer({ method: 'GET', path, times: 2, status: 404 });
  await ask(getEmergency());
  expect(authState().emergencyContacts).toEqual([]);
  await ask(addEmergency({ before: contactBody(), after: friend }));
  for (const Relationship of ['father', 'mommy']) {
    // The form is filled from the contact as the store has it now. So the second round must start
    // from father, which it does only if the first change has arrived there.
    const now = contactBody(authState().emergencyContacts?.[0]);
    await ask(updateEmergency({ before: now, after: { ...now, Relationship } }));
  }
  expect(authState().emergencyContacts).toMatchObject([
    { relationship: 'mommy', emergencyPhoneNumber: '912345678' },
  ]);

  const listed = () => authState().userProfilePreferences ?? [];
  // Read anew at each call, so every update starts from the record as last changed. When the hours
  // are changed, before already holds passport B1, and the hours alone are new.
  const first = () => listed()[0] as PreferenceProfile;
  await ask(getUserProfilePreferences());
  expect(listed()).toEqual([]);
  await ask(createUserProfilePreferences(early));
  // The seat makes this profile differ from the first. It is the second in the list, and is
  // deleted below.
  await ask(createUserProfilePreferences({ ...early, seat: { parameterKey: 'front' } }));
  await ask(
    updateUserProfilePreferences({ before: first(), after: { ...first(), passport: { number: 'B1' } } }),
  );
  await ask(
    updateUserProfilePreferences({
      before: first(),
      after: { ...first(), travelOptionsTimeRange: { start: '10:00', end: '10:00' } },
    }),
  );
  await ask(setDefaultUserProfilePreferences(first()));
  await ask(deleteUserProfilePreferences(listed()[1] as PreferenceProfile));
  await ask(getUserProfilePreferences());
  // The one profile left must carry all three changes: the passport, the hours and being the
  // default. The store is compared first, then the backend itself, since held changes alone could
  // satisfy the store.
  const left = [
    { isDefault: true, passport: { number: 'B1' }, travelOptionsTimeRange: { start: '10:00', end: '10:00' } },
  ];
  expect(listed()).toMatchObject(left);
  expect(await truth('/mobile/users/profilePreferences')).toMatchObject(left);
  expect(await truth('/api/user/emergencycontact')).toMatchObject([{ relationship: 'mommy' }]);
});

/** A change that has the given number in it, and where it is read and sent. */
const numbered: [string, (number: string) => UnknownAction, 'sls' | 'api', 'put' | 'post', string][] = [
  [
    'the profile',
    (phoneNumber) => updateProfile({ before: { phoneNumber: '' }, after: { phoneNumber } }),
    'sls',
    'put',
    '/mobile/users/profile',
  ],
  [
    'whom to call',
    (EmergencyPhoneNumber) => updateEmergency({ before: friend, after: { ...friend, EmergencyPhoneNumber } }),
    'api',
    'put',
    '/api/user/emergencycontact',
  ],
  [
    'a travel profile',
    (number) => createUserProfilePreferences({ ...early, passport: { number } }),
    'sls',
    'post',
    '/mobile/users/profilePreferences',
  ],
];

/** What is said in place of what was saved, and what a traveller reads of it where nothing is. */
const words = [
  ['Update successfully', 'Update successfully'],
  ['Cập nhật thành công', 'Cập nhật thành công'],
  ['Invalid phone number', 'Invalid phone number'],
  ['ProfileUpdated', 'This change doesn’t show in your account yet'],
] as const;

test.each(numbered)(
  'where words alone answer who saves %s, what is there by then says whether it is saved',
  async (_, change, backendName, method, path) => {
    actAs((await sandbox.account()).email);
    // Changing whom to call needs a contact that is already there and equals the before of that
    // change.
    await backendClients.api.post('/api/user/emergencycontact', friend);
    const client = backendClients[backendName];
    // Taken before the spy is set: the replaced method sends the real request through it, and
    // would otherwise call itself without end.
    const send = client[method];
    const sending = vi.spyOn(client, method);
    const told = () => backend.store.getState().modal.modal;
    // The position makes each round's number a new one, from 84900000000 to 84900000003, so no
    // round can pass on what an earlier one saved.
    for (const [at, [message, read]] of words.entries()) {
      // Set in each round, because truth puts the usual manners back at the end of it.
      sandbox.setManners({ lateMs: 4000 });
      // Here the request really goes out and only its answer is replaced by words. With the first
      // reading failing as well, the app has to look again before it judges, and even “Invalid
      // phone number” must then count as saved.
      sending.mockImplementation(async (...request) => {
        const answer = await send(...request);
        // The first look at it fails, also when it is tried again.
        sandbox.answer({ path, method: 'GET', times: 2, status: 500 });
        return { ...answer, data: { data: null, message } };
      });
      await ask(change(`8490000000${at}`));
      expect(told().status, told().content).toBe(false);

      // Now nothing is sent, though the words are the same. The account stays as it was before, so
      // the change must be reported as refused.
      sending.mockImplementation(async (address) => ({
        status: 200,
        data: { data: null, message },
        config: { url: address },
      }));
      expect(isFailure(await answerTo(backend.store.dispatch(change('84911111111'))))).toBe(true);
      // A sentence is shown as it came. ProfileUpdated is a bare code, so the traveller reads that
      // the change doesn't show yet.
      expect(told()).toMatchObject({ status: true, hideIcon: true, content: expect.stringContaining(read) });
      expect(told().title).toBeFalsy();
      // The message must be closed, or the next round would find it open where it expects none.
      backend.store.dispatch(setVisibleModal({ status: false }));
      const stored = JSON.stringify(await truth(path));
      // Searching the whole answer as text suits all three kinds of record, wherever they keep the
      // number.
      expect([stored.includes(`8490000000${at}`), stored.includes('84911111111')]).toEqual([true, false]);
    }
    sending.mockRestore();
  },
);

/** Nothing is stored, so that only the answer can tell. */
async function changeNumber(isNewer: boolean, body: object) {
  configureServerless({ enabled: isNewer, baseUrl: sandbox.url });
  actAs((await sandbox.account()).email);
  // The fixed answer takes the place of saving, so a later reading can't show the new number.
  sandbox.answer({ path: /updateProfile/, body });
  const answer = await answerTo(
    backend.store.dispatch(
      updateProfile({ before: { phoneNumber: '' }, after: { phoneNumber: '84900000000' } }),
    ),
  );
  // Makes sure that the change went to the path with the fixed answer; otherwise the result would
  // say nothing about the body.
  expect(sandbox.requests(/updateProfile/)).not.toEqual([]);
  return { isSaved: !isFailure(answer), isTold: backend.store.getState().modal.modal.status };
}

// A yes counts in data or in message, also with spaces or a mark around it, as in “ success. ” and
// “OK!”.
test.each([
  { success: true, message: 'Update successfully' },
  { data: null, message: 'Done' },
  { data: ' success. ' },
  { data: { message: 'OK!' } },
])('a change that is clearly said to be done is done, whatever shows by then: %j', async (body) => {
  for (const isNewer of [true, false]) {
    expect(await changeNumber(isNewer, body)).toEqual({ isSaved: true, isTold: false });
    // The sandbox never stored this number; the store has it because the answer was believed.
    expect(authState().infoUser.phoneNumber).toBe('84900000000');
  }
});

// A false success, a status of 400 or an error outweighs the yes beside it, also when nested in
// data. “Success is near” only begins with such a word, and success: true doesn't help where data
// holds a sentence.
test.each([
  { data: null, message: 'Done', success: false },
  { data: 'Success', statusCode: 400 },
  { data: 'Success', error: 'PhoneNumberTaken' },
  { data: { message: 'OK', error: 'PhoneNumberTaken' } },
  { data: null, message: 'Success is near' },
  { success: true, data: 'Invalid phone number' },
])('a change isn’t done by a word beside which something refuses, nor by a sentence: %j', async (body) => {
  for (const isNewer of [true, false]) {
    expect(await changeNumber(isNewer, body)).toEqual({ isSaved: false, isTold: true });
  }
});

test.each([
  ['by words alone', { data: null, message: 'You still have upcoming flights' }, undefined],
  [
    'with a mark',
    { data: { success: false, message: 'You still have upcoming flights' } },
    'Something went wrong',
  ],
])(
  'an account whose deletion is refused %s is still there, and so is its session',
  async (_, body, title) => {
    actAs((await sandbox.account()).email);
    sandbox.answer({ path: '/mobile/users/deleteAccount', body });
    expect(await answerTo(backend.store.dispatch(deleteUserAccount()))).toMatchObject({
      type: deleteUserAccountFail.type,
    });
    const { modal } = backend.store.getState().modal;
    // The backend's sentence is the content both times. Only the refusal that is marked as one
    // gets a title.
    expect([modal.title, modal.content]).toEqual([title, 'You still have upcoming flights']);
    sandbox.clearAnswers();
    sandbox.setManners({ savedInWords: true, lateMs: 4000 });
    // Deleting works on the second try, now answered in words and shown late. That it works at all
    // shows that the refusal has left the session in place.
    expect(await ask(deleteUserAccount())).toEqual(deleteUserAccountOK(null));
  },
);

test.each([
  ['newer', true],
  ['older', false],
])('places that an account knows by name alone stay with the %s backend', async (_, enabled) => {
  // Neither place has a code, so the names are all there is to send back.
  const [country, province] = [{ name: 'Vietnam' }, { name: 'Đà Nẵng' }];
  const address = { address1: '12 Bach Dang', location: { country, province } };
  const { email } = await sandbox.account({ profile: { nationCountry: country, address } });
  configureServerless({ enabled, baseUrl: sandbox.url });
  actAs(email);
  sandbox.setManners({ strict: true });
  await ask(getProfile());
  const before = authState().infoUser;
  // Only the street line changes. The country and province beside it have to survive, though the
  // form can't match them by code.
  await ask(updateProfile({ before, after: { ...before, addressLine: '1 Le Loi' } }));
  const { reservationProfile } = await truth('/mobile/users/profile');
  expect(reservationProfile).toMatchObject({
    nationCountry: country,
    address: { ...address, address1: '1 Le Loi' },
  });

  const passengerProfile = { ...early.passengerProfile, address };
  // Posted directly, so that the address is stored with names alone and no form of the app has
  // touched it.
  await backendClients.sls.post('/mobile/users/profilePreferences', { ...early, passengerProfile });
  await ask(getUserProfilePreferences());
  const [profile] = authState().userProfilePreferences as [PreferenceProfile];
  await ask(
    updateUserProfilePreferences({ before: profile, after: { ...profile, passport: { number: 'B1' } } }),
  );
  // The change was to the passport only; the address inside the traveller's data must be just as
  // it was posted.
  expect(await truth('/mobile/users/profilePreferences')).toMatchObject([
    { passport: { number: 'B1' }, passengerProfile: { address } },
  ]);
});

// A next step comes before the message, and a step of null falls back to it. With neither, the
// outcome is an empty text and still no failure, as ask would stop the test at one.
test.each([
  [
    'a code without a log-on name',
    forgotPass,
    { nextStep: 'CheckYourEmail', userLogonName: null },
    'CheckYourEmail',
  ],
  ['a step that is nothing', forgotPass, { nextStep: null, message: 'CheckYourEmail' }, 'CheckYourEmail'],
  ['no word at all', signUp, {}, ''],
  ['no word about a code', forgotPass, {}, ''],
  ['a yes', forgotPass, { message: 'CodeSent' }, 'CodeSent'],
  ['whose account it is', forgotPass, { message: 'Accepted', userLogonName: 'mai' }, 'Accepted'],
  ['a step of another name', forgotPass, { nextStep: 'EnterCode' }, 'EnterCode'],
  ['a sentence, which may be either', forgotPass, { message: 'See your inbox.' }, 'See your inbox.'],
])('the next step is known from %s', async (_, question, body, outcome) => {
  sandbox.answer({ path: /passwordReset|signUp/, body });
  const answer = await ask(question({ email: 'mai@example.com', password: 'Coast2026!' }));
  // A sign-up hands on the outcome itself, while a forgotten password wraps it in an object.
  expect(answer).toMatchObject(question === signUp ? { payload: outcome } : { payload: { outcome } });
});
