import type { UnknownAction } from '@reduxjs/toolkit';
import type { Auth } from 'firebase/auth';
import { beforeAll, expect, test, vi } from 'vitest';
import { firebaseAuth } from '@/core/backends/firebaseSession';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { answerTo } from '../effects';
import { loginSocialSuccess } from '../sharedActions';
import { connectTestBackend, sessionToken } from '../testBackend';
import { loginSocial, setMandatoryInfoRequired, verifyOtp } from './actions';

const backend = await connectTestBackend();
const { sandbox } = backend;
const ask = (action: UnknownAction) => answerTo(backend.store.dispatch(action));

const signOut = vi.fn(async () => undefined);
const payload = { provider: 'google.com', token: sessionToken({ user_id: 'g1', email: 'mai@example.com' }) };

beforeAll(async () => {
  vi.spyOn(firebaseAuthLoader, 'createAuth').mockResolvedValue({
    currentUser: { uid: 'g1', getIdToken: async () => 'session' },
    authStateReady: async () => undefined,
    onAuthStateChanged: () => () => undefined,
    signOut,
  } as unknown as Auth);
  await firebaseAuth();
});

test('a provider’s account is opened with what the provider tells, else the traveller is asked', async () => {
  const asked = await ask(loginSocial({ ...payload, firstName: 'Mai' }));
  expect(asked && setMandatoryInfoRequired.match(asked) && asked.payload).toMatchObject({
    userName: 'mai@example.com',
    firstName: 'Mai',
  });
  const opened = await ask(loginSocial({ ...payload, firstName: 'Mai', lastName: 'Lê' }));
  expect(opened && loginSocialSuccess.match(opened) && opened.payload).toMatchObject({
    userName: 'mai@example.com',
    displayName: 'Mai Lê',
    accessToken: 'session',
    trackingProvider: 'google.com',
  });
  await ask(verifyOtp({ action: 'email_ownership', email: 'mai@example.com', pin: '000000' }));
  // No session has begun, and the backend has to know whose sign-in it is.
  const words = sandbox.requests(/loginSocial|emailOwnership/).map(({ headers }) => headers.authorization);
  expect(words).toEqual(Array(4).fill('Bearer ***'));
});

test.each([
  ['stays, so that it can be sent again, when the answer got lost', { drop: true }, 0],
  ['ends when the airline refuses it', { status: 403 }, 1],
])('a provider’s sign-in %s', async (_, answer, exits) => {
  signOut.mockClear();
  sandbox.answer({ path: '/mobile/users/loginSocial', ...answer });
  await ask(loginSocial(payload));
  expect(backend.store.getState().modal.modal.status).toBe(true);
  expect(signOut).toHaveBeenCalledTimes(exits);
});
