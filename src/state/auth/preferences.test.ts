/*
 * Takes the effects for preference profiles through a whole store that talks to a test backend. A
 * test dispatches a request, waits for its outcome and then reads the list that the store holds,
 * so what counts is what a traveller would see. The store and the backend are made once for all
 * tests here, which is why each test first acts as a newly made account.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import type { PreferenceProfile } from '@/core/records/account';
import { answerTo, isFailure } from '../effects';
import { clear_token } from '../sharedActions';
import { actAs, connectTestBackend } from '../testBackend';
import {
  createUserProfilePreferences,
  createUserProfilePreferencesFail,
  deleteUserProfilePreferences,
  getUserProfilePreferences,
  setDefaultUserProfilePreferences,
  updateUserProfilePreferences,
} from './actions';

const backend = await connectTestBackend();
const { sandbox } = backend;
/**
 * Gives the action with which the request ended, so a test can wait for it and tell success from
 * failure.
 */
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));
const listed = () => backend.store.getState().auth.userProfilePreferences;

const actAsNew = async (wish = {}) => actAs((await sandbox.account(wish)).email);

const early: PreferenceProfile = {
  passengerProfile: { firstName: 'Lan', lastName: 'Tran' },
  travelOptionsTimeRange: { start: '06:00', end: '09:00' },
};

test('each change ends with the backend’s list; another traveller has another one', async () => {
  await actAsNew();
  await ask(createUserProfilePreferences(early));
  await ask(createUserProfilePreferences({ ...early, seat: { parameterKey: 'front' } }));
  // The profiles are taken from the store because `early` has no id, and the changes below find
  // their profile by it.
  const [first, second] = listed() as [PreferenceProfile, PreferenceProfile];
  expect(second).toMatchObject({ ...early, isDefault: false });

  await ask(setDefaultUserProfilePreferences(first));
  await ask(setDefaultUserProfilePreferences(second));
  // `second` was read before it became the default, so both sides of this edit say `isDefault:
  // false`. Only the seat differs between them, and the default has to survive.
  await ask(updateUserProfilePreferences({ before: second, after: { ...second, seat: undefined } }));
  expect(listed()).toEqual([first, { ...second, isDefault: true, seat: undefined }]);
  await ask(deleteUserProfilePreferences(first));
  expect(listed()).toHaveLength(1);

  backend.store.dispatch(clear_token());
  await actAsNew();
  await ask(getUserProfilePreferences());
  expect(listed()).toEqual([]);
});

test('a change that fails says so and keeps the list', async () => {
  await actAsNew();
  await ask(createUserProfilePreferences(early));
  // Only POST fails, so the list can still be read before and after the attempt.
  sandbox.answer({ path: '/mobile/users/profilePreferences', method: 'POST', status: 500 });
  expect(
    await ask(createUserProfilePreferences({ ...early, seat: { parameterKey: 'front' } })),
  ).toMatchObject({
    type: createUserProfilePreferencesFail.type,
  });
  expect(backend.store.getState().modal.modal.status).toBe(true);
  expect(listed()).toHaveLength(1);
});

test('a new profile whose answer got lost is there once, or isn’t called saved', async () => {
  await actAsNew();
  // The seat makes this profile differ from `early`; without it the next one would count as made
  // already.
  await ask(createUserProfilePreferences({ ...early, seat: { parameterKey: 'front' } }));
  const { path, ...lost } = { path: '/mobile/users/profilePreferences', drop: true, times: 1 } as const;
  // It arrives, and nobody hears of it.
  await backendClients.sls.post(path, early);
  sandbox.answer({ path, method: 'POST', ...lost });
  // `changing` reads the list first and finds a profile equal to `early` there, so it succeeds
  // without a second copy.
  expect(isFailure(await ask(createUserProfilePreferences(early)))).toBe(false);
  expect(backend.store.getState().modal.modal.status).toBe(false);
  expect(listed()).toHaveLength(2);

  sandbox.answer({ path, method: 'POST', ...lost });
  const other = { ...early, passengerProfile: { firstName: 'Mai', lastName: 'Tran' } };
  // No equal profile is in the list this time, so the lost answer has to end as a failure.
  expect(await ask(createUserProfilePreferences(other))).toMatchObject({
    type: createUserProfilePreferencesFail.type,
  });
  expect(listed()).toHaveLength(2);
});

test.each([
  ['a list', getUserProfilePreferences(), {}],
  ['a list that can’t be had', getUserProfilePreferences(), { status: 500 }],
  ['a change', createUserProfilePreferences(early), {}],
  ['a refused change', createUserProfilePreferences(early), { status: 500 }],
])('%s that comes after the traveller has signed out reaches nobody', async (_, question, answer) => {
  await actAsNew();
  await ask(createUserProfilePreferences(early));
  const { dispatch, getState } = backend.store;
  dispatch({ type: 'SIGN_IN_SUCCESS', payload: { accessToken: 'session' } });
  // No method is named, so the answer holds for reading the list too, with which every change
  // begins. The delay leaves time to sign out before it comes.
  sandbox.answer({ path: '/mobile/users/profilePreferences', delayMs: 100, ...answer });
  const asked = ask(question);
  dispatch(clear_token());
  await asked;
  // Undefined means that no list is held, unlike the empty list of a traveller without profiles.
  expect(getState().auth.userProfilePreferences).toBeUndefined();
  expect(getState().modal.modal.status).toBe(false);
});
