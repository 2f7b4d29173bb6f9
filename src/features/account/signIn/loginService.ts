import type { AuthCredential, User, UserCredential } from 'firebase/auth';
import { App } from '@/core/airline/app';
import {
  CLUB_PROVIDER,
  FIREBASE_SUPPORTED_PROVIDERS,
  firebaseAuthErrorCode,
  firebaseSupportedSocialLoginProviders,
} from '@/core/airline/signIn';
import { firebaseAuth, firebaseIdToken, isWayInto } from '@/core/backends/firebaseSession';
import { everybodyHasLeft } from '@/core/backends/socialLogout';
import { showModal } from '@/core/facade';
import { anyNumber, anyText, or, partial } from '@/core/shapes';
import { translate } from '@/core/texts/translation';
import { appleSignIn } from '@/platform/appleSignIn/appleSignIn';
import { onProviderWindow } from '@/platform/authorizationPopup/providerWindow';
import { biometrics } from '@/platform/biometrics/biometrics';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import type { FacebookProof } from '@/platform/facebookSignIn/types';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { identity } from '@/platform/identity/identity';
import { trackTraveller } from '@/state/auth/ownRequest';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { newAccountPassword } from '@/state/auth/socialLogin';
import {
  type LoginResult,
  LoginStatus,
  type SocialLoginPayload,
  type SocialSignUp,
} from '@/state/auth/types';
import { type call, callForAnswer } from '@/state/http';
import { orFindOut } from '@/state/lostAnswer';
import { store } from '@/state/store';
import type { ClubLogin } from './clubLogin';
import { expectNoOlderAccount } from './existingAccount';

// Every function ends in a signed-in Firebase user. Nothing comes back when the traveller gives up; what goes wrong is
// thrown, since whoever has left the login by then is told nothing.

const { Google, Facebook, Apple } = FIREBASE_SUPPORTED_PROVIDERS;

/** Clears what is left of a session that has ended: it must not get the sign-in of the next traveller. */
export async function endForgottenSession(): Promise<void> {
  if (!selectIsSignedIn(store.getState())) await everybodyHasLeft();
}

/** The dialog while a provider's window is open: it brings back a window that was lost, or gives the login up. */
onProviderWindow((open) =>
  showModal({
    status: open !== undefined,
    hideIcon: true,
    content: translate('provider_window'),
    titleBtnLeft: translate('cancel'),
    actionLeft: open?.close,
    onRequestClose: open?.close,
    titleBtnRight: translate('show_window'),
    actionRight: open?.show,
    // The dialog stands for as long as the window does.
    dismissOnActionCompleted: false,
  }),
);

/** A provider's answer, unless somebody came or went in another tab meanwhile: it must not join their account. */
async function unlessOthersCome<Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> {
  const isSame = trackTraveller(store);
  const answer = await ask();
  return isSame() ? answer : undefined;
}

const hasCode = (error: unknown, code: string) => (error as { code?: string } | undefined)?.code === code;

/**
 * Adds the sign-in to the account of a traveller who is signed in, else signs in with it. An account that has it already, by
 * a request whose answer got lost or from another device, needn't get it again.
 */
async function enter(credential: AuthCredential, user: User | null): Promise<UserCredential> {
  const { linkWithCredential, signInWithCredential } = await firebaseAuthLoader.library();
  if (!user) return signInWithCredential(await firebaseAuth(), credential);
  const { providerId } = credential;
  return orFindOut<UserCredential>(
    () => linkWithCredential(user, credential),
    async () =>
      (await isWayInto(user, providerId)) ? { user, providerId, operationType: 'link' } : undefined,
  );
}

