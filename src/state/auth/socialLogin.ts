import type { UnknownAction } from '@reduxjs/toolkit';
import { App } from '@/core/airline/app';
import { keepAppleRefreshToken } from '@/core/backends/appleRefreshToken';
import type { Client } from '@/core/backends/clients';
import { isOutage, isRefusedFor } from '@/core/backends/failures';
import { currentFirebaseUser, firebaseIdToken } from '@/core/backends/firebaseSession';
import { newcomersCredentials } from '@/core/backends/session';
import { socialLogout } from '@/core/backends/socialLogout';
import { tell } from '@/core/facade';
import { ToastError } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { identity } from '@/platform/identity/identity';
import { randomUuid } from '@/platform/random/random';
import { onRequest } from '../effects';
import { callForRecord } from '../http';
import { whileWanted } from '../latest';
import { loginSocialSuccess } from '../sharedActions';
import {
  loginSocial,
  loginSocialCreateVerify,
  setMandatoryInfoRequired,
  verifyEmailOwnership,
} from './actions';
import { loginAnswer, type ReadLogin, serverlessSocialLogin } from './loginAnswers';
import { LoginStatus, type SocialLoginPayload, type SocialSignUp } from './types';

/**
 * A password for the account of somebody who logs in by a provider and has none to type. It is never kept, and nobody can guess
 * it.
 */
export const newAccountPassword = () => randomUuid().slice(0, MOST_PASSWORD_SIGNS);
const MOST_PASSWORD_SIGNS = 23;

async function send(payload: SocialLoginPayload): Promise<ReadLogin> {
  const { appleAuthorizationCode } = payload;
  const headers = appleAuthorizationCode
    ? { 'X-Apple-Authorization-Code': appleAuthorizationCode, 'X-App-Id': identity.bundleId }
    : {};
  const post = (path: string) => (client: Client) =>
    client.post(path, payload, { headers, credentials: newcomersCredentials() });
  const hasOwnSession = !App.serverlessEnabled;
  const answer = await callForRecord({
    sls: post('/mobile/users/loginSocial'),
    readSls: serverlessSocialLogin,
    api: post('/api/user/SocialLogin'),
    read: loginAnswer,
  });
  if (answer.appleRefreshToken) await keepAppleRefreshToken(answer.appleRefreshToken);
  return hasOwnSession ? answer : { ...answer, accessToken: (await firebaseIdToken()) ?? '' };
}

/** A provider that knows only a display name tells first and last name by it. */
function withNames(signUp: SocialSignUp): SocialSignUp {
  const words = (signUp.displayName ?? '').trim().split(/\s+/);
  if (words.length < 2) return signUp;
  return {
    ...signUp,
    firstName: signUp.firstName || words[0],
    lastName: signUp.lastName || words.at(-1),
  };
}

/** What the provider and the answer tell together: members that the answer leaves out stay as the provider has told them. */
const merged = (
  payload: SocialLoginPayload,
  { appleRefreshToken: _, ...answer }: ReadLogin,
): SocialSignUp => ({
  ...payload,
  ...answer,
  firstName: answer.firstName || payload.firstName,
  lastName: answer.lastName || payload.lastName,
});

async function login(payload: SocialLoginPayload): Promise<UnknownAction> {
  const answer = await send(payload);
  switch (answer.status) {
    case LoginStatus.Done:
      if (!answer.accessToken) throw new Error('The sign-in service knows of no session');
      return loginSocialSuccess({
        ...answer,
        userId: currentFirebaseUser()?.uid,
        trackingProvider: payload.provider,
      });
    case LoginStatus.MandatoryInfoRequired: {
      const signUp = withNames({
        ...merged(payload, answer),
        password: payload.password ?? newAccountPassword(),
      });
      const isComplete = signUp.firstName && signUp.lastName && signUp.userName;
      // A traveller who has told everything and still isn't let in has to look at it once more.
      return isComplete && !payload.password ? login(signUp) : setMandatoryInfoRequired(signUp);
    }
    case LoginStatus.VerifyEmailOwnership:
      return verifyEmailOwnership(merged(payload, answer));
    default:
      throw new Error(`A social sign-in ended with the status ${answer.status}`);
  }
}

export const LETTER_SENT = 'EmailVerificationNeeded';
const MAY_TRY_AGAIN = [LETTER_SENT, 'TooManyEmailOwnershipAttempts'];
const NOT_ACTIVE = ['CreateSuccessAndNotActive', 'UserIsNotActive'];

export const showLetterSent = () =>
  tell(translate(LETTER_SENT), { icon: 'tick_complete', colorIcon: Colors.activeColor });

/** Whether the sign-in is still the same: somebody may log in first, in another tab, and no other answer joins theirs. */
function trackSignIn(): () => boolean {
  const uid = currentFirebaseUser()?.uid;
  return () => currentFirebaseUser()?.uid === uid;
}

/** Signs in with what Google, Facebook or Apple says; the backend may first want to know more. */
export const requestLoginSocial = onRequest(
  loginSocial,
  ({ payload }) => whileWanted(trackSignIn(), () => login(payload)),
  (error) => {
    if (isRefusedFor(error, LETTER_SENT)) showLetterSent();
    else ToastError(error, isRefusedFor(error, ...NOT_ACTIVE) ? { title: translate('info') } : {});
    // The next try needs the provider's sign-in. The sheet of a sign-up ends it when it closes.
    const isInSheet = NavigationService.isOpen('SocialSignupModal');
    const mayTryAgain = isInSheet || isOutage(error) || isRefusedFor(error, ...MAY_TRY_AGAIN);
    if (!mayTryAgain) void socialLogout();
    return loginSocialCreateVerify(error);
  },
);
