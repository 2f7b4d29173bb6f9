import type { Connection } from './types';

/** React Native doesn't know. */
export const connection: Connection = { isOff: () => false };
