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
const onlookers = new Set<() => unknown>();

/** The library's own browser storage holds the session in the clear. */
const persistenceIn = (store: KeyValueStore) =>
  class {
    static readonly type = 'LOCAL';
    readonly type = 'LOCAL';

    async _isAvailable() {
      return true;
    }
    _set(key: string, value: unknown) {
      return store.setItem(key, JSON.stringify(value));
    }
    async _get(key: string) {
      return JSON.parse((await store.getItem(key)) ?? 'null');
    }
    _remove(key: string) {
      return store.removeItem(key);
    }
    _addListener(_key: string, lookAgain: () => unknown) {
      onlookers.add(lookAgain);
    }
    _removeListener(_key: string, lookAgain: () => unknown) {
      onlookers.delete(lookAgain);
    }
  };

export const createAuth: FirebaseAuthLoader['createAuth'] = async ({ emulatorUrl, ...client }, store) => {
  const auth = initializeAuth(initializeApp(client), { persistence: persistenceIn(store) as Persistence });
  if (emulatorUrl) connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
  return auth;
};

export async function lookAtStoredSession(): Promise<void> {
  for (const lookAgain of onlookers) await lookAgain();
}

export const signInMethodsOf = fetchSignInMethodsForEmail;
