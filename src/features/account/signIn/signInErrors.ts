import { showModal } from '@/app/core/facade';
import { isOutOfReach, refusalOf } from '@/app/core/failures';
import { showAlert } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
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

/** A backend's own words, or the key of ours. What libraries say is for developers. */
function reasonOf(error: unknown): string {
  const { code = '', message = '' } = (error ?? {}) as { code?: string; message?: string };
  if (isOutOfReach(error)) return 'load_data_fail';
  const own = messageKeys.get(code) ?? (/^\w+$/.test(message) ? message : UNKNOWN);
  return refusalOf(error)?.data?.message || own;
}

/** The sign-in library has gone with the version that runs here. */
const isReplaced = (error: unknown) => laterScripts.areReplaced() && reasonOf(error) === UNKNOWN;

/** Why a sign-in failed, in the traveller's words as far as we have any. */
function getErrorMessage(error: unknown): string {
  const text = reasonOf(error).trim();
  // One word is a key, a sentence is meant to be read.
  return /\s/.test(text) ? text : translate(text);
}

export function showLoginFailure(error: unknown): void {
  if (!isReplaced(error)) showAlert(getErrorMessage(error));
  else {
    showModal({
      status: true,
      content: translate('new_version_page'),
      titleBtnRight: translate('start_new_version'),
      actionRight: () => void startNewVersion(),
    });
  }
}
