import type { OwnWindow } from './types';

export const ownWindow: OwnWindow = {
  open: () => false,
  close: () => undefined,
  leaveFor: () => undefined,
  onReturn: () => undefined,
  takeAddress: () => undefined,
  handOver: async () => false,
};
