import type { SandboxRequest } from '../http';
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';
import { type Account, findAccount } from './accounts';

/** What the sign-in service says about somebody. */
export interface Claims {
  user_id: string;
  email?: string;
  name?: string;
}

/** What a token says. The emulator doesn't sign its tokens, so there is nothing to check in them. */
export function claimsOf(token: unknown): Claims | undefined {
  try {
    return JSON.parse(Buffer.from(String(token).split('.')[1] ?? '', 'base64url').toString('utf8'));
  } catch {
    return undefined;
  }
}

/** The beginning of an older backend's session, before the log-on name. */
const OLDER_SESSION = 'older-';
export const olderSession = ({ email }: Account) => OLDER_SESSION + email;

const HOUR_MS = 3_600_000;

/** Whether a token is over: an hour after it came first, since the emulator doesn't know the clock that a test moves. */
function isTooOld(token: string, { tokensSeen }: SandboxState): boolean {
  const seen = tokensSeen.get(token) ?? Date.now();
  tokensSeen.set(token, seen);
  return Date.now() - seen >= HOUR_MS;
}

/** The account in whose name a request comes. */
export function accountOf({ headers }: SandboxRequest, state: SandboxState): Account | undefined {
  const token = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '';
  if (token.startsWith(OLDER_SESSION)) return findAccount(state, token.slice(OLDER_SESSION.length));
  const cardNumber = state.clubLogins.get(token);
  if (cardNumber) return state.accounts.find(({ club }) => club?.number === cardNumber);
  const claims = claimsOf(token);
  if (!claims) return undefined;
  if (isTooOld(token, state)) throw new Refusal(401, 'TokenInvalid');
  const account =
    state.accounts.find(({ userIds }) => userIds.has(claims.user_id)) ?? findAccount(state, claims.email);
  return account?.isActive ? account : undefined;
}

/**
 * Notes the login, if any, with which a device asks for a price. The reservation system is asked without one afterwards, and so is
 * much else, as by a page that comes back from a payment.
 */
export function noteLogin({ path, headers }: SandboxRequest, { logins }: SandboxState): void {
  if (/quotation/.test(path)) logins.set(String(headers['x-device-id']), headers.authorization);
}

/** The account that is signed in on the device from which a request without a login comes. */
export function accountOnDevice(request: SandboxRequest, state: SandboxState): Account | undefined {
  const authorization = state.logins.get(String(request.headers['x-device-id']));
  // Without `tokensSeen` an old token counts, too: it was right when the device sent it.
  return accountOf({ ...request, headers: { authorization } }, { ...state, tokensSeen: new Map() });
}

export function signedIn(request: SandboxRequest, state: SandboxState): Account {
  const account = accountOf(request, state);
  if (!account) throw new Refusal(401, 'TokenInvalid');
  return account;
}

/** The name and password that a browser or an app sends as "Basic" credentials. */
export function credentialsOf({ headers }: SandboxRequest): { name: string; password: string } {
  const encoded = /^Basic (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '';
  const [name = '', ...password] = Buffer.from(encoded, 'base64').toString('utf8').split(':');
  return { name, password: password.join(':') };
}
