/*
 * Takes the password for a new account, joins it to the details handed over by the page before and
 * sends the sign-up. The answer decides where the traveller goes: to the page for the e-mailed
 * code, or through a message to the login. A refused password or a failed request leaves the form
 * as it stands.
 */
import { App } from '@/core/airline/app';
import { showModal } from '@/core/facade';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { signUp, signUpSuccess } from '@/state/auth/actions';
import { useAsk } from '@/state/useAsk';
import { lastSignUp, OtpVerificationAction, sentTo } from './codeQuestion';
import { FormPage } from './FormPage';
import { readNewPassword, tellSuccess, toLogin, wordsOfBackend } from './newPassword';

/** The last step of a registration: the password, then the code from the e-mail. */
export function CreatePass({ route }: ScreenProps<'CreatePass'>) {
  const { dataForm } = route.params;
  const ask = useAsk();

  // The request goes into `lastSignUp` before the push, because the code page picks it up on its
  // first render to be able to send another code. It stays out of the route's parameters since it
  // holds the password. An outcome with a space in it is shown word for word; another unknown one
  // is looked up as a text, with `account_perhaps_open` as the last resort.
  async function register(values: Record<string, unknown>) {
    const password = readNewPassword(values);
    if (!password) return;
    const request = signUp({ ...dataForm, password });
    const [answer] = await ask(request);
    if (!answer || !signUpSuccess.match(answer)) return;
    const { payload: outcome } = answer;
    if (outcome === 'CheckYourEmail') {
      lastSignUp.current = request;
      NavigationService.push('RegistrationOtpVerification', {
        action: OtpVerificationAction.Registration,
        infoMessage: sentTo('registration_otp_verification_message', dataForm.email),
        email: dataForm.email,
      });
    } else if (outcome === 'SignUpSuccess') tellSuccess(outcome, toLogin(dataForm.email));
    else {
      // The account is there, and the login says what it still needs.
      showModal({
        content: wordsOfBackend(outcome) || translate('account_perhaps_open'),
        titleBtnRight: translate('login'),
        actionRight: toLogin(dataForm.email),
      });
    }
  }

  return (
    <FormPage
      intro={translate('des_pass')}
      definition={App.formInputDefinition[App.formInputDefinitionScreens.CreatePassword]}
      onSubmit={register}
    />
  );
}
