import { isOutOfReach, refusalOf } from '@/core/backends/failures';
import { showModal } from '@/core/facade';
import { showAlert, whyFailed } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { startNewVersion } from '@/state/newVersion';

/** Code of the sign-in library → key of the message. */
const messageKeys = new Map([
  ['auth/email-already-in-use', 'EmailAreadyExist'],
  ['auth/credential-already-in-use', 'error_credential_already_in_use'],
  ['auth/invalid-email', 'check_email'],
  ['auth/weak-password', 'weak_password'],
  ['auth/user-not-found', 'UserNotFound'],
  ['auth/user-disabled', 'account_blocked'],
  ['auth/wrong-password', 'WrongPassword'],
  ['auth/invalid-credential', 'WrongPassword'],
  ['auth/too-many-requests', 'TooManyWrongPasswords'],
]);

const UNKNOWN = 'error_social_login';

/** The key of our own words for a failure. What libraries say is for developers. */
function keyOf(error: unknown): string {
  const { code = '', message = '' } = (error ?? {}) as { code?: string; message?: string };
  return messageKeys.get(code) ?? (/^\w+$/.test(message) ? message : UNKNOWN);
}

const hasAnswer = (error: unknown) => isOutOfReach(error) || Boolean(refusalOf(error)?.reasons.length);

/** Whether a login failed because a new version has replaced this one, and with it the sign-in library. */
const isReplaced = (error: unknown) =>
  laterScripts.areReplaced() && !hasAnswer(error) && keyOf(error) === UNKNOWN;

export function showLoginFailure(error: unknown): void {
  if (!isReplaced(error)) showAlert(hasAnswer(error) ? whyFailed(error) : translate(keyOf(error)));
  else {
    showModal({
      content: translate('new_version_page'),
      titleBtnRight: translate('start_new_version'),
      actionRight: () => void startNewVersion(),
    });
  }
}
