/*
 * Keeps nothing: `keep` answers false and `find` undefined, without failing.
 */
import type { TabStore } from './types';

export const tabStore: TabStore = {
  onHidden: () => undefined,
  onNews: () => undefined,
  keep: async () => false,
  find: async () => undefined,
  forget: () => undefined,
  forgetAll: () => undefined,
};
