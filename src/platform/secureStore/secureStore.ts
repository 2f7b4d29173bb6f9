import { keyValueStore } from '../keyValueStore/keyValueStore';
import type { SecureStore } from './types';

export const secureStore: SecureStore = keyValueStore;
