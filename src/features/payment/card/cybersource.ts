/** How a card payment tells the payment service that the traveller sits at a phone. */
export const MOBILE_DEVICE = 'P';

export const EnrollmentStatus = {
  Pending: 'PENDING_AUTHENTICATION',
  Successful: 'AUTHENTICATION_SUCCESSFUL',
  Failed: 'AUTHENTICATION_FAILED',
} as const;

/** What the bank's page reports at its end. */
export const ValidationStatus = {
  Successful: 'AUTHENTICATION_SUCCESSFUL',
  Failed: 'AUTHENTICATION_FAILED',
} as const;

/** The card's bank says whether it takes part. */
export const isRefusedByBank = (code: string | undefined) => ['N', 'U', 'R'].includes(code ?? '');
export const isBypassed = (code: string | undefined) => code === 'B';

/** The outcome of the bank's check. */
export const isAuthenticated = (paresStatus: string | undefined) => ['Y', 'A'].includes(paresStatus ?? '');

export interface FrameSize {
  width: number;
  height: number;
}

const frameSizes = new Map<string, FrameSize>([
  ['01', { width: 250, height: 400 }],
  ['02', { width: 390, height: 400 }],
  ['03', { width: 500, height: 600 }],
  ['04', { width: 600, height: 400 }],
  ['05', { width: 800, height: 600 }],
]);

/** Base64 of a UTF-8 text. */
function decode(text: string): string {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return new TextDecoder().decode(bytes);
}

/** The size that the bank's page asks for in its request; a request without one takes the whole screen. */
export function challengeSize(pareq: string | undefined, wholeScreen: FrameSize): FrameSize {
  try {
    const { challengeWindowSize } = JSON.parse(decode(pareq ?? '')) as { challengeWindowSize?: string };
    return frameSizes.get(challengeWindowSize ?? '') ?? wholeScreen;
  } catch {
    return wholeScreen;
  }
}
