import type { Auth, User } from 'firebase/auth';
import { firebaseAuthLoader } from '@/platform/firebase/firebase';
import { SETTING } from './settings';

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
  loading ??= firebaseAuthLoader.createAuth(SETTING.firebase).then(async (created) => {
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

/**
 * Brings back the session of an earlier launch before the first request goes out; without it the
 * profile request would lack its token and sign the traveller out.
 */
export async function restoreFirebaseSession(): Promise<void> {
  if (await firebaseAuthLoader.mayHoldSession()) await firebaseAuth();
}

/** Reads the session again after another tab has logged in or out. */
export const followFirebaseSession = (): Promise<void> =>
  auth ? firebaseAuthLoader.lookAtStoredSession() : restoreFirebaseSession();

export const currentFirebaseUser = (): User | null => auth?.currentUser ?? null;

/** Absent while nobody is signed in. */
export async function firebaseIdToken(): Promise<string | undefined> {
  return currentFirebaseUser()?.getIdToken();
}

/** Returns the function that stops listening. */
export function onFirebaseUserChanged(listener: (user: User | null) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
