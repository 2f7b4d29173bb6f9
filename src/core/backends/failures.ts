import { AxiosError, isAxiosError } from 'axios';
import { anyFlag, anyNumber } from '@/core/shapes';

export interface Refusal {
  status: number;
  /** Why, each in words or as a key, the message first. Any of them may be the one that is known. */
  reasons: string[];
  /** The reasons that are meant for people: shown where the app knows none of `reasons`. */
  readableReasons: string[];
  /** All that the answer says, the reasons included. */
  body: Record<string, unknown>;
}

/** The members in which a record may say why it refuses; the first that has words counts. */
const NAMES_OF_REASONS = ['reason', 'message', 'detail', 'description', 'text', 'code'];

/** Backends give their reasons as a text, as a list of texts, or as records of either. */
function reasonsIn(said: unknown): string[] {
  if (typeof said === 'string') return said.trim() ? [said.trim()] : [];
  if (typeof said !== 'object' || said === null) return [];
  if (Array.isArray(said)) return said.flatMap(reasonsIn);
  const named = NAMES_OF_REASONS.map((name) => reasonsIn((said as Record<string, unknown>)[name]));
  return named.find(({ length }) => length) ?? Object.values(said).flatMap(reasonsIn);
}

/** What a backend answered to a request that failed; nothing when no answer came. */
export function refusalOf(error: unknown): Refusal | undefined {
  const { response } = (error ?? {}) as { response?: { status: number; data?: unknown } };
  if (!response) return undefined;
  const body = (typeof response.data === 'object' && response.data) || {};
  const { error: named, message } = body as { error?: unknown; message?: unknown };
  const [inMessage, inError] = [reasonsIn(message), reasonsIn(named)];
  // Where `error` is a text it often only names the status, "Bad Request".
  const isStatus = typeof named === 'string' && inMessage.length > 0;
  const reasons = [...inMessage, ...inError.filter((reason) => !isStatus || !/\s/.test(reason))];
  const readableReasons = isStatus || !inError.length ? inMessage : inError;
  return { status: response.status, reasons, readableReasons, body: { ...body } };
}

/** Whether a body says by an error that it refuses, whatever its status is. */
export const hasError = ({ error }: Refusal['body']) => {
  const [reason] = reasonsIn(error);
  return reason !== undefined && !/^(ok|success)/i.test(reason);
};

/** The status by which a body says that it refuses: a status or code of 400 and more, or `success` that is false. */
export function refusalStatusIn({ statusCode, status, code, success }: Refusal['body']): number | undefined {
  const named = [statusCode, status, code].map(anyNumber).find((said = 0) => said > 399 && said < 600);
  return named ?? (anyFlag(success) === false ? 400 : undefined);
}

/**
 * Whether an answer without a record is a clear yes: `success` is one, whatever else is said. "Done", "OK" and "Success" alone
 * are one, too, where nothing beside them refuses; sentences aren't.
 */
export function saysDone(said: unknown): boolean {
  const { body = {}, reasons = [] } = refusalOf(said) ?? {};
  const isYes = reasons.length > 0 && reasons.every((reason) => /^(done|ok|success)[.!]?$/i.test(reason));
  return anyFlag(body.success) ?? (isYes && isBareMessage(said));
}

/** Whether a backend has refused a request for one of these reasons. */
export const isRefusedFor = (error: unknown, ...reasons: readonly string[]) =>
  refusalOf(error)?.reasons.some((reason) => reasons.includes(reason)) ?? false;

/**
 * How a request can fail: the backend says no, it is out of order, nobody knows what became of the request, the answer
 * came and the app can't read it, or the request never left.
 */
export type Failure = 'refused' | 'down' | 'unanswered' | 'unread' | 'unsent';

const NOT_SENT = 'ERR_NOT_SENT';

/**
 * The failure of a request that couldn't say who sends it, or found no connection. Nothing was asked for, so it can be tried
 * again; when the traveller has read why already (`known`), no other message comes.
 */
export function notSent(cause: unknown, known = false): AxiosError {
  const failure = Object.assign(new AxiosError('The request was never sent', NOT_SENT), { cause });
  if (known) knownFailures.add(failure);
  return failure;
}

const RECORD_MISSING = 'ERR_SAID';

/** The failure of an answer that has words, or nothing at all, in place of a record that has to be there. */
export const recordMissing = (data: unknown) =>
  Object.assign(new AxiosError('The answer lacks what it needs', RECORD_MISSING), {
    response: { status: 400, data },
  });

export const isRecordMissing = (error: unknown) => (error as { code?: unknown }).code === RECORD_MISSING;

/**
 * Whether an answer has words in place of its record, and no mark that they refuse. Such words say neither yes nor no: "Update
 * successfully", "Invalid phone number". What was to be changed shows a moment later whether it was.
 */
export function isBareMessage(error: unknown): boolean {
  const { body = {} } = refusalOf(error) ?? {};
  return isRecordMissing(error) && !hasError(body) && refusalStatusIn(body) === undefined;
}

/** The sign-in service's own code for a request that found no connection; it doesn't send them as the backends' clients do. */
const SIGN_IN_UNREACHED = 'auth/network-request-failed';

/** What a gateway in between says when the backend itself gave no answer in time. */
const GATEWAY_TIMEOUT = 504;

const TOO_MANY_REQUESTS = 429;

/** Whether a backend refuses only because it is asked too often: a while later it would answer. */
export const isBusy = (error: unknown) => refusalOf(error)?.status === TOO_MANY_REQUESTS;

export function failureOf(error: unknown): Failure {
  if (isAxiosError(error) && error.code === NOT_SENT) return 'unsent';
  // An answer that broke off counts as none, whatever its beginning said.
  const { status = 0 } = refusalOf(error) ?? {};
  const isOfNetwork =
    isAxiosError(error) || (error as { code?: string } | undefined)?.code === SIGN_IN_UNREACHED;
  if (status < 400) return isOfNetwork ? 'unanswered' : 'unread';
  if (status === GATEWAY_TIMEOUT) return 'unanswered';
  return status < 500 ? 'refused' : 'down';
}

/** What was asked for may have been done all the same: whoever just tries again may pay twice. */
export const isUnanswered = (error: unknown) => ['unanswered', 'unread'].includes(failureOf(error));

/** A backend that can't be reached, fails, or has no time has said neither yes nor no. */
export const isOutage = (error: unknown) =>
  isBusy(error) || ['unanswered', 'down', 'unsent'].includes(failureOf(error));

/** No answer has come from the backend itself: the connection is what the traveller can look after. */
export const isOutOfReach = (error: unknown) => ['unanswered', 'unsent'].includes(failureOf(error));

/** Failures of which the traveller has read already, as of the end of their session: no other message comes for them. */
export const knownFailures = new WeakSet<object>();

/** Whether the traveller has read of a failure, or of the one that it names as its cause. */
export function isKnown(error: unknown): boolean {
  if (typeof error !== 'object' || error === null) return false;
  return knownFailures.has(error) || isKnown((error as { cause?: unknown }).cause);
}

/** Reasons by which the loyalty club refuses when its own session has ended, which leaves the app's as it is. */
const clubSessionReasons = [
  'YouNeedLoginWithAurelAccount',
  'UserAurelIsNull',
  'AnErrorOccuredWithAccountAurel',
];

export const isOfOtherSession = (error: unknown) => isRefusedFor(error, ...clubSessionReasons);

/** Errors after which the loyalty-club payment asks for a new login. */
export const errorReLogin: readonly string[] = ['TokenInvalid', ...clubSessionReasons];
