import type { KeyValueStore } from './types';

/** Stands in where a browser forbids storage (private windows, tests): the app works, nothing is kept. */
const memory = new Map<string, string>();

function withStorage<Result>(use: (storage: Storage) => Result, otherwise: () => Result): Result {
  try {
    return use(globalThis.localStorage);
  } catch {
    return otherwise();
  }
}

export const keyValueStore: KeyValueStore = {
  getItem: async (key) =>
    withStorage(
      (storage) => storage.getItem(key),
      () => memory.get(key) ?? null,
    ),
  setItem: async (key, value) =>
    withStorage(
      (storage) => storage.setItem(key, value),
      () => void memory.set(key, value),
    ),
  removeItem: async (key) =>
    withStorage(
      (storage) => storage.removeItem(key),
      () => void memory.delete(key),
    ),
};
