import * as ExpoSecureStore from 'expo-secure-store';
import type { SecureStore } from './types';

/** An entry that can't be read counts as missing: the traveller signs in again. */
export const secureStore: SecureStore = {
  getItem: (key) => ExpoSecureStore.getItemAsync(key).catch(() => null),
  setItem: (key, value) => ExpoSecureStore.setItemAsync(key, value),
  removeItem: (key) => ExpoSecureStore.deleteItemAsync(key).catch(() => undefined),
};
