/** Secrets: on a phone in the keychain, in a browser in its own storage, the most it offers. */
export interface SecureStore {
  /** Makes ready what the first entry needs, which takes a browser a moment. */
  prepare(): Promise<unknown>;
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
}
