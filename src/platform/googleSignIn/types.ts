export interface GoogleClients {
  webClientId: string;
  iosClientId: string;
  /** Sign-in page for browsers, where it isn't Google's own. */
  authorizationUrl?: string;
}

export interface GoogleAccount {
  email: string;
  idToken: string;
  accessToken: string;
}

export interface GoogleSignIn {
  configure(clients: GoogleClients): void;
  /** Nothing when the traveller gives up. */
  signIn(): Promise<GoogleAccount | undefined>;
  signOut(): Promise<void>;
}
