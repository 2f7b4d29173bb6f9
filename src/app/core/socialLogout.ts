import type { AuthCredential } from 'firebase/auth';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { currentFirebaseUser, firebaseAuth } from './firebaseSession';

/**
 * A provider's sign-in that waits: its e-mail address has an account already, and joins it once the traveller has
 * signed in there.
 */
export const pendingSignIn: { current?: { credential: AuthCredential; email: string } } = {};

async function leaveFirebase(): Promise<void> {
  if (currentFirebaseUser()) await (await firebaseAuth()).signOut();
}

/** Signs the traveller out of every sign-in service. One that can't be reached doesn't hold up the rest. */
export async function socialLogout(): Promise<void> {
  pendingSignIn.current = undefined;
  const exits = [googleSignIn.signOut(), facebookSignIn.signOut(), leaveFirebase()];
  for (const exit of await Promise.allSettled(exits)) {
    if (exit.status === 'rejected') console.error(exit.reason);
  }
}
