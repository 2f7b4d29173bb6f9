/*
 * Hands a pass's link to the system to open; a failure is only logged.
 */
import { systemLinks } from '../linking/linking';
import type { Wallet } from './types';

export const wallet: Wallet = {
  takes: 'link',
  canAddPasses: async () => true,
  addFile: async () => undefined,
  addFromLink: (saveLink) => systemLinks.open(saveLink).catch(console.error),
};
