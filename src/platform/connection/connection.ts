import type { Connection } from './types';

export const connection: Connection = {
  isOff: () => globalThis.navigator?.onLine === false,
  onBack(act) {
    window.addEventListener('online', act);
    return () => window.removeEventListener('online', act);
  },
};
