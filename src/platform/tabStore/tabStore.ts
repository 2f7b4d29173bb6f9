import { maxBy, throttle } from 'es-toolkit';
import { fromBase64, toBase64 } from '../base64';
import { secureStore } from '../secureStore/secureStore';
import { ownTab } from '../tabLocks/ownTab';
import type { TabStore } from './types';

const LONGEST_MS = 60 * 60 * 1000;
const LOOK_AGAIN_MS = 60 * 1000;
/** How soon news is kept: whoever loads the page anew loses no more than this. */
const NEWS_MS = 1000;

/** In the browser's storage stand entries named "tab.<whose>.<when>". */
const ENTRY = 'tab.';

interface Entry {
  key: string;
  owner: string;
  time: number;
}

function entries(): Entry[] {
  return Object.keys(localStorage)
    .filter((key) => key.startsWith(ENTRY))
    .map((key) => {
      const [owner = '', time] = key.slice(ENTRY.length).split('.');
      return { key, owner, time: Number(time) };
    });
}

function remove(isOver: (entry: Entry) => boolean): void {
  for (const entry of entries()) if (isOver(entry)) localStorage.removeItem(entry.key);
}

const isOld = ({ time }: Entry) => !(Math.abs(Date.now() - time) < LONGEST_MS);

/** Makes a text small: a browser gives some 5 MB to all tabs together. */
async function pack(text: string): Promise<string> {
  const zipped = new Blob([text]).stream().pipeThrough(new CompressionStream('gzip'));
  return toBase64(new Uint8Array(await new Response(zipped).arrayBuffer()));
}

function unpack(packed: string): Promise<string> {
  return new Response(
    new Blob([fromBase64(packed)]).stream().pipeThrough(new DecompressionStream('gzip')),
  ).text();
}

/** The tab's name, known once `find` has looked, which comes before anything is kept. */
let ownName: string | undefined;

/**
 * Whether the page begins anew: a tab that was closed and is opened again from the browser's list does, and a new address. A link
 * to a page of its own, which unlike such a tab comes without a state of the history, only opens that above the others.
 */
const isNewVisit = () =>
  performance.getEntriesByType('navigation').some((entry) => Reflect.get(entry, 'type') === 'navigate') &&
  (window.location.pathname === '/' || window.history.state !== null);

interface Kept {
  text: string;
  isKept: Promise<boolean>;
  /** When it was written; absent until then. */
  time?: number;
}

/** The text that was kept last. Another one that is still being packed isn't written any more. */
let latest: Kept | undefined;

const keyAt = (time: number) => `${ENTRY}${ownName}.${time}`;

/** Begins the hour of a kept text anew, at once: a hidden page may end in a moment. Says whether the text was still there. */
function renew(kept: Kept, time: number): boolean {
  const packed = localStorage.getItem(keyAt(time));
  if (packed === null) return false;
  if (Date.now() - time > LOOK_AGAIN_MS) {
    kept.time = Date.now();
    localStorage.removeItem(keyAt(time));
    localStorage.setItem(keyAt(kept.time), packed);
  }
  return true;
}

/** Whether a text was kept in the end, or the newer one that has taken its place. */
async function endOf(kept: Kept): Promise<boolean> {
  const isKept = await kept.isKept;
  if (latest === kept) return isKept;
  return latest ? endOf(latest) : false;
}

async function write(kept: Kept): Promise<boolean> {
  const isLatest = () => kept === latest;
  try {
    const packed = await pack(kept.text);
    if (!isLatest()) return false;
    const time = Date.now();
    const key = keyAt(time);
    await secureStore.setItem(key, packed);
    remove((entry) => entry.owner === ownName && (entry.key !== key || !isLatest()));
    if (localStorage.getItem(key) === null) {
      await secureStore.removeItem(key);
      return false;
    }
    kept.time = time;
    return true;
  } catch {
    return false;
  }
}

export const tabStore: TabStore = {
  onHidden(act) {
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'hidden') act();
    });
  },
  onNews(subscribe, act) {
    const soon = throttle(act, NEWS_MS, { edges: ['trailing'] });
    for (const use of ['input', 'click']) document.addEventListener(use, soon, { capture: true });
    subscribe(soon);
  },
  keep(text) {
    // A text that is being written right now isn't written once more.
    if (latest?.text === text && (!latest.time || renew(latest, latest.time))) return latest.isKept;
    const own: Kept = { text, isKept: Promise.resolve(false) };
    latest = own;
    own.isKept = write(own);
    return endOf(own);
  },
  async find(isBack = false) {
    try {
      const { name, wasLeft } = await ownTab();
      ownName = name;
      remove(isOld);
      setInterval(() => remove(isOld), LOOK_AGAIN_MS);
      const found = maxBy(
        entries().filter(({ owner }) => owner === name),
        ({ time }) => time,
      );
      if (wasLeft && !isBack && isNewVisit()) tabStore.forget();
      const packed = found && (await secureStore.getItem(found.key));
      return packed ? { text: await unpack(packed), wasReloaded: wasLeft } : undefined;
    } catch {
      return undefined;
    }
  },
  forget() {
    latest = undefined;
    if (ownName) remove(({ owner }) => owner === ownName);
  },
  forgetAll() {
    latest = undefined;
    remove(() => true);
  },
};
