import { delay } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { type Answer, backendClients } from '@/core/backends/clients';
import { isBareMessage, isOutage, isRefusedFor, isUnanswered, refusalOf } from '@/core/backends/failures';
import { currentFirebaseUser } from '@/core/backends/firebaseSession';
import { newcomersCredentials } from '@/core/backends/session';
import { AuthenticationMode } from '@/core/constants/enums';
import { showModal } from '@/core/facade';
import { ToastError, whyFailed } from '@/core/messages';
import { NavigationService, unasked } from '@/core/navigation/navigation';
import { getTwoLetterLanguageCode } from '@/core/text';
import { textIfKnown, translate } from '@/core/texts/translation';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { onRequest, tellAnd } from '../effects';
import type { RootState } from '../rootState';
import {
  changeLoggedInUserPassword,
  changeLoggedInUserPasswordFail,
  changeLoggedInUserPasswordSuccess,
  forgotPass,
  forgotPassFail,
  fotgotPassSuccess,
  resetPassword,
  resetPasswordFail,
  resetPasswordOk,
  signUp,
  signUpFail,
  signUpSuccess,
  verifyOtp,
  verifyOtpFail,
  verifyOtpOk,
} from './actions';
import { transformServerlessVelaApiAuthenticationResponseData, wordIn } from './loginAnswers';
import { isPassword } from './passwordLogin';
import { transformSignUpRequestData } from './profileRequests';
import { failUnlessShown, MOST_TRIES, readUntil, tellUnsaved, wordsIn } from './saved';
import { selectUser } from './selectors';
import { LETTER_SENT, showLetterSent } from './socialLogin';
import type { OtpAction, OtpRequest } from './types';

const localeOf = ({ system }: RootState) => getTwoLetterLanguageCode(system.language) || 'en';

const openAccount = onRequest(
  signUp,
  async ({ payload: form }, { getState }) => {
    if (!App.serverlessEnabled) {
      const { data } = await backendClients.api.post('/api/user/signUpWithPassword', form);
      const { message = '' } = wordIn(data) ?? {};
      // A word such as "Created" has no text, and says nothing of what comes next.
      return signUpSuccess(/\s/.test(message) || textIfKnown(message) ? message : 'SignUpSuccess');
    }
    const request = transformSignUpRequestData(form, localeOf(getState()));
    const { data } = await backendClients.sls.post('/mobile/users/signUp', request);
    return signUpSuccess(transformServerlessVelaApiAuthenticationResponseData(data).outcome);
  },
  (error) => {
    if (isRefusedFor(error, LETTER_SENT)) showLetterSent();
    else ToastError(error);
    return signUpFail(error);
  },
);

const isSentence = (words: unknown) => refusalOf(words)?.reasons.some((reason) => /\s/.test(reason)) ?? false;

/** Where a code is checked, by what it proves. */
const codeChecks: Record<OtpAction, (request: OtpRequest) => Promise<Answer>> = {
  registration: ({ email, pin }) =>
    backendClients.sls.put('/mobile/users/activation', { userLogonName: email, pin }),
  password_reset: ({ userLogonName, pin, password }) =>
    backendClients.velaApi.put('/frequentFlyers/passwordReset', { userLogonName, pin, password }),
  email_ownership: ({ email, pin }) =>
    backendClients.sls.put(
      '/mobile/users/emailOwnership',
      { email, pin },
      { credentials: newcomersCredentials() },
    ),
};

const WRONG_CODE = 'OTPIncorrect';

/** The request that was sent with a code and got no answer. */
let unanswered: string | undefined;

/**
 * Sends what a code is good for, once. Refused after a lost answer, it may have been right the first time: a used code
 * and an old one are refused alike. `findOut` says then whether it was; nothing when nobody can say.
 */
async function spendCode(
  request: object,
  send: () => Promise<unknown>,
  findOut: () => Promise<boolean | undefined>,
): Promise<void> {
  const asked = JSON.stringify(request);
  try {
    await send();
  } catch (error) {
    const mayBeDone = asked === unanswered;
    if (isUnanswered(error)) unanswered = asked;
    const isWrong = isRefusedFor(error, WRONG_CODE);
    if (!mayBeDone || isWrong || isOutage(error)) throw error;
    await failUnlessDone(error, findOut);
  }
  unanswered = undefined;
}

async function failUnlessDone(error: unknown, findOut: () => Promise<boolean | undefined>): Promise<void> {
  const isDone = await findOut();
  if (isDone === undefined) throw new Doubt();
  if (!isDone) throw error;
}

/** A request of which nobody knows whether it was done; the login will show it. The backend may have words for it. */
class Doubt extends Error {
  constructor(readonly words?: unknown) {
    super();
  }
}

const tellDoubt = (textKey: string, error: unknown) =>
  error instanceof Doubt
    ? showModal({
        content: whyFailed(error.words, undefined, textKey),
        titleBtnRight: translate('login'),
        actionRight: () => unasked(() => NavigationService.resetToHomeAndShowLoginModal()),
      })
    : tellUnsaved(error);

