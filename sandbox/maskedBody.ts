import type { IncomingHttpHeaders } from 'node:http';

const secretNames =
  /^(verificationNumber|cvv|cvc|cvn|securityCode|password|oldPassword|idToken|refreshToken|postBody|signature)$/i;

/** A request body as it may be kept: of card numbers only the end, of security codes, passwords and sessions nothing. */
export function maskedBody(body: unknown): unknown {
  if (typeof body === 'string') {
    const isSession = /(^|&)(refresh_token|access_token)=/.test(body);
    return isSession ? '***' : body.replace(/\b\d(?:[ -]?\d){12,18}\b/g, maskIfCard);
  }
  if (Array.isArray(body)) return body.map(maskedBody);
  if (body === null || typeof body !== 'object') return body;
  return Object.fromEntries(
    Object.entries(body).map(([name, value]) => [name, secretNames.test(name) ? '***' : maskedBody(value)]),
  );
}

/** Other long numbers, such as times, don't have the check digit of a card. */
function maskIfCard(text: string): string {
  const digits = text.replace(/\D/g, '');
  const sum = [...digits].reverse().reduce((total, digit, position) => {
    const value = Number(digit) * (position % 2 === 0 ? 1 : 2);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return sum % 10 === 0 ? `${'*'.repeat(digits.length - 4)}${digits.slice(-4)}` : text;
}

/** Headers for the log, without the proof of who asks. */
export const maskedHeaders = ({ authorization, ...headers }: IncomingHttpHeaders): IncomingHttpHeaders => ({
  ...headers,
  ...(authorization && { authorization: authorization.replace(/ .*/, ' ***') }),
});
