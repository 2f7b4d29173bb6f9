import { keyValueStore } from '../keyValueStore/keyValueStore';
import { randomUuid } from '../random/random';

const KEY = 'installation-id';

let reading: Promise<string> | undefined;

/** A random identifier made at the first launch and kept as long as the app stays installed. */
export function installationId(): Promise<string> {
  reading ??= keyValueStore.getItem(KEY).then(async (kept) => {
    if (kept) return kept;
    const made = randomUuid();
    await keyValueStore.setItem(KEY, made);
    return made;
  });
  return reading;
}
