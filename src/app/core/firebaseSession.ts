import type { Auth, User } from 'firebase/auth';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { secureStore } from '@/platform/secureStore/secureStore';
import { SETTING } from './settings';

/** What the sign-in library remembers, as it writes it. */
export type SignIn = Record<string, string>;

/**
 * The library's memory. A session keeps it with its token; what belongs to no session is never written down, so whoever
 * is just logging in is known to their own tab only.
 */
const memory = new Map<string, string>();
let onRemembered = () => {};

const memoryStore = {
  getItem: async (key: string) => memory.get(key) ?? null,
  async setItem(key: string, value: string) {
    memory.set(key, value);
    onRemembered();
    // The login waits for this, so that its session is kept as soon as it has begun.
    await secureStore.prepare();
  },
  async removeItem(key: string) {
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

/** The service also reports the user whom it begins with, which is no news. */
function tellListeners(created: Auth): void {
  let known = created.currentUser?.uid;
  created.onAuthStateChanged((user) => {
    if (user?.uid === known) return;
    known = user?.uid;
    for (const listener of listeners) listener(user);
  });
}

/** The sign-in service with the kept session restored. It loads when somebody first needs it. */
export function firebaseAuth(): Promise<Auth> {
  loading ??= firebaseAuthLoader.createAuth(SETTING.firebase, memoryStore).then(async (created) => {
    await created.authStateReady();
    auth = created;
    tellListeners(created);
    return created;
  });
  loading.catch(() => {
    loading = undefined;
  });
  return loading;
}

/** Takes over the sign-in of the kept session: that of the last launch, or what another tab has made of it. */
export async function takeOverSignIn(signIn: SignIn): Promise<void> {
  memory.clear();
  for (const [key, value] of Object.entries(signIn)) memory.set(key, value);
  if (auth) await firebaseAuthLoader.reloadStoredSession();
}

/** Restores the kept sign-in, so that the first request already carries it. */
export async function restoreFirebaseSession(): Promise<void> {
  if (memory.size) await firebaseAuth();
}

export const currentFirebaseUser = (): User | null => auth?.currentUser ?? null;

/** Whether somebody can log in with a provider by now, whatever this device remembers. */
export async function isWayInto(user: User, provider: string): Promise<boolean> {
  await user.reload();
  return user.providerData.some(({ providerId }) => providerId === provider);
}

/** Absent while nobody is signed in. With `isFresh` the service is asked, whatever is known. */
export async function firebaseIdToken(isFresh = false): Promise<string | undefined> {
  // Without a pause where it is loaded: whoever logs out is gone in a moment, and has a last request to make.
  if (!auth) await restoreFirebaseSession();
  return currentFirebaseUser()?.getIdToken(isFresh);
}

/** Returns the function that stops listening. */
export function onFirebaseUserChanged(listener: (user: User | null) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