/** Whether a code that is refused after a lost answer was right the first time. */
const wasRight: Record<OtpAction, boolean | undefined> = {
  registration: undefined,
  // This check only looks at the code. The new password uses it up.
  password_reset: false,
  // The login goes on with the next request, which asks for another code if it wasn't.
  email_ownership: true,
};

const checkCode = onRequest(
  verifyOtp,
  async ({ payload }) => {
    const { action } = payload;
    await spendCode(
      payload,
      async () => {
        const words = wordsIn(await codeChecks[action](payload));
        if (isRefusedFor(words, WRONG_CODE)) throw words;
        // The steps that come after the others tell by themselves.
        if (action === 'registration' && isSentence(words)) throw new Doubt(words);
      },
      async () => wasRight[action],
    );
    return verifyOtpOk(undefined);
  },
  (error) => {
    tellDoubt('account_perhaps_open', error);
    return verifyOtpFail(error);
  },
);

const sendPasswordCode = onRequest(
  forgotPass,
  async ({ payload }, { getState }) => {
    const { data } = App.serverlessEnabled
      ? await backendClients.velaApi.post('/frequentFlyers/passwordReset', {
          locale: localeOf(getState()),
          usernameOrEmail: payload.email,
        })
      : await backendClients.api.post('/api/user/forgotPassword', payload);
    const step = transformServerlessVelaApiAuthenticationResponseData(data);
    const word = wordIn(data);
    // An answer that names the traveller has found them. And a sentence may say that the code is on its way: its reader knows.
    if (word && !step.userLogonName && !/\s/.test(word.message)) throw word;
    return fotgotPassSuccess(step);
  },
  tellAnd(forgotPassFail),
);

const setForgottenPassword = onRequest(
  resetPassword,
  async ({ payload: { email, userLogonName, pin, password } }) => {
    const request = { userLogonName, pin, password };
    // The login knows members by another name than by their number.
    const canTry = App.featureAuthentication.authenticationMode !== AuthenticationMode.FFID;
    // Some backends have the member's number in place of the log-on name all the same.
    const logonName = [userLogonName, email].find((name) => name?.includes('@')) ?? email;
    const isNew = async () => (canTry ? isPassword(logonName, password) : undefined);
    await spendCode(
      request,
      async () => {
        const words = wordsIn(await backendClients.sls.put('/mobile/users/passwordReset', request));
        if (words) await failUnlessDone(words, () => readUntil(isNew, Boolean, canTry ? MOST_TRIES : 1));
      },
      isNew,
    );
    return resetPasswordOk('PasswordResetSuccess');
  },
  (error) => {
    tellDoubt('password_perhaps_set', error);
    return resetPasswordFail(error);
  },
);

/** The last change had no clear answer: a refusal of the old password may mean that the new one counts already. */
let mayBeChanged = false;

const PAUSES_MS = [1000, 5000, 30_000, 120_000];

/** Renews the session, and tries again where the line is down. In the end the traveller logs in anew, with the new password. */
async function renewPatiently(renew: () => Promise<unknown>, [pause, ...later] = PAUSES_MS): Promise<void> {
  const isRenewed = await renew().then(
    () => true,
    () => false,
  );
  if (isRenewed || pause === undefined) return;
  void delay(pause).then(() => renewPatiently(renew, later));
}

/** The sign-in service ends all sessions of the old password, so this one is renewed with the new one. */
const setOwnPassword = onRequest(
  changeLoggedInUserPassword,
  async ({ payload: { email, userLogonName, oldPassword, password } }, { getState }) => {
    // Not every member has a number to go by.
    const logonName = userLogonName || selectUser(getState()).userLogonName;
    const passwords = { userLogonName: logonName, oldPassword, password };
    const user = currentFirebaseUser();
    const { EmailAuthProvider, reauthenticateWithCredential } = await firebaseAuthLoader.library();
    // The profile's address may be another one than that of the log-on.
    const credential = EmailAuthProvider.credential(user?.email ?? email, password);
    const renew = async () =>
      user === currentFirebaseUser() && user && reauthenticateWithCredential(user, credential);
    /** The new password itself tells whether it counts by now. */
    const isNew = () => renew().then(Boolean, () => false);
    try {
      const sent = backendClients.sls.put('/mobile/users/password', passwords, { endsNoSession: true });
      await failUnlessShown(await sent, isNew, MOST_TRIES);
      await renewPatiently(renew);
    } catch (error) {
      mayBeChanged ||= isUnanswered(error) || isBareMessage(error);
      if (!mayBeChanged || !(await isNew())) throw error;
    }
    mayBeChanged = false;
    return changeLoggedInUserPasswordSuccess('PasswordChangeSuccess');
  },
  (error) => {
    // The login's words for it lead to a link that only the login has.
    if (isRefusedFor(error, 'WrongPassword')) ToastError(error, { content: translate('wrong_old_password') });
    else tellUnsaved(error);
    return changeLoggedInUserPasswordFail(error);
  },
);

export const registrationEffects = [
  openAccount,
  checkCode,
  sendPasswordCode,
  setForgottenPassword,
  setOwnPassword,
];
