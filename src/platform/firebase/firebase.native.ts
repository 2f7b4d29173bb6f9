/*
 * Builds the phone's Firebase session over the caller's store with the library's own React Native
 * persistence. The sign-in functions are imported directly, so library is a promise only to fit
 * the interface that it shares with the browser.
 */
import { initializeApp } from 'firebase/app';
import type { Persistence } from 'firebase/auth';
import * as firebaseAuth from 'firebase/auth';
import { connectAuthEmulator, fetchSignInMethodsForEmail, initializeAuth } from 'firebase/auth';
import type { KeyValueStore } from '../keyValueStore/types';
import * as library from './signInLibrary';
import type { FirebaseAuthLoader } from './types';

/** Only the React Native build of firebase/auth has this function, and its typings leave it out. */
const { getReactNativePersistence } = firebaseAuth as unknown as {
  getReactNativePersistence(storage: KeyValueStore): Persistence;
};

export const firebaseAuthLoader: FirebaseAuthLoader = {
  async createAuth({ emulatorUrl, ...client }, store) {
    const auth = initializeAuth(initializeApp(client), {
      persistence: getReactNativePersistence(store),
    });
    // Has to follow directly on the creation: the emulator can't be connected once requests have
    // gone out through this auth.
    if (emulatorUrl) connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
    return auth;
  },
  reloadStoredSession: async () => undefined,
  library: async () => library,
  signInMethodsOf: fetchSignInMethodsForEmail,
};
