import { preload } from 'react-dom';
import { appWindow } from '../window/window';
import type { LaterScripts } from './types';

/** The pauses between one try to load a script and the next. */
const PAUSES_MS = [500, 2000];
const LONGEST_LOOK_MS = 10_000;

const FIELDS = 'input:not([type=checkbox], [type=radio]), textarea';

declare global {
  /** Expo's loader: fetches each script only once. Every `import()` goes through it. */
  var __loadBundleAsync: (script: string) => Promise<void>;
}

/** The script that several later ones share. The page names it without loading it. */
const shared = globalThis.document?.querySelector('script[type="text/later"]')?.getAttribute('src');

if (shared) {
  const fetchScript = globalThis.__loadBundleAsync;
  globalThis.__loadBundleAsync = async (script) => {
    // Both scripts load at the same time, but the shared one has to run first: without it the other would be broken for good.
    preload(script, { as: 'script' });
    await fetchScript(shared);
    await fetchScript(script);
  };
}

/** Asks for a module once more when the shared script is there: a module that stands in that one has no script of its own. */
async function withShared<Module>(ask: () => Promise<Module>): Promise<Module> {
  try {
    return await ask();
  } catch (error) {
    if (!shared) throw error;
    await globalThis.__loadBundleAsync(shared);
    return ask();
  }
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** The scripts with which a page begins the app. Each build gives them new names. */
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
        return await withShared(ask);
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
  restart() {
    appWindow.endUnasked(() => window.location.reload());
  },
};
