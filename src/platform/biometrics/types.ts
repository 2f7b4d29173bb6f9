/** What the device recognises its owner by; empty when it can't. */
export type BiometryType = 'FaceID' | 'TouchID' | 'Biometrics' | '';

/** Signing with a key that never leaves the device. The device's passcode serves in place of face or finger. */
export interface Biometrics {
  supportedType(): Promise<BiometryType>;
  keysExist(): Promise<boolean>;
  /** Makes a new key pair and gives its public key. */
  createKeys(): Promise<string>;
  deleteKeys(): Promise<void>;
  /** Whether the owner confirmed. */
  confirm(prompt: string, fallbackLabel: string): Promise<boolean>;
  /** Nothing when the owner refused or the key is gone. */
  sign(payload: string, prompt: string, cancelLabel: string): Promise<string | undefined>;
}
