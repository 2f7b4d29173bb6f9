import { type Answer, refuse, type SandboxRequest } from './http';
import type { SandboxState } from './state';

/** Where the sign-in library sends its requests when it works with a local stand-in. */
const SIGN_IN_PATH = /^\/(identitytoolkit\.googleapis\.com|securetoken\.googleapis\.com|emulator)\//;

/**
 * Hands sign-in requests on to the official emulator. The app then finds it at its own origin, on
 * whatever port it runs.
 */
export async function answerSignIn(
  { method, path, query, headers, body }: SandboxRequest,
  emulator: string | undefined,
  { tokensSeen }: SandboxState,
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
  const text = await answer.text();
  // Within a second the emulator renews a token to the very same one, which counts from now on all the same.
  for (const token of tokensSeen.keys()) if (text.includes(token)) tokensSeen.delete(token);
  return {
    status: answer.status,
    body: text,
    headers: { 'Content-Type': answer.headers.get('content-type') ?? 'application/json' },
  };
}
