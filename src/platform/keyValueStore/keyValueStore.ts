import type { KeyValueStore } from './types';

interface Unkept {
  value: string;
  /** What the storage has under this key. Once another tab changes that, the storage counts again. */
  stored: string | null;
}

/** Values that the browser has no room for, or doesn't allow to be kept (private windows, tests): they last as long as the page. */
const memory = new Map<string, Unkept>();

function tryTo<Result>(use: (storage: Storage) => Result): Result | undefined {
  try {
    return use(globalThis.localStorage);
  } catch {
    return undefined;
  }
}

const storedAt = (key: string) => tryTo((storage) => storage.getItem(key)) ?? null;

export const keyValueStore: KeyValueStore = {
  async getItem(key) {
    const unkept = memory.get(key);
    const stored = storedAt(key);
    return unkept?.stored === stored ? unkept.value : stored;
  },
  async setItem(key, value) {
    memory.delete(key);
    const isKept = tryTo((storage) => {
      storage.setItem(key, value);
      return true;
    });
    if (!isKept) memory.set(key, { value, stored: storedAt(key) });
  },
  async removeItem(key) {
    memory.delete(key);
    tryTo((storage) => storage.removeItem(key));
  },
};
