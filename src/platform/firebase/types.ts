import type { Auth } from 'firebase/auth';

export interface FirebaseClient {
  apiKey: string;
  authDomain: string;
  projectId: string;
  /** Address of a local authentication emulator; empty for the real service. */
  emulatorUrl: string;
}

export interface FirebaseAuthLoader {
  /** Whether this device may hold a session from an earlier launch. */
  mayHoldSession(): Promise<boolean>;
  createAuth(client: FirebaseClient): Promise<Auth>;
  /** Takes over the session that another tab of the browser has left in the storage, or its end. */
  lookAtStoredSession(): Promise<void>;
  /** Signing in, linking and the like; loaded when somebody first needs it. */
  library(): Promise<typeof import('./signInLibrary')>;
  /** How the owner of an e-mail address has signed in before. */
  signInMethodsOf(auth: Auth, email: string): Promise<string[]>;
}
