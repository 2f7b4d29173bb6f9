export interface GoogleClients {
  webClientId: string;
  iosClientId: string;
  /** Sign-in page, where it isn't Google's own, and with which link it comes back into a phone's app. */
  authorizationUrl?: string;
  returnUrl?: string;
}

export interface GoogleAccount {
  email: string;
  idToken: string;
  accessToken: string;
}

export interface GoogleSignIn {
  configure(clients: GoogleClients): void;
  /** Whether this build can ask Google. */
  isReady(): boolean;
  /** Nothing when the traveller gives up. */
  signIn(): Promise<GoogleAccount | undefined>;
  signOut(): Promise<void>;
}
