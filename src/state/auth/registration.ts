import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { isOutage, isUnanswered, refusalOf } from '@/app/core/failures';
import { currentFirebaseUser } from '@/app/core/firebaseSession';
import { ToastError } from '@/app/core/messages';
import { getTwoLetterLanguageCode } from '@/app/core/values';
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
import { transformServerlessVelaApiAuthenticationResponseData } from './loginAnswers';
import { type SignUpForm, transformSignUpRequestData } from './profileRequests';
import { showLetterSent } from './socialLogin';
import type { OtpAction, OtpRequest } from './types';

const localeOf = ({ system }: RootState) => getTwoLetterLanguageCode(system.language) || 'en';

const openAccount = onRequest(
  signUp,
  async ({ payload }, { getState }) => {
    const form = payload as unknown as SignUpForm;
    if (!App.serverlessEnabled) {
      await backendClients.api.post('/api/user/signUpWithPassword', form);
      return signUpSuccess('SignUpSuccess');
    }
    const request = transformSignUpRequestData(form, localeOf(getState()));
    const { data } = await backendClients.sls.post('/mobile/users/signUp', request);
    const outcome = transformServerlessVelaApiAuthenticationResponseData(data);
    if (!outcome) throw new Error('The sign-up has no outcome');
    return signUpSuccess(outcome);
  },
  (error) => {
    const reason = refusalOf(error)?.data?.message;
    if (reason === 'EmailVerificationNeeded') showLetterSent(reason);
    else ToastError(error);
    return signUpFail(error);
  },
);

/** Where a code is checked, by what it proves. */
const codeChecks: Record<OtpAction, (request: OtpRequest) => Promise<unknown>> = {
  registration: ({ email, pin }) =>
    backendClients.sls.put('/mobile/users/activation', { userLogonName: email, pin }),
  password_reset: ({ userLogonName, pin, password }) =>
    backendClients.velaApi.put('/frequentFlyers/passwordReset', { userLogonName, pin, password }),
  email_ownership: ({ email, pin }) => backendClients.sls.put('/mobile/users/emailOwnership', { email, pin }),
};

const WRONG_CODE = 'OTPIncorrect';

/** What was asked with a code and had no answer. A code works once, so it may be refused for having been right. */
let unanswered: string | undefined;

async function useCode(request: object, send: () => Promise<unknown>): Promise<void> {
  const asked = JSON.stringify(request);
  try {
    await send();
  } catch (error) {
    const mayBeDone = asked === unanswered;
    if (isUnanswered(error)) unanswered = asked;
    const isWrong = refusalOf(error)?.data?.message === WRONG_CODE;
    if (!mayBeDone || isWrong || isOutage(error)) throw error;
  }
  unanswered = undefined;
}

const checkCode = onRequest(
  verifyOtp,
  async ({ payload }) => {
    await useCode(payload, () => codeChecks[payload.action](payload));
    return verifyOtpOk(undefined);
  },
  tellAnd(verifyOtpFail),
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
    return fotgotPassSuccess(data);
  },
  tellAnd(forgotPassFail),
);

const setForgottenPassword = onRequest(
  resetPassword,
  async ({ payload: { userLogonName, pin, password } }) => {
    const request = { userLogonName, pin, password };
    await useCode(request, () => backendClients.sls.put('/mobile/users/passwordReset', request));
    return resetPasswordOk('PasswordResetSuccess');
  },
  tellAnd(resetPasswordFail),
);

/** Without an answer the old password may be refused next time for being the old one. */
let mayBeChanged = false;

/** The sign-in service ends all sessions of the old password, so this one is renewed with the new one. */
const setOwnPassword = onRequest(
  changeLoggedInUserPassword,
  async ({ payload: { email, userLogonName, oldPassword, password } }) => {
    const passwords = { userLogonName, oldPassword, password };
    const user = currentFirebaseUser();
    const { EmailAuthProvider, reauthenticateWithCredential } = await firebaseAuthLoader.library();
    // The profile's address may be another one than that of the log-on.
    const credential = EmailAuthProvider.credential(user?.email ?? email, password);
    const renew = async () => user && reauthenticateWithCredential(user, credential);
    try {
      await backendClients.sls.put('/mobile/users/password', passwords, { endsNoSession: true });
    } catch (error) {
      const isChanged = mayBeChanged && !isOutage(error) && (await renew().catch(() => undefined));
      mayBeChanged = isUnanswered(error) || (mayBeChanged && !isChanged);
      if (!isChanged) throw error;
      return changeLoggedInUserPasswordSuccess('PasswordChangeSuccess');
    }
    mayBeChanged = false;
    await renew();
    return changeLoggedInUserPasswordSuccess('PasswordChangeSuccess');
  },
  tellAnd(changeLoggedInUserPasswordFail),
);

export const registrationEffects = [
  openAccount,
  checkCode,
  sendPasswordCode,
  setForgottenPassword,
  setOwnPassword,
];
