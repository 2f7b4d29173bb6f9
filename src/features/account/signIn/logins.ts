import { App } from '@/core/airline/app';
import { CLUB_PROVIDER, FIREBASE_SUPPORTED_PROVIDERS, type SignInHandler } from '@/core/airline/signIn';
import { AnalyticsService } from '@/core/analytics';
import { isRefusedFor } from '@/core/backends/failures';
import { currentFirebaseUser, firebaseAuth, firebaseIdToken } from '@/core/backends/firebaseSession';
import { socialLogout } from '@/core/backends/socialLogout';
import { AuthenticationMode } from '@/core/constants/enums';
import { main } from '@/core/device';
import { NavigationService } from '@/core/navigation/navigation';
import { coveredUntilLeft } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { closeProviderWindow } from '@/platform/authorizationPopup/providerWindow';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import {
  getProfile,
  loginSocial,
  loginSocialCreateVerify,
  setMandatoryInfoRequired,
  signInSuccess,
  verifyEmailOwnership,
} from '@/state/auth/actions';
import { loginAnswer, serverlessLogin } from '@/state/auth/loginAnswers';
import { askWho } from '@/state/auth/passwordLogin';
import { selectOwner } from '@/state/auth/selectors';
import { LETTER_SENT } from '@/state/auth/socialLogin';
import type { LoginResult, SocialLoginPayload, SocialSignUp } from '@/state/auth/types';
import { answerTo } from '@/state/effects';
import { callForRecord } from '@/state/http';
import { loginSocialSuccess } from '@/state/sharedActions';
import { store } from '@/state/store';
import { askForCode, OtpVerificationAction, sentTo } from '../register/codeQuestion';
import type { ClubLogin } from './clubLogin';
import { askForOlderAccount, HasOlderAccount, joinPendingSignIn } from './existingAccount';
import { endForgottenSession, facebookCredential, loginSocialHandler } from './loginService';
import { showLoginFailure } from './signInErrors';

/** Leaves the sign-in service again where no session has begun in the app. */
async function leaveWithoutSession(): Promise<void> {
  const user = currentFirebaseUser();
  if (user && user.uid !== selectOwner(store.getState())) await socialLogout();
}

/**
 * However somebody logs in, they wait over the page where they began, and may leave it. Then a provider's window closes,
 * nothing more is said, and nobody is logged in after all, whenever the answer comes.
 */
function untilLeft<Answer>(ask: (isWanted: () => boolean) => Promise<Answer>): Promise<Answer | undefined> {
  return coveredUntilLeft(NavigationService.onceLeft, async (onceEnded) => {
    let isWanted = true;
    onceEnded(() => {
      isWanted = false;
      closeProviderWindow();
      void leaveWithoutSession();
    });
    try {
      return await ask(() => isWanted);
    } finally {
      if (!isWanted) await leaveWithoutSession();
    }
  });
}

/** Begins the session in the app, by whichever way the traveller has logged in. */
async function begin(result: LoginResult, isWanted: () => boolean): Promise<void> {
  await joinPendingSignIn(currentFirebaseUser());
  // Somebody else may have been first, in another tab.
  if (!isWanted() || currentFirebaseUser()?.uid !== result.userId) return;
  AnalyticsService.onUserLoginSuccess(result);
  store.dispatch(signInSuccess(result));
  store.dispatch(getProfile());
}

export interface NameAndPassword {
  userName: string;
  password: string;
}

/** Members of the club may type their number; the sign-in service knows them by an address made from it. */
async function logonNameOf(userName: string): Promise<string> {
  const { authenticationMode, configs } = App.featureAuthentication;
  const template = configs?.ffid?.emailTemplate;
  if (authenticationMode !== AuthenticationMode.FFID || !template) return userName;
  const { Liquid } = await laterScripts.load(() => import('liquidjs'));
  return new Liquid().parseAndRender(template, { ffid: userName });
}

/** The names of both fields in a login form, under which the older backend takes what was typed. */
export type FormNames = Record<keyof NameAndPassword, string>;

async function enterWithPassword(
  { userName, password }: NameAndPassword,
  names: FormNames,
  isWanted: () => boolean,
): Promise<void> {
  const logonName = await logonNameOf(userName);
  const hasOwnSession = !App.serverlessEnabled;
  const answer = await callForRecord({
    sls: () => askWho(logonName, password),
    readSls: serverlessLogin,
    api: (client) =>
      client.post(
        '/api/user/signInWithPassword',
        { [names.userName]: userName, [names.password]: password },
        { endsNoSession: true },
      ),
    read: loginAnswer,
  });
  if (!isWanted()) return;
  if (hasOwnSession && !answer.accessToken) throw new Error('error_social_login');

  const { signInWithEmailAndPassword } = await firebaseAuthLoader.library();
  const { user } = await signInWithEmailAndPassword(await firebaseAuth(), logonName, password);
  const accessToken = hasOwnSession ? answer.accessToken : await user.getIdToken();
  const known = { userName: answer.userName || logonName, accessToken, userId: user.uid };
  await begin({ ...answer, ...known, trackingProvider: 'password' }, isWanted);
}

export const loginWithPassword = (credentials: NameAndPassword, names: FormNames) =>
  untilLeft((isWanted) => enterWithPassword(credentials, names, isWanted));

