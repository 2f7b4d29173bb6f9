import type { AuthCredential } from 'firebase/auth';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { currentFirebaseUser, firebaseAuth, onFirebaseUserChanged } from './firebaseSession';

/**
 * A provider's sign-in that waits: its e-mail address has an account already, and joins it once the traveller has
 * signed in there.
 */
export const pendingSignIn: { current?: { credential: AuthCredential; email: string } } = {};

let isLeaving = false;

async function leaveFirebase(): Promise<void> {
  if (currentFirebaseUser()) await (await firebaseAuth()).signOut();
}

/** Signs the traveller out of every sign-in service. One that can't be reached doesn't hold up the rest. */
export async function socialLogout(): Promise<void> {
  pendingSignIn.current = undefined;
  isLeaving = true;
  const exits = [googleSignIn.signOut(), facebookSignIn.signOut(), leaveFirebase()];
  for (const exit of await Promise.allSettled(exits)) {
    if (exit.status === 'rejected') console.error(exit.reason);
  }
  isLeaving = false;
}

/**
 * A session ends without the traveller when the account is deleted or gets another password elsewhere. Google and
 * Facebook mustn't let the next one in by themselves then. Returns the function that stops watching.
 */
export const leaveWithSession = (): (() => void) =>
  onFirebaseUserChanged((user) => {
    if (!user && !isLeaving) void socialLogout();
  });
