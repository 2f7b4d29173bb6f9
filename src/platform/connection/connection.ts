import type { Connection } from './types';

export const connection: Connection = { isOff: () => globalThis.navigator?.onLine === false };
