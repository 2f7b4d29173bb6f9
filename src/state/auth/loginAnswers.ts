import { AuthAction } from '@/app/core/constants/enums';
import type { ReservationProfile } from '@/app/core/records/travellers';
import { anyText, number, or, partial, record, type Shape } from '@/app/core/shapes';
import { createFullName } from '@/app/core/values';

import { type LoginResult, LoginStatus } from './types';

/** The signed-in user, as the serverless API says it. */
export interface ServerlessUser {
  userLogonName: string;
  reservationProfile: ReservationProfile;
}

/** Signed in, or what the traveller has to do first. */
export interface ServerlessSocialAnswer extends ServerlessUser {
  appleRefreshToken: string;
  actionCode: string;
  displayName: string;
  email: string;
}

/** An answer in the older API's form. What it leaves out isn't known. */
export type ReadLogin = LoginResult & { appleRefreshToken?: string };

const words = or(anyText, '');

export const loginAnswer = record(
  { accessToken: words, userName: words, displayName: words },
  {
    firstName: anyText,
    middleName: anyText,
    lastName: anyText,
    loyaltyNumber: anyText,
    userId: anyText,
    status: number,
    appleRefreshToken: anyText,
  },
) as Shape<unknown> as Shape<ReadLogin>;

/** The session's token comes from the sign-in service. */
export function transformServerlessLoginData({
  userLogonName,
  reservationProfile,
}: Partial<ServerlessUser>): Partial<LoginResult> {
  const { firstName, middleName, lastName, loyaltyProgram }: Partial<ReservationProfile> =
    reservationProfile ?? {};
  return {
    userName: userLogonName,
    displayName: createFullName(firstName, middleName, lastName),
    firstName,
    middleName,
    lastName,
    loyaltyNumber: loyaltyProgram?.number,
  };
}

const statusOf = new Map<string, LoginStatus>([
  [AuthAction.MandatoryInfoRequired, LoginStatus.MandatoryInfoRequired],
  [AuthAction.VerifyEmailOwnership, LoginStatus.VerifyEmailOwnership],
]);

export function transformServerlessLoginSocialData(
  answer: Partial<ServerlessSocialAnswer>,
): Partial<ReadLogin> {
  const { actionCode, displayName, email, appleRefreshToken } = answer;
  if (!actionCode)
    return { ...transformServerlessLoginData(answer), appleRefreshToken, status: LoginStatus.Done };
  const status = statusOf.get(actionCode) ?? LoginStatus.Done;
  return { displayName, userName: email, appleRefreshToken, status };
}

/** What comes after a sign-up, or after a question for a code: the next step, else what the backend says. */
const steps = partial({ nextStep: anyText, message: anyText, userLogonName: anyText });

export function transformServerlessVelaApiAuthenticationResponseData(answer: unknown) {
  const { nextStep, message = '', userLogonName } = steps(answer) ?? {};
  return { outcome: nextStep || message, userLogonName };
}
