import type { CardAuthentication } from '@/state/payment/cardCriteria';
import { CYBS_ParesStatus, CYBS_ValidationStatuses, isOneOf } from './cybersource';

/** What the bank's page hands back to the card form. */
export type ThreeDSecureResult =
  ({ status: string; paresStatus?: string } & CardAuthentication) | { isCancelled: true };

const RESULT_PAGE = 'payer-authentication-result';
const proof = ['xid', 'cavv', 'eci', 'ucaf', 'collectionIndicator', 'indicator', 'paresStatus'] as const;
/** Parameters in Base64. Banks that don't encode them mean the "+" that an address turns into a blank. */
const isBase64 = new Set<string>(['xid', 'cavv', 'ucaf']);

function parse(address: string): URL | undefined {
  try {
    return new URL(address);
  } catch {
    return undefined;
  }
}

export type Outcome = 'ignored' | 'unreadable' | 'unknown' | ThreeDSecureResult;

/** Reads the address that the result page posts. */
export function readResult(message: string): Outcome {
  if (!message.startsWith('http')) return 'ignored';
  const address = parse(message);
  if (!address) return 'unreadable';
  const { pathname, searchParams } = address;
  if (pathname.split('/').filter(Boolean).at(-1) !== RESULT_PAGE) return 'ignored';

  const status = searchParams.get('status');
  if (status === CYBS_ValidationStatuses.AUTHENTICATION_FAILED) return { status };
  if (status !== CYBS_ValidationStatuses.AUTHENTICATION_SUCCESSFUL) return 'unknown';
  const values = proof.map((key) => {
    const value = searchParams.get(key) ?? undefined;
    return [key, isBase64.has(key) ? value?.replaceAll(' ', '+') : value];
  });
  return { status, ...Object.fromEntries(values) };
}

/** The proof for the payment, when the bank has recognised the card's holder. */
export const proofOf = (result: ThreeDSecureResult): CardAuthentication | undefined =>
  'status' in result &&
  result.status === CYBS_ValidationStatuses.AUTHENTICATION_SUCCESSFUL &&
  isOneOf(CYBS_ParesStatus.SUCCESSFUL, result.paresStatus)
    ? result
    : undefined;
