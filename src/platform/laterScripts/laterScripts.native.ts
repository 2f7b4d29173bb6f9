import type { LaterScripts } from './types';

export const laterScripts: LaterScripts = {
  load: (ask) => ask(),
  areReplaced: () => false,
  onReplaced: () => () => undefined,
  holdEntries: () => false,
  restart: () => undefined,
};
