import { delay } from 'es-toolkit';
import { randomUuid } from '../random/random';

// A tab has a name of its own: under it stands what it has kept, and windows that it has opened find back to it. The
// browser keeps the name while the page loads anew or was thrown away, but also copies it, into each window that the tab
// opens and into a duplicate of it. Whoever holds the name's lock is the tab, and a copy takes a name of its own.

const NAME = 'tab';
/** Marks a page that was left, and didn't just vanish. */
const LEFT = 'tabLeft';

interface OwnTab {
  name: string;
  /** The tab from which this one was opened or duplicated, and which is still there. */
  copiedFrom?: string;
  /** The page before was left, by loading it anew for one. */
  wasLeft: boolean;
}

/** How often a name is tried: the page before may take a moment to end. Where none was there, fewer tries are enough. */
const TRIES = 5;
const TRIES_AFTER_PAGE = 30;
const PAUSE_MS = 100;

let letGo: (() => void) | undefined;

/** Takes a name's lock, and answers whether it was free. A time limit would say no while a slow phone is busy with its start. */
const hold = (name: string) =>
  new Promise<boolean>((resolve) => {
    const until = (lock: Lock | null) => {
      resolve(lock !== null);
      return (
        lock &&
        new Promise<void>((end) => {
          letGo = end;
        })
      );
    };
    navigator.locks.request(`${NAME}.${name}`, { ifAvailable: true }, until).catch(() => resolve(false));
  });

/** Says whether the name is free. A browser without locks can't tell a copy. */
async function claim(name: string, tries: number): Promise<boolean> {
  if (!navigator.locks || (await hold(name))) return true;
  if (tries <= 1) return false;
  await delay(PAUSE_MS);
  return claim(name, tries - 1);
}

function watchTheEnd(name: string): void {
  window.addEventListener('pagehide', () => {
    sessionStorage.setItem(LEFT, '');
    // A page that holds on to something can't come back at once by "Back".
    letGo?.();
  });
  window.addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return;
    sessionStorage.removeItem(LEFT);
    void claim(name, TRIES_AFTER_PAGE);
  });
}

async function find(): Promise<OwnTab> {
  const known = sessionStorage.getItem(NAME);
  const wasLeft = sessionStorage.getItem(LEFT) !== null;
  sessionStorage.removeItem(LEFT);
  const isOwn = known !== null && (await claim(known, wasLeft ? TRIES_AFTER_PAGE : TRIES));
  const name = isOwn ? known : randomUuid();
  if (!isOwn) {
    sessionStorage.setItem(NAME, name);
    await claim(name, TRIES_AFTER_PAGE);
  }
  watchTheEnd(name);
  return { name, copiedFrom: isOwn ? undefined : (known ?? undefined), wasLeft };
}

let own: Promise<OwnTab> | undefined;

/** What is known of this tab since its page began. One that may keep nothing has a name for as long as the page lasts. */
export function ownTab(): Promise<OwnTab> {
  own ??= find().catch(() => ({ name: randomUuid(), wasLeft: false }));
  return own;
}
