/*
 * Covers the way back into an account whose password is forgotten. The first page requests a code
 * and moves on to the page that checks it. The second receives the proved address and pin as
 * `dataForm`, and sends them with the new password. Both end at the login, with the address filled
 * in.
 */
import { App } from '@/core/airline/app';
import { showModal } from '@/core/facade';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { forgotPass, fotgotPassSuccess, resetPassword, resetPasswordOk } from '@/state/auth/actions';
import type { PasswordReset } from '@/state/auth/types';
import { useAsk } from '@/state/useAsk';
import { ClubPasswordPage } from '../club/PartnerBankPage';
import { OtpVerificationAction, sentTo } from './codeQuestion';
import { FormPage } from './FormPage';
import { readNewPassword, tellSuccess, toLogin } from './newPassword';

/**
 * Renamed because a component of this module is already called `ChangePassword`.
 */
const { ForgotPassword, ChangePassword: NewPassword } = App.formInputDefinitionScreens;

/** Sends a code to somebody who has forgotten the password. */
export function ForgotPasswordNative({ route }: ScreenProps<'ForgotPasswordNative'>) {
  const ask = useAsk();

  // The trimmed address is used for the request, the message and the next page alike, so all three
  // agree. One outcome needs no code here and closes with a way to the login. Any other leads to
  // the code page, at once or after a message.
  async function sendCode({ email: typed }: Record<string, unknown>) {
    const email = String(typed).trim();
    const [answer] = await ask(forgotPass({ email }));
    if (!answer || !fotgotPassSuccess.match(answer)) return;
    // Without a `userLogonName` the traveller logs on with the address.
    const { outcome, userLogonName = email } = answer.payload;
    if (outcome === 'PasswordResetEmailVerificationNeeded')
      return tellSuccess(outcome, toLogin(email), translate('close'));
    const enterCode = () =>
      NavigationService.push('ForgotPasswordOtpVerification', {
        action: OtpVerificationAction.PasswordReset,
        infoMessage: sentTo('forgot_password_otp_verification_message', email),
        email,
        userLogonName,
      });
    // What the backend says in words of its own may be yes or no.
    if (!/\s/.test(outcome)) return enterCode();
    // An outcome with a space in it is a sentence to be read: 'Code sent' appears in a message
    // whose button opens the code page, while 'CodeSent' would open it directly.
    const titleBtnRight = translate('generic_otp_verification_title');
    showModal({ content: outcome, titleBtnRight, actionRight: enterCode });
  }

  return (
    <FormPage
      definition={App.formInputDefinition[ForgotPassword]}
      initialValues={{ email: route.params?.email ?? '' }}
      onSubmit={sendCode}
    />
  );
}

/** A new password, once the e-mail address is proved; a member of the club chooses it at its bank. */
export function ChangePassword(props: ScreenProps<'ChangePassword'>) {
  // The parameters may be missing altogether, and it is `dataForm` that tells the two cases apart.
  const { dataForm } = props.route.params ?? {};
  return dataForm ? <NewPasswordPage proof={dataForm} /> : <ClubPasswordPage {...props} />;
}

/**
 * The proof is everything a reset needs but the password, which `change` adds once it has been
 * typed twice alike. A failed request keeps the page and its proof for another try.
 */
function NewPasswordPage({ proof }: { proof: Omit<PasswordReset, 'password'> }) {
  const ask = useAsk();

  async function change(values: Record<string, unknown>) {
    const password = readNewPassword(values);
    if (!password) return;
    const [answer] = await ask(resetPassword({ ...proof, password }));
    if (answer && resetPasswordOk.match(answer)) tellSuccess(answer.payload, toLogin(proof.email));
  }

  return <FormPage definition={App.formInputDefinition[NewPassword]} onSubmit={change} />;
}
