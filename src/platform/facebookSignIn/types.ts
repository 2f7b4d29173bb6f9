export interface FacebookClient {
  /** Empty in builds without Facebook sign-in. */
  appId: string;
  /** Sign-in page and address of the Graph API, where they aren't Facebook's own. */
  authorizationUrl?: string;
  graphUrl?: string;
  /** With which link such a page comes back into a phone's app. */
  returnUrl?: string;
}

export interface FacebookSignIn {
  configure(client: FacebookClient): void;
  /** Whether this build can ask Facebook. */
  isReady(): boolean;
  /** Access token of the traveller, or nothing when they give up. */
  signIn(): Promise<string | undefined>;
  accessToken(): Promise<string | undefined>;
  /** E-mail of the signed-in traveller, as far as Facebook tells it. */
  email(): Promise<string | undefined>;
  /** Gives back every permission that the traveller granted the app, too. */
  signOut(): Promise<void>;
}
