import { secureStore } from '../secureStore/secureStore';
import type { LaterScripts } from './types';

/** Between one try and the next. */
const PAUSES_MS = [500, 2000];
const LONGEST_LOOK_MS = 10_000;
/** In the tab stands a mark, and in the browser what it belongs to: names of travellers, which are encrypted. */
const KEPT_KEY = 'restart';

const FIELDS = 'input:not([type=checkbox], [type=radio]), textarea';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** The fares of a busy week are a text of 13 MB, and a browser keeps 5. */
async function pack(text: string): Promise<string> {
  const zipped = new Blob([text]).stream().pipeThrough(new CompressionStream('gzip'));
  const bytes = new Uint8Array(await new Response(zipped).arrayBuffer());
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

function unpack(packed: string): Promise<string> {
  const bytes = Uint8Array.from(atob(packed), (sign) => sign.charCodeAt(0));
  return new Response(new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'))).text();
}

/** A page names the scripts with which the app begins, and each build gives them new names. */
const firstScriptsOf = (page: ParentNode) =>
  Array.from(page.querySelectorAll('script[defer][src^="/_expo/"]'), (script) => script.getAttribute('src'));

const listeners = new Set<() => void>();
let isReplaced = false;

async function fetchPage(): Promise<Document> {
  const answer = await fetch('/', {
    cache: 'no-cache',
    headers: { accept: 'text/html' },
    signal: AbortSignal.timeout(LONGEST_LOOK_MS),
  });
  return new DOMParser().parseFromString(await answer.text(), 'text/html');
}

/** Without a connection, or while the server has only lost a script, the running version may still be the newest. */
async function lookForNewVersion(): Promise<void> {
  const own = firstScriptsOf(document);
  const newest = await fetchPage().then(firstScriptsOf, () => []);
  if (isReplaced || newest.every((script) => own.includes(script))) return;
  isReplaced = true;
  for (const listener of listeners) listener();
}

export const laterScripts: LaterScripts = {
  async load(ask) {
    for (const ms of PAUSES_MS) {
      try {
        return await ask();
      } catch {
        await lookForNewVersion();
        await pause(ms);
      }
    }
    return ask();
  },
  areReplaced: () => isReplaced,
  onReplaced(listener) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  holdEntries: () =>
    Array.from(document.querySelectorAll<HTMLInputElement>(FIELDS)).some(
      (field) => field.value && !field.closest('[data-kept]'),
    ),
  async keep(text) {
    try {
      const packed = await pack(text);
      const mark = crypto.randomUUID();
      window.sessionStorage.setItem(KEPT_KEY, mark);
      await secureStore.setItem(KEPT_KEY, mark + packed);
      return (await secureStore.getItem(KEPT_KEY)) === mark + packed;
    } catch {
      return false;
    }
  },
  restart() {
    // Whoever gets here has agreed, or loses nothing: no page needs to ask once more.
    window.addEventListener('beforeunload', (event) => event.stopImmediatePropagation(), { capture: true });
    window.location.reload();
  },
  async takeKept() {
    try {
      const mark = window.sessionStorage.getItem(KEPT_KEY);
      window.sessionStorage.removeItem(KEPT_KEY);
      const kept = mark && (await secureStore.getItem(KEPT_KEY));
      // Also what a tab has left that was closed meanwhile.
      await secureStore.removeItem(KEPT_KEY);
      return kept?.startsWith(mark ?? '') && mark ? await unpack(kept.slice(mark.length)) : undefined;
    } catch {
      return undefined;
    }
  },
};
