/*
 * Says that no pass can be added, so adding one does nothing.
 */
import type { Wallet } from './types';

/** Browsers have none. */
export const wallet: Wallet = {
  takes: 'link',
  canAddPasses: async () => false,
  addFile: async () => undefined,
  addFromLink: async () => undefined,
};
