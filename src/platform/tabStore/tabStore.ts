import { maxBy, throttle } from 'es-toolkit';
import { fromBase64, toBase64 } from '../base64';
import { secureStore } from '../secureStore/secureStore';
import type { TabStore } from './types';

const LONGEST_MS = 60 * 60 * 1000;
const LOOK_AGAIN_MS = 60 * 1000;
/** Whoever loads the page anew loses no more than that. */
const NEWS_MS = 1000;

/** In the browser's storage stand entries named "tab.<whose>.<when>"; the tab itself only knows whose it is. */
const ENTRY = 'tab.';
const OWN_NAME = 'tab';
/** The page was left, and didn't just vanish. */
const LEFT = 'tabLeft';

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

/** A browser gives some 5 MB to all tabs together. */
async function pack(text: string): Promise<string> {
  const zipped = new Blob([text]).stream().pipeThrough(new CompressionStream('gzip'));
  return toBase64(new Uint8Array(await new Response(zipped).arrayBuffer()));
}

function unpack(packed: string): Promise<string> {
  return new Response(
    new Blob([fromBase64(packed)]).stream().pipeThrough(new DecompressionStream('gzip')),
  ).text();
}

/** The page before may take a moment to end. */
const PATIENCE_MS = 500;
let letGo: (() => void) | undefined;

/** A duplicated tab begins with the name of the one that still has it. Says whether it is free. */
function claim(name: string): Promise<boolean> {
  return new Promise((resolve) => {
    if (!navigator.locks) {
      resolve(true);
      return;
    }
    const hold = () => {
      resolve(true);
      return new Promise<void>((end) => {
        letGo = end;
      });
    };
    navigator.locks
      .request(ENTRY + name, { signal: AbortSignal.timeout(PATIENCE_MS) }, hold)
      .catch(() => resolve(false));
  });
}

let ownName: string | undefined;

function nameTab(name: string): void {
  ownName = name;
  sessionStorage.setItem(OWN_NAME, name);
  setInterval(() => remove(isOld), LOOK_AGAIN_MS);
}

/** A tab that was closed, and is opened again from the browser's list, begins anew; so does a new address. */
const isNewVisit = () =>
  performance.getEntriesByType('navigation').some((entry) => Reflect.get(entry, 'type') === 'navigate');

interface Kept {
  text: string;
  isKept: Promise<boolean>;
  /** When it was written; absent until then. */
  time?: number;
}

/** What was forgotten, or replaced, while it was being packed isn't written any more. */
let latest: Kept | undefined;

const keyAt = (time: number) => `${ENTRY}${ownName}.${time}`;

/** Begins its hour anew, at once: a page that is hidden may end in a moment. Says whether it was still there. */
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

async function write(kept: Kept): Promise<boolean> {
  const isLatest = () => kept === latest;
  try {
    const packed = await pack(kept.text);
    if (!isLatest()) return false;
    if (!ownName) {
      const name = crypto.randomUUID();
      nameTab(name);
      void claim(name);
    }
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

function watchTheEnd(): void {
  window.addEventListener('pagehide', () => {
    if (!ownName) return;
    sessionStorage.setItem(LEFT, '');
    // A page that holds on to something can't come back at once by "Back".
    letGo?.();
  });
  window.addEventListener('pageshow', ({ persisted }) => {
    if (!persisted || !ownName) return;
    sessionStorage.removeItem(LEFT);
    void claim(ownName);
  });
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
    // What is being written right now would only be held up.
    if (latest?.text === text && (!latest.time || renew(latest, latest.time))) return latest.isKept;
    const own: Kept = { text, isKept: Promise.resolve(false) };
    latest = own;
    own.isKept = write(own);
    return own.isKept.then((isKept) => (latest === own ? isKept : (latest?.isKept ?? false)));
  },
  async find(isBack = false) {
    try {
      watchTheEnd();
      remove(isOld);
      const name = sessionStorage.getItem(OWN_NAME);
      const found = maxBy(
        entries().filter(({ owner }) => owner === name),
        ({ time }) => time,
      );
      const wasReloaded = sessionStorage.getItem(LEFT) !== null;
      const isOver = wasReloaded && !isBack && isNewVisit();
      sessionStorage.removeItem(LEFT);
      if (!name || !found || !(await claim(name))) return undefined;
      nameTab(name);
      if (isOver) tabStore.forget();
      const packed = isOver ? null : await secureStore.getItem(found.key);
      return packed ? { text: await unpack(packed), wasReloaded } : undefined;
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
