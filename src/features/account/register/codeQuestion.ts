import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import type { signUp } from '@/state/auth/actions';
import type { OtpRequest } from '@/state/auth/types';

/** What a one-time code proves. */
export const OtpVerificationAction = {
  Registration: 'registration',
  PasswordReset: 'password_reset',
  EmailOwnership: 'email_ownership',
} as const;

export interface CodeQuestion extends Pick<OtpRequest, 'action' | 'email' | 'userLogonName'> {
  /** Says where the code comes from. */
  infoMessage: string;
  otpLength?: number;
}

type CodeRoute =
  'RegistrationOtpVerification' | 'ForgotPasswordOtpVerification' | 'EmailOwnershipVerification';

/** Says what an e-mail is for, by `textKey`, and below that where it has gone, in case the address was mistyped. */
export const sentTo = (textKey: string, email: string) => `${translate(textKey)}\n${email}`;

/** The request that sends another code to a new account. It holds the password, which no page's kept parameters may. */
export const lastSignUp: { current?: ReturnType<typeof signUp> } = {};

let settle: ((pin?: string) => void) | undefined;

/** Asks for the code from an e-mail. The answer is the code that was right; nothing when the traveller gives up. */
export function askForCode(route: CodeRoute, question: CodeQuestion): Promise<string | undefined> {
  settleCode();
  return new Promise((resolve) => {
    settle = resolve;
    NavigationService.push(route, question);
  });
}

/** Ends the question for a code; without one the traveller has given up. Says whether anybody has waited for it. */
export function settleCode(pin?: string): boolean {
  const isAwaited = settle !== undefined;
  settle?.(pin);
  settle = undefined;
  lastSignUp.current = undefined;
  return isAwaited;
}
