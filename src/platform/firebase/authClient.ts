/*
 * Creates the Firebase session in the browser over a store that the caller supplies. createAuth
 * wraps this store in a class of the form that the library expects of a persistence. The library
 * leaves its listeners there, and reloadStoredSession calls them to make it look at the store
 * again.
 */
import { initializeApp } from 'firebase/app';
import {
  connectAuthEmulator,
  fetchSignInMethodsForEmail,
  initializeAuth,
  type Persistence,
} from 'firebase/auth';
import type { KeyValueStore } from '../keyValueStore/types';
import type { FirebaseAuthLoader } from './types';

export * as library from './signInLibrary';

/** What the library calls to look at its storage again. */
const listeners = new Set<() => unknown>();

/** The library's own browser storage holds the session in the clear. */
const persistenceIn = (store: KeyValueStore) =>
  class {
    /**
     * The library gets the class and makes the instance itself, so the type stands on both.
     */
    static readonly type = 'LOCAL';
    readonly type = 'LOCAL';

    async _isAvailable() {
      return true;
    }
    _set(key: string, value: unknown) {
      return store.setItem(key, JSON.stringify(value));
    }
    async _get(key: string) {
      // A missing key is read as the text 'null', which parses to null: nothing stored.
      return JSON.parse((await store.getItem(key)) ?? 'null');
    }
    _remove(key: string) {
      return store.removeItem(key);
    }
    _addListener(_key: string, listener: () => unknown) {
      listeners.add(listener);
    }
    _removeListener(_key: string, listener: () => unknown) {
      listeners.delete(listener);
    }
  };

export const createAuth: FirebaseAuthLoader['createAuth'] = async ({ emulatorUrl, ...client }, store) => {
  const auth = initializeAuth(initializeApp(client), { persistence: persistenceIn(store) as Persistence });
  if (emulatorUrl) connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
  return auth;
};

export async function reloadStoredSession(): Promise<void> {
  // One after another; a listener that fails ends the loop and rejects the promise.
  for (const listener of listeners) await listener();
}

export const signInMethodsOf = fetchSignInMethodsForEmail;
