const HIDDEN = '***';

const SECRET_HEADERS = new Set([
  'authorization',
  'x-app-firebaseidtoken',
  'x-apple-authorization-code',
  'x-apple-refresh-token',
]);

/** Everything sent to and from these paths is about a person or a password. */
const SECRET_PATHS = ['/user', 'passwordReset', '/payerAuthentication'];

const SECRET_FIELD = 'paymentMethodCriteria';

export function redactHeaders(headers: Record<string, unknown>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [
      name,
      SECRET_HEADERS.has(name.toLowerCase()) ? HIDDEN : String(value),
    ]),
  );
}

/** JSON text of a body without its secrets; empty when there is no body. */
export function redactBody(path: string, body: unknown): string {
  if (body === undefined || body === null || body === '') return '';
  if (SECRET_PATHS.some((secret) => path.includes(secret))) return HIDDEN;
  return JSON.stringify(parsed(body), (key, value) => (key === SECRET_FIELD ? HIDDEN : value), 2) ?? '';
}

/** A client may have turned the body into text already. */
function parsed(body: unknown): unknown {
  if (typeof body !== 'string') return body;
  try {
    return JSON.parse(body);
  } catch {
    return body;
  }
}
