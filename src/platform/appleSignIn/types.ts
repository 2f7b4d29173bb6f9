export interface AppleAccount {
  identityToken: string;
  /** The plain form of the nonce that the identity token carries hashed. */
  nonce: string;
  authorizationCode: string;
  /** Apple tells the name at the first sign-in only. */
  firstName: string;
  lastName: string;
}

export interface AppleSignIn {
  isSupported(): Promise<boolean>;
  /** Nothing when the traveller gives up. */
  signIn(): Promise<AppleAccount | undefined>;
}
