import { notSent } from './failures';
import { firebaseIdToken, hasDroppedUser } from './firebaseSession';

/**
 * The session: a device has one, in all tabs of a browser. Requests, pages and the storage go by it.
 *
 * | who is there               | requests                           | an account's pages | kept, for all tabs         | leads to                                                  |
 * | -------------------------- | ---------------------------------- | ------------------ | -------------------------- | --------------------------------------------------------- |
 * | nobody                     | carry no token                     | closed             | nothing                    | logging in; somebody, when they log in in another tab     |
 * | somebody, just logging in  | carry no token, but for those of the login itself | closed | nothing: only this tab knows | somebody; nobody, when they give up or another tab is first |
 * | somebody                   | carry their token                  | open               | token, owner, sign-in      | being renewed, once an hour; nobody                       |
 * | somebody, being renewed    | wait for it, readings not for long; the older API has a token of its own | open               | as before                  | somebody; nobody, when the sign-in service refuses        |
 *
 * A session ends when its owner logs out, when the sign-in service drops them, or when their profile is refused: at the
 * login, at the start, or after another request was, asked for with a fresh token. A lost line ends nothing, nor does a
 * backend that is out of order. Then `clear_token` has each slice of the store forget them, and `state/persistence.ts`
 * what is kept. What they had typed stays for them unless they have logged out themselves (`isUnaskedEnd`). Another token
 * of the same owner, from a new password or one more way to log in, is no end.
 */
export interface Session {
  /** Empty while nobody is signed in. */
  token: string;
  /** The traveller whose session it is, the same for each of its tokens. Empty while nobody is signed in. */
  owner: string;
}

const nobody: Session = { token: '', owner: '' };

/** The store lies above, so it hands its session in at start. */
let read = () => nobody;
let check: () => Promise<unknown> = async () => undefined;

/** `checker` finds out whether a session still holds that a backend has refused, and ends it if not. */
export function bindSession(reader: () => Session, checker = check): void {
  read = reader;
  check = checker;
}

export const currentSession = (): Session => read();

export const isSignedIn = () => Boolean(read().token);

/** The sign-in service has dropped the owner while nobody was looking, as it does once their password was changed elsewhere. */
export const ownerIsGone = new Error('The sign-in service knows nobody any more');

/** What a request says about who sends it. */
export interface Credentials extends Partial<Session> {
  /** The sign-in service's token, for which it may take its time. */
  idToken?: Promise<string | undefined>;
}

function askForIdToken(): Promise<string | undefined> {
  const asked = firebaseIdToken().catch((cause) => {
    // A user whom the sign-in service has dropped reads that their session has ended, and needs no other message.
    throw notSent(cause, hasDroppedUser());
  });
  // Requests that need no such token leave its failure to nobody.
  asked.catch(() => undefined);
  return asked;
}

/**
 * Tokens of the session; none while nobody is signed in, whatever the sign-in service remembers. The tokens of a session that
 * ends still hold for its last request.
 */
export function currentCredentials(): Credentials {
  const { token, owner } = read();
  return token ? { token, owner, idToken: askForIdToken() } : {};
}

/** For the requests of a login: the sign-in service knows who it is, but their session hasn't begun. */
export const newcomersCredentials = (): Credentials => ({ idToken: askForIdToken() });

let checking: Promise<unknown> | undefined;

/** Whether the owner is still there although a backend has refused them. Requests refused together ask once. */
export async function isStillThere(owner: string): Promise<boolean> {
  if (read().owner !== owner) return false;
  checking ??= check().finally(() => {
    checking = undefined;
  });
  await checking;
  return read().owner === owner;
}
