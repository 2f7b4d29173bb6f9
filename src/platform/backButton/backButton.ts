import type { BackButton, ShownPage } from './types';

/**
 * A browser doesn't ask before it goes back, it only tells afterwards. So while a press has something to do in the app,
 * the app stands on an entry of the browser's history above the one it began with. A press leads off it; the app returns
 * to it and does what was asked for. With nothing left to do it waits on the first entry, where a press leaves the app.
 */
const takers: (() => void)[] = [];
let page: ShownPage | undefined;

interface Entry {
  key: number;
  /** How many entries it lies above the first one. */
  height: number;
}

/**
 * The heights of the entry where the app stands (`TOP`) and of the one below. Only a press leads to the lower one, since the app's
 * own steps end at the top or at the foot. So each step tells by its end whose it was, however late a busy browser takes it.
 */
const TOP = 2;
const PRESSED = 1;

/** The entries above the first: what they are known by, and how long the history was with them at its end. */
const stairs = { key: Date.now(), length: 0 };

/** A step of the app's own is under way, and the next one has to wait: it would begin elsewhere. */
let ownStep: ReturnType<typeof setTimeout> | undefined;

/** A step through the pages of a frame that has gone leads nowhere, and nobody tells. */
const STEP_WITHIN_MS = 1000;

/** The entry at which the browser stands; nothing on the first one. */
const entry = () => window.history.state as Entry | null;

/** What lies directly below these stairs, the first entry or older ones, counts as their foot. */
const heightOnStairs = () => (entry()?.key === stairs.key ? (entry()?.height ?? 0) : 0);

function go(delta: number): void {
  ownStep = setTimeout(() => {
    ownStep = undefined;
  }, STEP_WITHIN_MS);
  window.history.go(delta);
}

function climb(): void {
  stairs.key += 1;
  for (let height = 1; height <= TOP; height += 1) {
    window.history.pushState({ key: stairs.key, height } satisfies Entry, '');
  }
  stairs.length = window.history.length;
}

function settle(): void {
  if (ownStep) return;
  const hasToDo = takers.length > 0 || Boolean(page?.goBack);
  // Where a bank's page has led on in its frame, a press would only lead back there.
  const isOnTop = heightOnStairs() === TOP && window.history.length === stairs.length;
  if (hasToDo && !isOnTop) climb();
  const { height = 0 } = entry() ?? {};
  if (!hasToDo && height) go(-height);
  else if (page) {
    const { pathname, search } = window.location;
    if (![pathname, pathname + search].includes(page.address)) {
      window.history.replaceState(window.history.state, '', page.address);
    }
  }
}

/** Writes the page's name once more: it was the entry below that got it, and a tab has the name of its entry, as bookmarks have. */
function nameEntry(): void {
  const { title } = document;
  document.title = '';
  document.title = title;
}

function onStep(): void {
  clearTimeout(ownStep);
  ownStep = undefined;
  const press = takers.at(-1) ?? page?.goBack;
  const { key = 0, height } = entry() ?? {};
  if (press && height === PRESSED) {
    // Safari passes over entries that were added without a press, as after a reload. It ends on the stairs from before, which do as well.
    if (key !== stairs.key) Object.assign(stairs, { key, length: window.history.length });
    go(TOP - PRESSED);
    press();
  } else {
    settle();
    nameEntry();
  }
}

// Tests in Node have no browser to listen to.
globalThis.addEventListener?.('popstate', onStep);

export const backButton: BackButton = {
  take(onPress) {
    const taker = () => onPress();
    takers.push(taker);
    settle();
    return () => {
      takers.splice(takers.indexOf(taker), 1);
      settle();
    };
  },
  follow(shown) {
    page = shown;
    settle();
  },
};
