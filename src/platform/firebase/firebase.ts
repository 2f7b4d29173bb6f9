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
  async createAuth({ emulatorUrl, ...client }) {
    const [{ initializeApp }, firebaseAuth] = await Promise.all([
      import('firebase/app'),
      import('firebase/auth'),
    ]);
    const auth = firebaseAuth.initializeAuth(initializeApp(client), {
      persistence: firebaseAuth.browserLocalPersistence,
      popupRedirectResolver: firebaseAuth.browserPopupRedirectResolver,
    });
    if (emulatorUrl) firebaseAuth.connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
    return auth;
  },
};
