/*
 * Turns a provider's token into an account, or into the question that has to be answered first. An
 * active account that is already known is returned at once; otherwise the names, an address and a
 * password must be there, and an address that the token doesn't contain must be proven with a
 * mailed code. A question opens no account, so the caller has to ask again with the answer.
 */
import { Refusal } from '../refusal';
import type { SandboxState } from '../state';
import { type Account, findAccount, newAccount } from './accounts';
import { sendCode } from './codes';
import { claimsOf } from './session';

/** What the traveller has to say or prove before their account can be opened. */
export interface OpenQuestion {
  actionCode: 'mandatory_info_required' | 'verify_email_ownership';
  displayName?: string;
  /**
   * Empty when neither the token nor the traveller has given an address.
   */
  email: string;
}

/**
 * Anything but a string counts as missing, and so does a string of spaces.
 */
const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** The account of somebody whom Google, Facebook, Apple or a telephone has signed in. */
export function loginByProvider(body: unknown, state: SandboxState): Account | OpenQuestion {
  const { token, firstName, lastName, email, password } = (body ?? {}) as Record<string, unknown>;
  const claims = claimsOf(token);
  if (!claims) throw new Refusal(401, 'TokenInvalid');
  // An address in the token wins over a typed one.
  const address = claims.email ?? textOf(email);
  // The lookup uses the token's address and not the typed one, which nobody has proven at this
  // point.
  const account =
    state.accounts.find(({ userIds }) => userIds.has(claims.user_id)) ?? findAccount(state, claims.email);
  // Noting the id lets the next sign-in find the account even if its token has no address.
  if (account?.isActive) {
    account.userIds.add(claims.user_id);
    return account;
  }
  const names = { firstName: textOf(firstName), lastName: textOf(lastName) };
  if (!address || !names.firstName || !names.lastName || !password) {
    // A first name alone, such as "Lan", gives "Lan" after trimming; without both names the
    // token's own name is used.
    const displayName = `${names.firstName} ${names.lastName}`.trim() || claims.name;
    return { actionCode: 'mandatory_info_required', displayName, email: address };
  }
  // The provider vouches for its own address only.
  if (!claims.email && !state.provenEmails.has(`${claims.user_id} ${address.toLowerCase()}`)) {
    sendCode(state.mails, address, 'emailOwnership', Date.now());
    // The key is in lower case, like the address in provenEmails, so that spelling doesn't matter.
    // A later request for the same address replaces the user noted here.
    state.emailOwners.set(address.toLowerCase(), claims.user_id);
    return { actionCode: 'verify_email_ownership', email: address };
  }
  const taken = findAccount(state, address);
  // An active account with this address is kept as it is, without the names just given. An
  // inactive one gives way to a new account.
  const opened = taken?.isActive
    ? taken
    : newAccount(address, { ...names, personalContactInformation: { email: address } });
  opened.userIds.add(claims.user_id);
  // The filter drops the inactive account that is being replaced, so that the address doesn't
  // occur twice. If there was none, nothing is dropped and the new account is just added.
  if (opened !== taken) state.accounts = [...state.accounts.filter((one) => one !== taken), opened];
  return opened;
}
