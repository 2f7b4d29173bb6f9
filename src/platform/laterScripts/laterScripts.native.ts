import type { LaterScripts } from './types';

export const laterScripts: LaterScripts = {
  load: (ask) => ask(),
  areReplaced: () => false,
  onReplaced: () => () => undefined,
  holdEntries: () => false,
  keep: async () => false,
  restart: () => undefined,
  takeKept: async () => undefined,
};
