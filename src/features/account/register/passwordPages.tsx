import { App } from '@/app/core/constants/app';
import { ToastError } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import type { Routes } from '@/app/core/routes';
import { translate } from '@/app/core/translation';
import {
  changeLoggedInUserPassword,
  changeLoggedInUserPasswordSuccess,
  forgotPass,
  fotgotPassSuccess,
  resetPassword,
  resetPasswordOk,
} from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { askForCode, OtpVerificationAction } from './codeQuestion';
import { FormPage } from './FormPage';
import { readNewPassword, showSuccess, toLogin } from './newPassword';

const {
  ForgotPassword,
  ChangePassword: NewPassword,
  LoggedInUserChangePassword: OwnPassword,
} = App.formInputDefinitionScreens;

/** Sends a code to somebody who has forgotten the password. */
export function ForgotPasswordNative({ navigation }: { navigation: AnyNavigation }) {
  const ask = useAsk();

  async function sendCode({ email: typed }: Record<string, unknown>) {
    const email = String(typed).trim();
    const [answer] = await ask(forgotPass({ email }));
    if (!answer || !fotgotPassSuccess.match(answer)) return;
    const { nextStep, message, userLogonName } = answer.payload;
    const outcome = nextStep ?? message;
    if (outcome === 'PasswordResetEmailVerificationNeeded')
      return showSuccess(outcome, toLogin, translate('close'));
    if (outcome !== 'CheckYourEmail' || !userLogonName) return;
    const pin = await askForCode('ForgotPasswordOtpVerification', {
      action: OtpVerificationAction.PasswordReset,
      infoMessage: translate('forgot_password_otp_verification_message'),
      email,
      userLogonName,
    });
    if (!pin) return;
    NavigationService.navigate('ChangePassword', { dataForm: { email, userLogonName, pin } }, navigation);
  }

  return <FormPage definition={App.formInputDefinition[ForgotPassword]} onSubmit={sendCode} />;
}

/** The new password of somebody who has proved their e-mail address. */
export function ChangePassword({ route }: { route: { params?: Routes['ChangePassword'] } }) {
  const { dataForm } = route.params ?? {};
  const ask = useAsk();

  async function change(values: Record<string, unknown>) {
    const password = readNewPassword(values);
    if (!password) return;
    // Without a code nobody can be told apart from the owner of the account.
    if (!dataForm) return ToastError(undefined);
    const [answer] = await ask(resetPassword({ ...dataForm, password }));
    if (answer && resetPasswordOk.match(answer)) showSuccess(answer.payload, toLogin);
  }

  return (
    <FormPage
      intro={translate('des_pass')}
      definition={App.formInputDefinition[NewPassword]}
      onSubmit={change}
    />
  );
}

/** Another password for somebody who is signed in and knows the present one. */
export function LoggedInUserChangePassword({ navigation }: { navigation: AnyNavigation }) {
  const { email = '', userLoyaltyNumber } = useAppSelector(selectUser) as {
    email?: string;
    userLoyaltyNumber?: string;
  };
  const ask = useAsk();

  async function change(values: Record<string, unknown>) {
    const password = readNewPassword(values);
    if (!password) return;
    const oldPassword = String(values.oldPassword ?? '');
    const [answer] = await ask(
      changeLoggedInUserPassword({ email, userLogonName: userLoyaltyNumber, oldPassword, password }),
    );
    if (answer && changeLoggedInUserPasswordSuccess.match(answer)) {
      showSuccess(answer.payload, () => NavigationService.goBack(navigation), translate('close'));
    }
  }

  return (
    <FormPage
      intro={translate('des_pass')}
      definition={App.formInputDefinition[OwnPassword]}
      onSubmit={change}
    />
  );
}
