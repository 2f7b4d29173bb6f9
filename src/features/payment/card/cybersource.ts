import { fromBase64 } from '@/platform/base64';

/** The payment service's codes for the brands of cards. */
export const CYBS_CardTypes: Record<string, string | undefined> = {
  'american-express': '003',
  jcb: '007',
  mastercard: '002',
  unionpay: '062',
  visa: '001',
  maestro: '042',
  unknown: '',
};

/** How a card payment tells the payment service where its holder sits. */
export const CYBS_TransactionModes = {
  MOTO: 'M',
  Retail: 'R',
  eCommerce: 'S',
  Mobile_Device: 'P',
  Tablet: 'T',
} as const;

export const CYBS_EnrollmentStatuses = {
  PENDING_AUTHENTICATION: 'PENDING_AUTHENTICATION',
  AUTHENTICATION_SUCCESSFUL: 'AUTHENTICATION_SUCCESSFUL',
  AUTHENTICATION_FAILED: 'AUTHENTICATION_FAILED',
} as const;

/** What the bank's page reports at its end. */
export const CYBS_ValidationStatuses = {
  AUTHENTICATION_SUCCESSFUL: 'AUTHENTICATION_SUCCESSFUL',
  AUTHENTICATION_FAILED: 'AUTHENTICATION_FAILED',
} as const;

/** Whether the card's bank takes part. */
export const CYBS_VeResEnrolled = {
  SUCCESSFUL_AUTHENTICATION: ['Y', 'A'],
  FAILED_AUTHENTICATION: ['N', 'U', 'R'],
  BYPASSED_AUTHENTICATION: ['B'],
};

/** The outcome of the bank's check. */
export const CYBS_ParesStatus = { SUCCESSFUL: ['Y', 'A'], UNSUCCESSFUL: ['N', 'U'] };

export const isOneOf = (codes: readonly string[], code: string | undefined) => codes.includes(code ?? '');

export interface FrameSize {
  width: number;
  height: number;
}

const CYBS_StepUpIFrameDimensions = new Map<string | undefined, FrameSize>([
  ['01', { width: 250, height: 400 }],
  ['02', { width: 390, height: 400 }],
  ['03', { width: 500, height: 600 }],
  ['04', { width: 600, height: 400 }],
  ['05', { width: 800, height: 600 }],
]);

/** Base64 of a UTF-8 text. */
const decode = (text: string) => new TextDecoder().decode(fromBase64(text));

/**
 * The size that the bank's page asks for in its request; a request without one takes the whole screen.
 * Without a request that can be decoded there is nothing to show, and this throws.
 */
export function getStepUpIFrameDimension(pareq: string | undefined, wholeScreen: FrameSize): FrameSize {
  if (pareq === undefined) throw new Error('The bank sent no request');
  const request = decode(pareq);
  try {
    const { challengeWindowSize } = JSON.parse(request) as { challengeWindowSize?: string };
    return CYBS_StepUpIFrameDimensions.get(challengeWindowSize) ?? wholeScreen;
  } catch {
    return wholeScreen;
  }
}
