import { AxiosError, type AxiosResponse } from 'axios';
import { refusalOf } from '@/core/backends/failures';
import { AuthAction } from '@/core/constants/enums';
import { madeFrom, telling } from '@/core/records/reading';
import { reservationProfile } from '@/core/records/travellers';
import { anyNumber, anyText, partial, record, type Shape, words } from '@/core/shapes';
import { nameOnTicket } from '@/core/text';
import { type LoginResult, LoginStatus } from './types';

/** The answer to a login, in the older API's form. A member that it leaves out isn't known. */
export type ReadLogin = LoginResult & { actionCode?: string; appleRefreshToken?: string };

export const loginAnswer = record(
  { accessToken: words, userName: words, displayName: words },
  {
    firstName: anyText,
    middleName: anyText,
    lastName: anyText,
    loyaltyNumber: anyText,
    userId: anyText,
    status: anyNumber,
    actionCode: anyText,
    appleRefreshToken: anyText,
  },
) as Shape<unknown> as Shape<ReadLogin>;

/** The signed-in user, or what the traveller has to do first. */
const serverlessAnswer = partial({
  userLogonName: anyText,
  reservationProfile,
  appleRefreshToken: anyText,
  actionCode: anyText,
  displayName: anyText,
  email: anyText,
});

type ServerlessAnswer = NonNullable<ReturnType<typeof serverlessAnswer>>;

/** The serverless answer in the older API's form, without a token: the session's comes from the sign-in service. */
function transformServerlessLoginData(answer: ServerlessAnswer): Partial<LoginResult> {
  const { firstName, middleName, lastName, loyaltyProgram } = answer.reservationProfile ?? {};
  return {
    userName: answer.userLogonName,
    displayName: nameOnTicket(firstName, middleName, lastName),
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

function transformServerlessLoginSocialData(answer: ServerlessAnswer): Partial<ReadLogin> {
  const { actionCode, displayName, email, appleRefreshToken } = answer;
  if (!actionCode)
    return { ...transformServerlessLoginData(answer), appleRefreshToken, status: LoginStatus.Done };
  const status = statusOf.get(actionCode.toLowerCase()) ?? LoginStatus.Done;
  return { displayName, userName: email, appleRefreshToken, actionCode, status };
}

/** Whether an answer says whom it lets in. Some say little of them, and some refuse with mere words in this place. */
const saysWho = ({ userLogonName, reservationProfile, displayName, email }: ServerlessAnswer) =>
  userLogonName || reservationProfile || displayName || email;

export const serverlessLogin = madeFrom(telling(serverlessAnswer, saysWho), (answer) =>
  loginAnswer(transformServerlessLoginData(answer)),
);

export const serverlessSocialLogin = madeFrom(serverlessAnswer, (answer) =>
  loginAnswer(transformServerlessLoginSocialData(answer)),
);

/** What comes after a sign-up, or after a question for a code: the next step, else what the backend says. */
const steps = partial({ nextStep: anyText, message: anyText, userLogonName: anyText });

export function transformServerlessVelaApiAuthenticationResponseData(answer: unknown) {
  const { nextStep, message = '', userLogonName } = steps(answer) ?? {};
  return { outcome: nextStep || message, userLogonName };
}

/** Words that say yes, or what comes next. */
const leadsOn = (reason: string) =>
  /^(ok|done|success|CheckYourEmail|PasswordResetEmailVerificationNeeded)|(sent|success)$/i.test(reason) &&
  !/not(sent|success)$/i.test(reason);

/** The word that a backend says beside status 200, as an error: it may be a refusal. */
export function wordIn(answer: unknown): AxiosError | undefined {
  const response = { status: 400, data: answer } as AxiosResponse;
  const [reason] = refusalOf({ response })?.reasons ?? [];
  if (!reason || steps(answer)?.nextStep || leadsOn(reason)) return undefined;
  return new AxiosError(reason, AxiosError.ERR_BAD_REQUEST, undefined, undefined, response);
}
