/*
 * Runs the sign-in handlers against a test backend, with the Firebase library and the device
 * modules replaced by mocks. Each test sets what the device or provider answers, calls a handler,
 * and checks which proof reached `service` and what came back. Two of them go further, through the
 * store, to see the modal or the request that follows.
 */
import { generateKeyPairSync, sign } from 'node:crypto';
import type { Auth, User } from 'firebase/auth';
import { beforeEach, expect, test, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { appleSignIn } from '@/platform/appleSignIn/appleSignIn';
import { biometrics } from '@/platform/biometrics/biometrics';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { identity } from '@/platform/identity/identity';
import { loginSocial } from '@/state/auth/actions';
import { answerTo } from '@/state/effects';
import { actAs, connectTestBackend, sessionToken } from '@/state/testBackend';
import { loginSocialHandler } from './loginService';
import { loginByBiometrics } from './logins';

// A browser has neither Apple's sign-in nor a sensor, so both stand here as the phones would report them.

const backend = await connectTestBackend();
const { sandbox } = backend;

/**
 * Holds just the parts of a Firebase user that these tests need; the cast hides the rest. A
 * handler that reads another field needs it added here.
 */
const entered = (claims: object) =>
  ({
    uid: 'u1',
    providerData: [],
    getIdToken: async () => sessionToken({ user_id: 'u1', ...claims }),
  }) as unknown as User;

/**
 * There is no `linkWithCredential` here, because `enter` calls it only for a user who is signed in
 * already.
 */
const service = {
  signInWithCustomToken: vi.fn(async () => ({ user: entered({}) })),
  signInWithCredential: vi.fn(async () => ({ user: entered({ email: 'mai@example.com' }) })),
  OAuthProvider: class {
    /**
     * Gives back what it was told, so a test can compare the credential directly with the
     * provider's proof.
     */
    credential = (told: object) => told;
  },
  FacebookAuthProvider: { credential: (token: string) => ({ token }) },
  // These are the names an identity token uses. `fbLogin` falls back to them when `first_name` and
  // `last_name` are absent.
  getAdditionalUserInfo: () => ({ profile: { given_name: 'Mai', family_name: 'Lê' } }),
};

// `currentUser` is null in each test, which sends `enter` to `signInWithCredential` and not to
// linking.
beforeEach(() => {
  vi.spyOn(firebaseAuthLoader, 'library').mockResolvedValue(service as never);
  vi.spyOn(firebaseAuthLoader, 'createAuth').mockResolvedValue({
    currentUser: null,
    authStateReady: async () => undefined,
    onAuthStateChanged: () => () => undefined,
  } as unknown as Auth);
});

test('the device’s key opens the account that knows it', async () => {
  const { email } = await sandbox.account();
  // The private half signs in place of the sensor, and the public half is registered with the
  // backend below, before the login asks for it.
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  vi.spyOn(biometrics, 'sign').mockImplementation(async (text) =>
    sign('sha256', Buffer.from(text), privateKey).toString('base64'),
  );
  actAs(email);
  await backendClients.sls.put('/mobile/users/biometrics', {
    deviceId: await identity.deviceId(),
    biometryType: 'FaceID',
    publicKey: publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
  });

  expect(await loginSocialHandler.loginBiometrics()).toMatchObject({ userId: 'u1' });
  // `u1` above comes from the mocked user, so only this token shows which account the backend has
  // recognised.
  expect(service.signInWithCustomToken).toHaveBeenCalledWith(
    expect.anything(),
    JSON.stringify({ uid: email }),
  );
});

// Without a signature `loginBiometrics` throws before it sends anything. The test calls
// `loginByBiometrics` because that is where the error is caught and turned into a modal.
test('whoever turns the face away is told, and nobody is signed in', async () => {
  vi.spyOn(biometrics, 'sign').mockResolvedValue(undefined);
  await loginByBiometrics();
  expect(backend.store.getState().modal.modal.status).toBe(true);
  expect(sandbox.requests('/mobile/users/loginBiometrics')).toEqual([]);
});

test('Apple’s word goes to the backend with the code that takes it back one day', async () => {
  vi.spyOn(appleSignIn, 'isSupported').mockResolvedValue(true);
  vi.spyOn(appleSignIn, 'signIn').mockResolvedValue({
    identityToken: 'identity',
    nonce: 'plain',
    authorizationCode: 'code-1',
    firstName: 'Mai',
    lastName: 'Lê',
  });
  const payload = await loginSocialHandler.loginApple();
  expect(service.signInWithCredential).toHaveBeenCalledWith(expect.anything(), {
    idToken: 'identity',
    rawNonce: 'plain',
  });
  expect(payload).toMatchObject({
    provider: 'apple.com',
    firstName: 'Mai',
    appleAuthorizationCode: 'code-1',
  });

  // The condition narrows the type; a missing payload has failed the test above. Dispatching it
  // shows that the code travels on as a header.
  if (payload) await answerTo(backend.store.dispatch(loginSocial(payload)));
  const [request] = sandbox.requests('/mobile/users/loginSocial');
  expect(request?.headers['x-apple-authorization-code']).toBe('code-1');
});

// A proof without `accessToken` takes the `OAuthProvider` branch of `facebookCredential`, so the
// credential equals the proof itself.
test('Facebook lets in whoever refuses to be tracked, too', async () => {
  const identity = { idToken: 'identity', rawNonce: 'plain' };
  vi.spyOn(facebookSignIn, 'signIn').mockResolvedValue(identity);
  expect(await loginSocialHandler.fbLogin()).toMatchObject({ provider: 'facebook.com', firstName: 'Mai' });
  expect(service.signInWithCredential).toHaveBeenCalledWith(expect.anything(), identity);
});

// With no method from Firebase or from the backend, `expectNoOlderAccount` returns quietly and
// `fbLogin` throws the first error again. `toBe` checks that it is the same object.
test('when nobody knows how else the address signs in, the refusal of Facebook’s word is told', async () => {
  const refusal = { code: 'auth/account-exists-with-different-credential' };
  service.signInWithCredential.mockRejectedValueOnce(refusal);
  vi.spyOn(facebookSignIn, 'signIn').mockResolvedValue({ accessToken: 'token' });
  vi.spyOn(facebookSignIn, 'email').mockResolvedValue('nobody@example.com');
  vi.spyOn(firebaseAuthLoader, 'signInMethodsOf').mockResolvedValue([]);
  await expect(loginSocialHandler.fbLogin()).rejects.toBe(refusal);
});