/** Goes on with a registration that was left at the code. Gives back whether the account is open now. */
export async function activateAccount({ userName }: NameAndPassword): Promise<boolean> {
  const pin = await askForCode('RegistrationOtpVerification', {
    action: OtpVerificationAction.Registration,
    infoMessage: translate('account_never_opened'),
    email: await logonNameOf(userName),
  });
  return Boolean(pin);
}

/** Logs somebody in by what proves who is there without a name: face or finger, or the club's bank. */
async function loginByProof(
  prove: () => Promise<Pick<LoginResult, 'userId' | 'accessToken'>>,
  trackingProvider: string,
): Promise<void> {
  try {
    await untilLeft(async (isWanted) => {
      await endForgottenSession();
      await begin({ userName: '', displayName: '', ...(await prove()), trackingProvider }, isWanted);
    });
  } catch (error) {
    showLoginFailure(error);
  }
}

export const loginByBiometrics = () => loginByProof(loginSocialHandler.loginBiometrics, 'biometrics');

/** Logs in by what the club's bank says about a member, or adds the card to the account that is signed in. */
export const loginByClub = (codes: ClubLogin) =>
  loginByProof(() => loginSocialHandler.loginAurel(codes), CLUB_PROVIDER);

/** Repeats the login with Facebook, whose word counts again only after the traveller has proved their address. */
async function renewFacebookLogin(): Promise<void> {
  const user = currentFirebaseUser();
  const last = await facebookSignIn.proof();
  // The login has used up an identity token, while an access token can be used again.
  const proof = last && 'idToken' in last ? await facebookSignIn.signIn() : last;
  if (!user || !proof) return;
  const { reauthenticateWithCredential } = await firebaseAuthLoader.library();
  await reauthenticateWithCredential(user, await facebookCredential(proof));
}

/**
 * Tells the backend who has signed in with a provider. It may first want a name, or a code from an e-mail. Gives back
 * why it has refused, which the traveller knows by then.
 */
async function sendSocialLogin(payload: SocialLoginPayload | SocialSignUp): Promise<unknown> {
  const answer = await untilLeft(async () => {
    const outcome = await answerTo(store.dispatch(loginSocial(payload)));
    // What follows a login can't wait for `answer`: the page closes as soon as somebody is signed in, and takes it along.
    if (outcome && loginSocialSuccess.match(outcome)) {
      await joinPendingSignIn(currentFirebaseUser());
      AnalyticsService.onUserLoginSuccess(outcome.payload);
      store.dispatch(getProfile());
    }
    return outcome;
  });
  if (!answer) return undefined;
  if (loginSocialCreateVerify.match(answer)) return answer.payload;
  if (setMandatoryInfoRequired.match(answer)) {
    NavigationService.navigate('SocialSignupModal');
  } else if (verifyEmailOwnership.match(answer)) {
    const email = payload.email || answer.payload.userName || '';
    const pin = await askForCode('EmailOwnershipVerification', {
      action: OtpVerificationAction.EmailOwnership,
      infoMessage: sentTo('email_ownership_otp_verification_message', email),
      email,
    });
    const isFacebook = payload.provider === FIREBASE_SUPPORTED_PROVIDERS.Facebook;
    // The form that has asked for a name and an address stays open, and sends them again.
    if (!pin || (!isFacebook && NavigationService.isOpen('SocialSignupModal'))) return undefined;
    const token = await untilLeft(async () => {
      if (isFacebook) await renewFacebookLogin();
      return (await firebaseIdToken()) ?? payload.token;
    });
    return token && sendSocialLogin({ ...answer.payload, email, token });
  }
  return undefined;
}

const loginPages = new Set(['LoginModal', 'SocialSignupModal']);

/** Closes the login where an e-mail is on its way: the rest is done in the mailbox. */
function closeAfterLetter(refusal: unknown): void {
  if (isRefusedFor(refusal, LETTER_SENT)) NavigationService.closeAll(loginPages);
}

/** Completes a sign-up with what the provider didn't tell. */
export async function signUpWith(signUp: SocialSignUp): Promise<void> {
  try {
    const entered = await untilLeft(async () => {
      await loginSocialHandler.socialSignupWithEmail(signUp);
      return signUp;
    });
    if (entered) closeAfterLetter(await sendSocialLogin(entered));
  } catch (error) {
    showLoginFailure(error);
    closeAfterLetter(error);
  }
}

/** Signs in with a provider. */
export async function loginWith(login: SignInHandler): Promise<void> {
  try {
    const payload = await untilLeft(loginSocialHandler[login]);
    const device = { playerId: main.playerId, userOS: main.OS };
    if (payload) closeAfterLetter(await sendSocialLogin({ ...payload, ...device }));
  } catch (error) {
    if (error instanceof HasOlderAccount) askForOlderAccount(error, loginWith);
    else showLoginFailure(error);
  }
}

/** Adds a provider to the account of the signed-in traveller. */
export async function linkAccount(login: SignInHandler): Promise<void> {
  try {
    await untilLeft(async () => {
      if (await loginSocialHandler[login]()) store.dispatch(getProfile());
    });
  } catch (error) {
    showLoginFailure(error);
  }
}
