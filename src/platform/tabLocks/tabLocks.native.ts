import type { TabLocks } from './types';

/** A phone shows the app once. */
export const tabLocks: TabLocks = {
  hold: () => () => undefined,
  isHeldElsewhere: async () => false,
};
