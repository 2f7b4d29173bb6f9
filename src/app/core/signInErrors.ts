import { translate } from './translation';

/** Code of the sign-in library → key of the message. */
const messageKeys = new Map([
  ['auth/email-already-in-use', 'EmailAreadyExist'],
  ['auth/credential-already-in-use', 'error_credential_already_in_use'],
  ['auth/invalid-email', 'check_email'],
  ['auth/weak-password', 'weak_password'],
  ['auth/user-not-found', 'UserNotFound'],
]);

interface SignInFailure {
  response?: { data?: { message?: string } };
  code?: string;
  messageSocial?: string;
  message?: string;
}

/** Why a sign-in failed, in the traveller's words as far as we have any. */
export function getErrorMessage(error: unknown): string {
  const { response, code = '', messageSocial, message } = (error ?? {}) as SignInFailure;
  const text = (response?.data?.message || messageKeys.get(code) || messageSocial || message || '').trim();
  // One word is a key, a sentence is meant to be read.
  return /\s/.test(text) ? text : translate(text);
}
