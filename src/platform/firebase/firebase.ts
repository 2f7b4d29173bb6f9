import { laterScripts } from '../laterScripts/laterScripts';
import type { FirebaseAuthLoader } from './types';

const load = () => laterScripts.load(() => import('./authClient'));

/** The sign-in library is a third of a first page's script, so it loads only where somebody signs in. */
export const firebaseAuthLoader: FirebaseAuthLoader = {
  createAuth: async (client, store) => (await load()).createAuth(client, store),
  reloadStoredSession: async () => (await load()).reloadStoredSession(),
  library: async () => (await load()).library,
  signInMethodsOf: async (auth, email) => (await load()).signInMethodsOf(auth, email),
};
