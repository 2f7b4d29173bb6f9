export interface FacebookClient {
  /** Empty in builds without Facebook sign-in. */
  appId: string;
  /** Sign-in page and address of the Graph API, where they aren't Facebook's own. */
  authorizationUrl?: string;
  graphUrl?: string;
  /** With which link such a page comes back into a phone's app. */
  returnUrl?: string;
}

/**
 * What says who is there. An iPhone whose owner hasn't allowed tracking gets an identity token, which counts once and opens
 * nothing else, with the plain form of the nonce that it carries hashed.
 */
export type FacebookProof = { accessToken: string } | { idToken: string; rawNonce: string };

export interface FacebookSignIn {
  configure(client: FacebookClient): void;
  /** Whether this build can ask Facebook. */
  isReady(): boolean;
  /** Nothing when the traveller gives up. */
  signIn(): Promise<FacebookProof | undefined>;
  /** That of the last sign-in. */
  proof(): Promise<FacebookProof | undefined>;
  accessToken(): Promise<string | undefined>;
  /** E-mail of the signed-in traveller, as far as Facebook tells it. */
  email(): Promise<string | undefined>;
  /** Gives back every permission that the traveller granted the app, too. */
  signOut(): Promise<void>;
}
