import { isOutOfReach, refusalOf } from '@/app/core/failures';
import { translate } from '@/app/core/translation';

/** Code of the sign-in library → key of the message. */
const messageKeys = new Map([
  ['auth/email-already-in-use', 'EmailAreadyExist'],
  ['auth/credential-already-in-use', 'error_credential_already_in_use'],
  ['auth/invalid-email', 'check_email'],
  ['auth/weak-password', 'weak_password'],
  ['auth/user-not-found', 'UserNotFound'],
  ['auth/wrong-password', 'WrongPassword'],
  ['auth/invalid-credential', 'WrongPassword'],
  ['auth/too-many-requests', 'TooManyWrongPasswords'],
]);

/** A backend's own words, or the key of ours. What libraries say is for developers. */
function reasonOf(error: unknown): string {
  const { code = '', message = '' } = (error ?? {}) as { code?: string; message?: string };
  if (isOutOfReach(error)) return 'load_data_fail';
  const own = messageKeys.get(code) ?? (/^\w+$/.test(message) ? message : 'error_social_login');
  return refusalOf(error)?.data?.message || own;
}

/** Why a sign-in failed, in the traveller's words as far as we have any. */
export function getErrorMessage(error: unknown): string {
  const text = reasonOf(error).trim();
  // One word is a key, a sentence is meant to be read.
  return /\s/.test(text) ? text : translate(text);
}
