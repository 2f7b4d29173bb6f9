import type { Auth } from 'firebase/auth';
import type { KeyValueStore } from '../keyValueStore/types';

export interface FirebaseClient {
  apiKey: string;
  authDomain: string;
  projectId: string;
  /** Address of a local authentication emulator; empty for the real service. */
  emulatorUrl: string;
}

export interface FirebaseAuthLoader {
  /** The store is where the service remembers who is signed in. */
  createAuth(client: FirebaseClient, store: KeyValueStore): Promise<Auth>;
  /** For when somebody else has changed the store: another tab has logged in or out, or renewed the session. */
  reloadStoredSession(): Promise<void>;
  /** Signing in, linking and the like; loaded when somebody first needs it. */
  library(): Promise<typeof import('./signInLibrary')>;
  /** How the owner of an e-mail address has signed in before. */
  signInMethodsOf(auth: Auth, email: string): Promise<string[]>;
}
