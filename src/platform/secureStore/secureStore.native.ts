import * as ExpoSecureStore from 'expo-secure-store';
import type { SecureStore } from './types';

/** The keychain takes letters, digits, ".", "-" and "_" only; the sign-in library's keys have more. */
const entryName = (key: string) =>
  key.replace(/[^A-Za-z0-9.-]/g, (sign) => `_${sign.charCodeAt(0).toString(16)}`);

/** An entry that can't be read counts as missing: the traveller signs in again. */
export const secureStore: SecureStore = {
  prepare: async () => undefined,
  getItem: (key) => ExpoSecureStore.getItemAsync(entryName(key)).catch(() => null),
  // A backup would take the session along to another phone.
  setItem: (key, value) =>
    ExpoSecureStore.setItemAsync(entryName(key), value, {
      keychainAccessible: ExpoSecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY,
    }),
  removeItem: (key) => ExpoSecureStore.deleteItemAsync(entryName(key)).catch(() => undefined),
};
