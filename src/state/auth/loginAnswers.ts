import { AuthAction } from '@/app/core/constants/enums';
import type { ReservationProfile } from '@/app/core/records/travellers';
import { createFullName } from '@/app/core/values';

import { type LoginResult, LoginStatus } from './types';

/** The signed-in user, as the serverless API says it. */
export interface ServerlessUser {
  userLogonName: string;
  reservationProfile: ReservationProfile;
}

/** Signed in, or what the traveller has to do first. */
export type ServerlessSocialAnswer = { appleRefreshToken?: string } & (
  | (ServerlessUser & { actionCode?: undefined })
  | { actionCode: string; displayName?: string; email?: string }
);

/** The session's token comes from the sign-in service. */
export function transformServerlessLoginData({
  userLogonName,
  reservationProfile: { firstName, middleName, lastName, loyaltyProgram },
}: ServerlessUser): Omit<LoginResult, 'accessToken'> {
  return {
    userName: userLogonName,
    displayName: createFullName(firstName, middleName, lastName),
    firstName,
    middleName,
    lastName,
    loyaltyNumber: loyaltyProgram?.number ?? '',
  };
}

const statusOf = new Map<string, LoginStatus>([
  [AuthAction.MandatoryInfoRequired, LoginStatus.MandatoryInfoRequired],
  [AuthAction.VerifyEmailOwnership, LoginStatus.VerifyEmailOwnership],
]);

export function transformServerlessLoginSocialData(
  answer: ServerlessSocialAnswer,
): Omit<LoginResult, 'accessToken'> {
  if (answer.actionCode === undefined)
    return { ...transformServerlessLoginData(answer), status: LoginStatus.Done };
  const { displayName = '', email = '', actionCode } = answer;
  return {
    displayName,
    userName: email,
    actionCode,
    status: statusOf.get(actionCode) ?? LoginStatus.Done,
  };
}

/** What the app tells of a sign-up: the next step, else what the backend says. */
export const transformServerlessVelaApiAuthenticationResponseData = ({
  nextStep,
  message = '',
}: {
  nextStep?: string;
  message?: string;
}): string => nextStep ?? message;
