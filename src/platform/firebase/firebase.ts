import type { FirebaseAuthLoader } from './types';

const USER_KEY_PREFIX = 'firebase:authUser:';

/** The sign-in library is a third of a first page's script, so it loads only where somebody signs in. */
export const firebaseAuthLoader: FirebaseAuthLoader = {
  async mayHoldSession() {
    try {
      return Object.keys(globalThis.localStorage).some((key) => key.startsWith(USER_KEY_PREFIX));
    } catch {
      return false;
    }
  },
  createAuth: async (client) => (await import('./authClient')).createAuth(client),
  lookAtStoredSession: async () => (await import('./authClient')).lookAtStoredSession(),
  library: async () => (await import('./authClient')).library,
  signInMethodsOf: async (auth, email) => (await import('./authClient')).signInMethodsOf(auth, email),
};
