import { NavigationService } from '@/core/navigation/navigation';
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

let settle: ((pin?: string) => void) | undefined;

/** Asks for the code from an e-mail. The answer is the code that was right; nothing when the traveller gives up. */
export function askForCode(route: CodeRoute, question: CodeQuestion): Promise<string | undefined> {
  settleCode();
  return new Promise((resolve) => {
    settle = resolve;
    NavigationService.push(route, question);
  });
}

/** Says whether somebody has waited for it. */
export function settleCode(pin?: string): boolean {
  const isAwaited = settle !== undefined;
  settle?.(pin);
  settle = undefined;
  return isAwaited;
}
