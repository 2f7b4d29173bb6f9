import type { Connection } from './types';

/** React Native can't tell whether the device has a connection. */
export const connection: Connection = { isOff: () => false };
