import { AnalyticsService } from '@/app/core/analytics';
import { App } from '@/app/core/constants/app';
import { AuthenticationMode } from '@/app/core/constants/enums';
import { CLUB_PROVIDER, FIREBASE_SUPPORTED_PROVIDERS, type SignInHandler } from '@/app/core/constants/signIn';
import { main } from '@/app/core/device';
import { covered, showModal } from '@/app/core/facade';
import { currentFirebaseUser, firebaseAuth, firebaseIdToken } from '@/app/core/firebaseSession';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import type { NextPage } from '@/app/core/routes';
import { socialLogout } from '@/app/core/socialLogout';
import { translate } from '@/app/core/translation';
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
import { type ServerlessUser, transformServerlessLoginData } from '@/state/auth/loginAnswers';
import { askWho } from '@/state/auth/passwordLogin';
import { selectIsSignedIn, selectOwner } from '@/state/auth/selectors';
import type { LoginResult, SocialLoginPayload, SocialSignUp } from '@/state/auth/types';
import { answerTo } from '@/state/effects';
import { call } from '@/state/http';
import { loginSocialSuccess } from '@/state/sharedActions';
import { store } from '@/state/store';
import { askForCode, OtpVerificationAction } from '../register/codeQuestion';
import type { ClubLogin } from './clubLogin';
import { joinPendingSignIn } from './existingAccount';
import { leadOn } from './leadingOn';
import { endForgottenSession, loginSocialHandler } from './loginService';
import { getErrorMessage } from './signInErrors';

/** Begins the session in the app, by whichever way the traveller has logged in. */
async function begin(result: LoginResult): Promise<void> {
  await joinPendingSignIn(currentFirebaseUser());
  // Somebody else was first, in another tab.
  if (currentFirebaseUser()?.uid !== result.userId) return;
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

/** What the fields are called in a form: the older backend takes it as it is. */
export type FormNames = Record<keyof NameAndPassword, string>;

/** `isWanted` tells whether the traveller still waits. Whoever has left the page isn't logged in after all. */
export async function loginWithPassword(
  { userName, password }: NameAndPassword,
  names: FormNames,
  isWanted: () => boolean,
): Promise<void> {
  const logonName = await logonNameOf(userName);
  const hasOwnSession = !App.serverlessEnabled;
  const answer = await call<ServerlessUser | undefined, LoginResult | undefined>({
    sls: () => askWho(logonName, password),
    adapt: (user) => user && { ...transformServerlessLoginData(user), accessToken: '' },
    api: (client) =>
      client.post(
        '/api/user/signInWithPassword',
        { [names.userName]: userName, [names.password]: password },
        { endsNoSession: true },
      ),
  });
  if (!isWanted()) return;
  if (!answer) throw new Error('error_social_login');

  const { signInWithEmailAndPassword } = await firebaseAuthLoader.library();
  const { user } = await signInWithEmailAndPassword(await firebaseAuth(), logonName, password);
  if (!isWanted()) {
    // Unless it is who has logged in meanwhile.
    if (selectOwner(store.getState()) !== user.uid) await socialLogout();
    return;
  }
  const accessToken = hasOwnSession ? answer.accessToken : await user.getIdToken();
  await begin({ ...answer, accessToken, userId: user.uid, trackingProvider: 'password' });
}

/** Goes on with a registration that was left at the code. Gives back whether the account is open now. */
export async function activateAccount({ userName }: NameAndPassword): Promise<boolean> {
  const pin = await askForCode('RegistrationOtpVerification', {
    action: OtpVerificationAction.Registration,
    infoMessage: translate('registration_otp_verification_message'),
    email: await logonNameOf(userName),
  });
  return Boolean(pin);
}

/** The login itself tells who wasn't recognised. */
export async function loginByBiometrics(): Promise<void> {
  await endForgottenSession();
  const answer = await loginSocialHandler.loginBiometrics().catch(console.error);
  if (!answer) return;
  await begin({ userName: '', displayName: '', ...answer, trackingProvider: 'biometrics' });
}

/** What the club's bank says about a member, for signing in as well as for adding the card to an account. */
export async function loginByClub(codes: ClubLogin): Promise<void> {
  try {
    const answer = await covered(() => loginSocialHandler.loginAurel(codes));
    if (answer) await begin({ userName: '', displayName: '', ...answer, trackingProvider: CLUB_PROVIDER });
  } catch (error) {
    showLoginFailure(error);
  }
}

export const showLoginFailure = (error: unknown) =>
  showModal({ status: true, content: getErrorMessage(error), isShowBtnRight: false });

/** Facebook's word counts again only after the traveller has proved their address. */
async function renewFacebookLogin(): Promise<void> {
  const user = currentFirebaseUser();
  const accessToken = await facebookSignIn.accessToken();
  if (!user || !accessToken) return;
  const { FacebookAuthProvider, reauthenticateWithCredential } = await firebaseAuthLoader.library();
  await reauthenticateWithCredential(user, FacebookAuthProvider.credential(accessToken));
}

/**
 * Tells the backend who has signed in with a provider. It may first want a name, or a code from an e-mail. Gives back
 * why it has refused, which the traveller knows by then. `next` is for the page that asks for a name.
 */
export async function sendSocialLogin(
  payload: SocialLoginPayload | SocialSignUp,
  next?: NextPage,
): Promise<unknown> {
  const answer = await covered(() => answerTo(store.dispatch(loginSocial(payload))));
  if (!answer) return undefined;
  if (loginSocialCreateVerify.match(answer)) return answer.payload;
  if (loginSocialSuccess.match(answer)) {
    await joinPendingSignIn(currentFirebaseUser());
    AnalyticsService.onUserLoginSuccess(answer.payload);
    store.dispatch(getProfile());
  } else if (setMandatoryInfoRequired.match(answer)) {
    NavigationService.navigate('SocialSignupModal', { next });
  } else if (verifyEmailOwnership.match(answer)) {
    const email = payload.email || answer.payload.userName || '';
    const pin = await askForCode('EmailOwnershipVerification', {
      action: OtpVerificationAction.EmailOwnership,
      infoMessage: translate('email_ownership_otp_verification_message'),
      email,
    });
    if (!pin || payload.provider !== FIREBASE_SUPPORTED_PROVIDERS.Facebook) return undefined;
    await covered(renewFacebookLogin);
    const token = (await firebaseIdToken()) ?? payload.token;
    return sendSocialLogin({ ...answer.payload, email, token }, next);
  }
  return undefined;
}

interface LoginPage {
  navigation?: AnyNavigation;
  next?: NextPage;
}

/** Signs in with a provider, from a login page that closes as soon as the provider has said who is there. */
export async function loginWith(login: SignInHandler, page: LoginPage): Promise<void> {
  try {
    const payload = await covered(() => loginSocialHandler[login]((other) => void loginWith(other, page)));
    if (!payload) return;
    NavigationService.goBack(page.navigation);
    await sendSocialLogin({ ...payload, playerId: main.playerId, userOS: main.OS }, page.next);
    if (selectIsSignedIn(store.getState())) leadOn(page.next);
  } catch (error) {
    showLoginFailure(error);
  }
}

/** Adds a provider to the account of the signed-in traveller. */
export async function linkAccount(login: SignInHandler): Promise<void> {
  try {
    const payload = await covered(() => loginSocialHandler[login](() => undefined));
    if (payload) store.dispatch(getProfile());
  } catch (error) {
    showLoginFailure(error);
  }
}
