import type { Auth, User } from 'firebase/auth';
import { SETTING } from '@/core/settings';
import { anyNumber, record, text } from '@/core/shapes';
import { claimsOf } from '@/platform/authorizationPopup/authorization';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { secureStore } from '@/platform/secureStore/secureStore';
import { withinTime } from '@/platform/timeLimit';

/** What the sign-in library remembers, as it writes it. */
export type SignIn = Record<string, string>;

/**
 * The library's memory. A session keeps it with its token; what belongs to no session is never written down, so whoever
 * is just logging in is known to their own tab only.
 */
const memory = new Map<string, string>();
let onRemembered = () => {};
/** Somebody has logged out or in while the service was silent: the library is to forget whom it has begun with. */
let isOutdated = false;

const memoryStore = {
  getItem: async (key: string) => memory.get(key) ?? null,
  async setItem(key: string, value: string) {
    if (isOutdated) return;
    memory.set(key, value);
    onRemembered();
    // The login waits for this, so that its session is kept as soon as it has begun.
    await secureStore.prepare();
  },
  async removeItem(key: string) {
    if (isOutdated) return;
    memory.delete(key);
    onRemembered();
  },
};

export const rememberedSignIn = (): SignIn => Object.fromEntries(memory);

/** Calls the listener when the library has something new to remember: a renewed token, or a new password's. */
export function onSignInRemembered(listener: () => void): void {
  onRemembered = listener;
}

let auth: Auth | undefined;
let loading: Promise<Auth> | undefined;
const listeners = new Set<(user: User | null) => void>();

/** The service also reports the user whom it begins with, which is no news, unless it drops them after the start. */
function tellListeners(created: Auth): void {
  let known = created.currentUser?.uid;
  if (!known) for (const listener of listeners) listener(null);
  created.onAuthStateChanged((user) => {
    if (user?.uid === known) return;
    known = user?.uid;
    for (const listener of listeners) listener(user);
  });
}

/** Some countries drop every request to the service, which then takes up to a minute to say so. */
const PATIENCE_MS = 3000;

/** The sign-in service has let somebody wait in vain, and not answered since. */
let isSilent = false;

/** For whoever can do without the sign-in service's answer: waits for a moment, and not at all once it is known to be silent. */
export async function unlessSilent<Word>(asked: Promise<Word> | undefined): Promise<Word | undefined> {
  const heard = asked?.catch(() => undefined);
  return (
    heard &&
    withinTime(isSilent ? 0 : PATIENCE_MS, heard).catch(() => {
      isSilent = true;
      return undefined;
    })
  );
}

async function begin(): Promise<Auth> {
  const created = await firebaseAuthLoader.createAuth(SETTING.firebase, memoryStore);
  await created.authStateReady();
  while (isOutdated) {
    isOutdated = false;
    await (memory.size ? firebaseAuthLoader.reloadStoredSession() : created.signOut()).catch(() => undefined);
  }
  auth = created;
  isSilent = false;
  tellListeners(created);
  return created;
}

/** The sign-in service with the kept session restored. Its library loads when somebody first needs it. */
export function firebaseAuth(): Promise<Auth> {
  if (!loading) {
    loading = begin();
    loading.catch(() => {
      loading = undefined;
      isOutdated = false;
    });
  }
  return loading;
}

/** Takes over the sign-in of the kept session: that of the last launch, or what another tab has made of it. */
export async function takeOverSignIn(signIn: SignIn): Promise<void> {
  memory.clear();
  for (const [key, value] of Object.entries(signIn)) memory.set(key, value);
  if (auth) await firebaseAuthLoader.reloadStoredSession();
  else isOutdated = Boolean(loading);
}

/** Restores the kept sign-in, so that the first request already carries it. */
export async function restoreFirebaseSession(): Promise<void> {
  if (memory.size) await unlessSilent(firebaseAuth());
}

const remembered = record({ stsTokenManager: record({ accessToken: text, expirationTime: anyNumber }) });

/** The library renews a token that ends sooner than this, and gives out any other without asking, as `keptToken` does. */
const SHORTEST_LIFE_MS = 30_000;

function keptToken(): string | undefined {
  for (const value of memory.values()) {
    const { accessToken, expirationTime = 0 } = remembered(JSON.parse(value))?.stsTokenManager ?? {};
    if (expirationTime - SHORTEST_LIFE_MS > Date.now()) return accessToken;
  }
  return undefined;
}

/** Whether a session has begun with a token of the service, which ends after an hour, or with one of a backend's own. */
export function isOfSignInService(token = ''): boolean {
  try {
    return claimsOf(token).iss?.startsWith('https://securetoken.google.com/') ?? false;
  } catch {
    return false;
  }
}

/** Whether the sign-in service has answered, and knows nobody. */
export const hasDroppedUser = () => auth?.currentUser === null;

export const currentFirebaseUser = (): User | null => auth?.currentUser ?? null;

/** Whether somebody can log in with a provider by now, whatever this device remembers. */
export async function isWayInto(user: User, provider: string): Promise<boolean> {
  await user.reload();
  return user.providerData.some(({ providerId }) => providerId === provider);
}

/** The sign-in service's token; absent while nobody is signed in. `isFresh` asks for a new one, whatever is known. */
export async function firebaseIdToken(isFresh = false): Promise<string | undefined> {
  // Nothing may pause here once the library is loaded: whoever logs out is gone in a moment, and has a last request to make.
  if (!auth && memory.size) {
    const asked = firebaseAuth();
    const kept = isFresh ? undefined : keptToken();
    if (kept) return kept;
    await asked;
  }
  const token = await currentFirebaseUser()?.getIdToken(isFresh);
  if (token) isSilent = false;
  return token;
}

/** Returns the function that stops listening. */
export function onFirebaseUserChanged(listener: (user: User | null) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
