import type { Updates } from './types';

/** A browser loads the newest code with every visit. */
export const updates: Updates = {
  hasStore: false,
  sync: async () => 'UP_TO_DATE',
  running: () => undefined,
};
