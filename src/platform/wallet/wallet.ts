import type { Wallet } from './types';

export const wallet: Wallet = {
  canAddPasses: false,
  addFromLink: async () => undefined,
};
