import type { AuthCredential } from 'firebase/auth';
import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { currentFirebaseUser, firebaseAuth, takeOverSignIn } from './firebaseSession';

/**
 * A provider's sign-in that waits: its e-mail address has an account already, and joins it once the traveller has
 * signed in there.
 */
export const pendingSignIn: { current?: { credential: AuthCredential; email: string } } = {};

let leaving: Promise<unknown> = Promise.resolve();

async function leaveFirebase(): Promise<void> {
  if (currentFirebaseUser()) await (await firebaseAuth()).signOut();
  // The service may be silent, and know them again once it speaks.
  else await takeOverSignIn({});
}

async function leaveAll(): Promise<void> {
  const exits = [googleSignIn.signOut(), facebookSignIn.signOut(), leaveFirebase()];
  for (const exit of await Promise.allSettled(exits)) {
    if (exit.status === 'rejected') console.error(exit.reason);
  }
}

/** Signs the traveller out of every sign-in service. One that can't be reached doesn't hold up the rest. */
export function socialLogout(): Promise<void> {
  pendingSignIn.current = undefined;
  const exits = leaveAll();
  leaving = Promise.all([leaving, exits]);
  return exits;
}

/** Before somebody signs in: whoever was here is gone from the sign-in services, too. */
export async function everybodyHasLeft(): Promise<void> {
  await leaving;
  if (currentFirebaseUser()) await socialLogout();
}
