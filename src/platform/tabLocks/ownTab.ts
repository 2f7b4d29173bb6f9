import { randomUuid } from '../random/random';

// A tab has a name of its own: under it stands what it has laid by, and windows that it has opened find back to it. The
// browser keeps the name while the page loads anew or was thrown away, but also copies it, into each window that the tab
// opens and into a duplicate of it. Whoever holds the name's lock is the tab, and a copy takes a name of its own.

const NAME = 'tab';
/** The page was left, and didn't just vanish. */
const LEFT = 'tabLeft';

interface OwnTab {
  name: string;
  /** The tab from which this one was opened or duplicated, and which is still there. */
  copiedFrom?: string;
  /** The page before was left, by loading it anew for one. */
  wasLeft: boolean;
}

/** The page before may take a moment to end. Nobody waits as long but for one that was there. */
const PATIENCE_MS = 500;
const PATIENCE_AFTER_PAGE_MS = 3000;

let letGo: (() => void) | undefined;

/** Says whether the name is free. A browser without locks can't tell a copy. */
function claim(name: string, patienceMs: number): Promise<boolean> {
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
      .request(`${NAME}.${name}`, { signal: AbortSignal.timeout(patienceMs) }, hold)
      .catch(() => resolve(false));
  });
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
    void claim(name, PATIENCE_AFTER_PAGE_MS);
  });
}

async function find(): Promise<OwnTab> {
  const known = sessionStorage.getItem(NAME);
  const wasLeft = sessionStorage.getItem(LEFT) !== null;
  sessionStorage.removeItem(LEFT);
  const isOwn = known !== null && (await claim(known, wasLeft ? PATIENCE_AFTER_PAGE_MS : PATIENCE_MS));
  const name = isOwn ? known : randomUuid();
  if (!isOwn) {
    sessionStorage.setItem(NAME, name);
    await claim(name, PATIENCE_AFTER_PAGE_MS);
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
