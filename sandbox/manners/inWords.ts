import { lowerCase, upperFirst } from 'es-toolkit';
import { type Answer, type SandboxRequest, whole } from '../http';
import { refusals } from '../texts/refusals';
import { inLanguage, type Text } from '../texts/text';

const checkIns = /^\/(mobile\/oci|api\/checkin)\/checkIn$/i;

/** Requests that change an account. Signing in and opening an account aren't among them: the app needs more than words there. */
const changes = new RegExp(
  `^/(${[
    'mobile/users/(updateProfile|deleteAccount|password|passwordReset|biometrics|profilePreferences|favoriteDestinations)',
    'api/user(/updateProfile|/emergencycontact|/unlinkCustomProvider|$)',
    'api/destination/favorite',
  ].join('|')})(/|$)`,
);

const saved: Text = ['Update successfully', 'Cập nhật thành công'];
const checkedIn: Text = ['Check-in successfully', 'Check-in thành công'];

/** The sentence for a reason. One that is a key gets its text, or is taken apart: "WrongPassword" is "Wrong password." */
function sentenceOf(reason: string, language: string): string {
  const text = refusals[reason];
  if (text) return inLanguage(text, language);
  return /\s/.test(reason) ? reason : `${upperFirst(lowerCase(reason))}.`;
}

/** A sentence in place of the answer to a changed account or a check-in; nothing where the usual answer stays. */
export function inWords({ status, body }: Answer, { method, path, language }: SandboxRequest) {
  const isCheckIn = checkIns.test(path);
  const isChange = method !== 'GET' && (isCheckIn || changes.test(path));
  if (!isChange || status === 401 || status === 403 || status >= 500) return undefined;
  const yes = inLanguage(isCheckIn ? checkedIn : saved, language);
  const message = status < 400 ? yes : sentenceOf(JSON.parse(String(body)).message, language);
  return whole({ data: null, message });
}