async function profileIn(entered: UserCredential): Promise<Record<string, unknown>> {
  const { getAdditionalUserInfo } = await firebaseAuthLoader.library();
  return getAdditionalUserInfo(entered)?.profile ?? {};
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

async function ggLogin(): Promise<SocialLoginPayload | undefined> {
  await endForgottenSession();
  const account = await unlessOthersCome(googleSignIn.signIn);
  if (!account) return undefined;
  const { GoogleAuthProvider } = await firebaseAuthLoader.library();
  const credential = GoogleAuthProvider.credential(account.idToken, account.accessToken);
  const { currentUser } = await firebaseAuth();
  const expectNone = () => expectNoOlderAccount(account.email, credential);

  if (!currentUser) {
    const known = await firebaseAuthLoader.signInMethodsOf(await firebaseAuth(), account.email);
    if (!known.includes(Google)) await expectNone();
  }
  try {
    const entered = await enter(credential, currentUser);
    const { given_name, family_name } = await profileIn(entered);
    const names = { firstName: textOf(given_name), lastName: textOf(family_name) };
    return { token: await entered.user.getIdToken(), provider: Google, ...names };
  } catch (error) {
    const isTaken = hasCode(error, firebaseAuthErrorCode.accountExistWithDiffCredential);
    if (!currentUser && isTaken) await expectNone();
    throw error;
  }
}

export async function facebookCredential(proof: FacebookProof): Promise<AuthCredential> {
  const { FacebookAuthProvider, OAuthProvider } = await firebaseAuthLoader.library();
  if ('accessToken' in proof) return FacebookAuthProvider.credential(proof.accessToken);
  return new OAuthProvider(Facebook).credential(proof);
}

async function fbLogin(): Promise<SocialLoginPayload | undefined> {
  await endForgottenSession();
  const proof = await unlessOthersCome(facebookSignIn.signIn);
  if (!proof) return undefined;
  const credential = await facebookCredential(proof);
  const { currentUser } = await firebaseAuth();
  try {
    const entered = await enter(credential, currentUser);
    // An identity token has other words for the first and the last name.
    const {
      given_name,
      family_name,
      first_name = given_name,
      last_name = family_name,
    } = await profileIn(entered);
    const names = { firstName: textOf(first_name), lastName: textOf(last_name) };
    return { token: await entered.user.getIdToken(), provider: Facebook, ...names };
  } catch (error) {
    const isTaken = hasCode(error, firebaseAuthErrorCode.accountExistWithDiffCredential);
    if (!currentUser && isTaken) await expectNoOlderAccount((await facebookSignIn.email()) ?? '', credential);
    throw error;
  }
}

async function loginApple(): Promise<SocialLoginPayload | undefined> {
  if (!(await appleSignIn.isSupported())) throw new Error('method_no_support');
  await endForgottenSession();
  const answer = await unlessOthersCome(appleSignIn.signIn);
  if (!answer) return undefined;
  const { OAuthProvider } = await firebaseAuthLoader.library();
  const { identityToken: idToken, nonce: rawNonce, authorizationCode, firstName, lastName } = answer;
  const credential = new OAuthProvider(Apple).credential({ idToken, rawNonce });
  const { currentUser } = await firebaseAuth();
  const isLinked = currentUser?.providerData.some(({ providerId }) => providerId === Apple);
  const { user } = await enter(credential, isLinked ? null : currentUser);
  return {
    token: await user.getIdToken(),
    provider: Apple,
    firstName,
    lastName,
    appleAuthorizationCode: authorizationCode,
  };
}

/** Key of the message for somebody who isn't recognised. */
const REFUSED = 'error_social_login';

async function enterByAnswer(request: Parameters<typeof call>[0]): Promise<User> {
  const token = await callForAnswer({ ...request, read: anyText });
  if (!token) throw new Error(REFUSED);
  const { signInWithCustomToken } = await firebaseAuthLoader.library();
  return (await signInWithCustomToken(await firebaseAuth(), token)).user;
}

/** Logs in by face or finger: the device signs its own name with a key that the backend knows since this was switched on. */
async function loginBiometrics(): Promise<Pick<LoginResult, 'userId' | 'accessToken'>> {
  const signature = await biometrics
    .sign(await identity.deviceId(), translate('biometrics_authentication_prompt'), translate('cancel'))
    .catch(() => undefined);
  if (!signature) throw new Error(REFUSED);
  const user = await enterByAnswer({
    sls: (client) => client.post('/mobile/users/loginBiometrics', { signature }),
  });
  return { userId: user.uid, accessToken: await user.getIdToken() };
}

/** What the backend says about a member of the club. A `status` beyond `Done` and `EMAIL_TAKEN` wants to know more. */
const clubAnswer = partial({ status: anyNumber, accessToken: anyText, userId: anyText });

const EMAIL_TAKEN = 3;

/** Asks the backend who the member is. Where it has to open an account first, it wants a password for that. */
async function askClub(codes: ClubLogin) {
  const ask = (body: object) =>
    callForAnswer({
      api: (client) => client.post('/api/user/AurelLogin', body, { endsNoSession: true }),
      read: or(clubAnswer, {}),
    });
  const answer = await ask(codes);
  if (answer.status === LoginStatus.Done || answer.status === EMAIL_TAKEN) return answer;
  return ask({ ...codes, ...answer, password: newAccountPassword() });
}

/** Signs a member of the loyalty club in, or adds the membership to the account of the signed-in traveller. */
async function loginAurel(codes: ClubLogin): Promise<Pick<LoginResult, 'userId' | 'accessToken'>> {
  const hasOwnSession = !App.serverlessEnabled;
  const answer = await askClub(codes);
  if (answer.status === EMAIL_TAKEN) throw new Error('EmailAreadyExist');
  if (answer.status !== LoginStatus.Done || !answer.accessToken) throw new Error(REFUSED);
  const proof = {
    token: answer.accessToken,
    provider: CLUB_PROVIDER,
    firebaseToken: await firebaseIdToken(),
  };
  const user = await enterByAnswer({
    api: (client) => client.post('/api/user/ExchangeCodeForToken', proof, { endsNoSession: true }),
  });
  return {
    userId: user.uid,
    accessToken: hasOwnSession ? answer.accessToken : await user.getIdToken(),
  };
}

/** Completes a sign-up with what the provider didn't tell. The usual providers need nothing but the next request. */
async function socialSignupWithEmail(record: SocialSignUp): Promise<void> {
  if (record.provider in firebaseSupportedSocialLoginProviders) return;
  const proof = { ...record, firebaseToken: await firebaseIdToken() };
  await enterByAnswer({ api: (client) => client.post('/api/user/ExchangeCodeForToken', proof) });
}

export const loginSocialHandler = {
  ggLogin,
  fbLogin,
  loginApple,
  loginAurel,
  loginBiometrics,
  socialSignupWithEmail,
};
