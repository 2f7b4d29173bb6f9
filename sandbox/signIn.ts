import { type Answer, refuse, type SandboxRequest } from './http';

/** Where the sign-in library sends its requests when it works with a local stand-in. */
const SIGN_IN_PATH = /^\/(identitytoolkit\.googleapis\.com|securetoken\.googleapis\.com|emulator)\//;

/**
 * Hands sign-in requests on to the official emulator. The app then finds it at its own origin, on
 * whatever port it runs.
 */
export async function answerSignIn(
  { method, path, query, headers, body }: SandboxRequest,
  emulator: string | undefined,
): Promise<Answer | undefined> {
  if (!SIGN_IN_PATH.test(path)) return undefined;
  if (!emulator) return refuse(503, 'The sandbox was started without a sign-in emulator.');

  const contentType = headers['content-type'] ?? 'application/json';
  const answer = await fetch(`${emulator}${path}?${new URLSearchParams(query)}`, {
    method,
    headers: {
      'Content-Type': contentType,
      ...(headers.authorization && { Authorization: headers.authorization }),
    },
    body: typeof body === 'string' || body === undefined ? body : JSON.stringify(body),
  });
  return {
    status: answer.status,
    body: await answer.text(),
    headers: { 'Content-Type': answer.headers.get('content-type') ?? 'application/json' },
  };
}
