import { fromBase64, toBase64 } from '../base64';
import { keyValueStore } from '../keyValueStore/keyValueStore';
import type { SecureStore } from './types';

// A browser has no keychain. The nearest to it is a key that the browser keeps and never gives out: what is
// stored can be read by this app in this browser only.

const STORE = 'keys';
const NAME = 'secure-store';

/** Where a browser allows no such key, secrets last as long as the page. */
const memory = new Map<string, string>();

const resultOf = <Result>(request: IDBRequest<Result>) =>
  new Promise<Result>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

async function openKey(): Promise<CryptoKey> {
  const opening = indexedDB.open(NAME, 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  const database = await resultOf(opening);
  const store = (mode: IDBTransactionMode) => database.transaction(STORE, mode).objectStore(STORE);
  const kept = () => resultOf<CryptoKey | undefined>(store('readonly').get(NAME));
  const known = await kept();
  if (known) return known;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have been first.
  return resultOf(store('readwrite').add(made, NAME)).then(
    () => made,
    async () => (await kept()) ?? made,
  );
}

let key: Promise<CryptoKey | undefined> | undefined;
const keyOfBrowser = () => {
  key ??= openKey().catch(() => undefined);
  return key;
};

const IV_BYTES = 12;

export const secureStore: SecureStore = {
  prepare: keyOfBrowser,
  async getItem(name) {
    const stored = await keyValueStore.getItem(name);
    if (!stored) return memory.get(name) ?? null;
    const secret = await keyOfBrowser();
    if (!secret) return null;
    try {
      const bytes = fromBase64(stored);
      const iv = bytes.slice(0, IV_BYTES);
      const plain = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, secret, bytes.slice(IV_BYTES));
      return new TextDecoder().decode(plain);
    } catch {
      // Written under another key, or damaged: as good as gone.
      return null;
    }
  },
  async setItem(name, value) {
    const secret = await keyOfBrowser();
    if (!secret) {
      memory.set(name, value);
      return;
    }
    const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
    const encoded = new TextEncoder().encode(value);
    const hidden = new Uint8Array(await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, secret, encoded));
    await keyValueStore.setItem(name, toBase64(new Uint8Array([...iv, ...hidden])));
  },
  async removeItem(name) {
    memory.delete(name);
    await keyValueStore.removeItem(name);
  },
};
