import { facebookSignIn } from '@/platform/facebookSignIn/facebookSignIn';
import { googleSignIn } from '@/platform/googleSignIn/googleSignIn';
import { currentFirebaseUser, firebaseAuth } from './firebaseSession';

/** Signs the traveller out of every sign-in service. One that can't be reached doesn't hold up the rest. */
export async function socialLogout(): Promise<void> {
  googleSignIn.signOut().catch(console.error);
  facebookSignIn.signOut().catch(console.error);
  if (!currentFirebaseUser()) return;
  try {
    await (await firebaseAuth()).signOut();
  } catch (error) {
    console.error(error);
  }
}
