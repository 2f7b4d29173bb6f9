import { AppState } from 'react-native';
import type { Connection } from './types';

/** React Native can't tell whether the device has a connection. Whoever comes back to the app may have found one. */
export const connection: Connection = {
  isOff: () => false,
  onBack(act) {
    const returning = AppState.addEventListener('change', (state) => state === 'active' && act());
    return () => returning.remove();
  },
};
