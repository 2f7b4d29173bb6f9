import { Refusal } from '../refusal';

/** What a code proves. */
export type Purpose = 'registration' | 'passwordReset' | 'emailOwnership' | 'walletPayment';

/** An e-mail with a code, as it lies in the mailbox page. */
export interface Mail {
  to: string;
  purpose: Purpose;
  code: string;
  sentAt: number;
  wrongTries: number;
}

const VALID_MS = 15 * 60_000;
const MOST_TRIES = 5;

const isSameAddress = (one: string, other: string) => one.toLowerCase() === other.trim().toLowerCase();

/** Sends a new code by e-mail. Only the newest one for a purpose counts. */
export function sendCode(mails: Mail[], to: string, purpose: Purpose, now: number): void {
  const code = String(Math.floor(Math.random() * 1_000_000)).padStart(6, '0');
  mails.unshift({ to, purpose, code, sentAt: now, wrongTries: 0 });
}

/** The e-mail with this code, or a refusal. The reasons are keys of texts that the app has. */
export function checkCode(mails: Mail[], to: string, purpose: Purpose, code: unknown, now: number): Mail {
  const mail = mails.find((one) => one.purpose === purpose && isSameAddress(one.to, to));
  if (!mail || now - mail.sentAt > VALID_MS) throw new Refusal(410, 'CodeExpired');
  if (mail.wrongTries >= MOST_TRIES) throw new Refusal(429, 'TooManyWrongCodes');
  if (String(code) !== mail.code) {
    mail.wrongTries += 1;
    throw new Refusal(400, 'OTPIncorrect');
  }
  return mail;
}

/** Removes a code that was used, and the older ones for the same purpose: a code works once. */
export function useUp(mails: Mail[], { to, purpose }: Mail): void {
  const others = mails.filter((one) => one.purpose !== purpose || !isSameAddress(one.to, to));
  mails.splice(0, mails.length, ...others);
}
