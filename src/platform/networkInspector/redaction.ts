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

/** Text of a body without its secrets; empty when there is no body. An answer can be large: most are kept as they are. */
export function redactBody(path: string, body: unknown): string {
  if (body === undefined || body === null || body === '') return '';
  if (SECRET_PATHS.some((secret) => path.includes(secret))) return HIDDEN;
  const text = typeof body === 'string' ? body : (JSON.stringify(body) ?? '');
  return text.includes(SECRET_FIELD) ? withoutSecretField(text) : text;
}

function withoutSecretField(text: string): string {
  try {
    return JSON.stringify(JSON.parse(text), (key, value) => (key === SECRET_FIELD ? HIDDEN : value));
  } catch {
    return HIDDEN;
  }
}
