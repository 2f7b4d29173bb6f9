import type { BackButton, ShownPage } from './types';

/**
 * A browser doesn't ask before it goes back, it only tells afterwards. So while a press has something to do in the app,
 * the app stands on a second entry of the browser's history. A press leads off it; the app returns to it and does what
 * was asked for. With nothing left to do it waits on the first entry, where a press leaves the app.
 */
const takers: (() => void)[] = [];
let page: ShownPage | undefined;

/** The second entry: what it is known by, and how long the history was with it at the end. */
const second = { key: 0, length: 0 };

/** A step of the app's own is under way. */
let ownStep: ReturnType<typeof setTimeout> | undefined;

/** A step through the pages of a frame that has gone leads nowhere, and nobody tells. */
const STEP_WITHIN_MS = 1000;

/** Nothing on the first entry. */
const keyOfEntry = () => (window.history.state as { key?: number } | null)?.key;

function step(delta: 1 | -1): void {
  ownStep = setTimeout(() => {
    ownStep = undefined;
  }, STEP_WITHIN_MS);
  window.history.go(delta);
}

function standOnSecond(): void {
  second.key = Date.now();
  window.history.pushState({ key: second.key }, '');
  second.length = window.history.length;
}

function settle(): void {
  if (ownStep) return;
  const hasToDo = takers.length > 0 || Boolean(page?.goBack);
  // Where a bank's page has led on in its frame, a press would only lead back there.
  const isOnSecond = keyOfEntry() === second.key && window.history.length === second.length;
  if (hasToDo && !isOnSecond) standOnSecond();
  if (!hasToDo && keyOfEntry()) step(-1);
  else if (page && page.address !== window.location.pathname) {
    window.history.replaceState(window.history.state, '', page.address);
  }
}

function onStep(): void {
  const press = takers.at(-1) ?? page?.goBack;
  if (ownStep) {
    clearTimeout(ownStep);
    ownStep = undefined;
    settle();
  } else if (press && keyOfEntry() !== second.key) {
    step(1);
    press();
  } else if (keyOfEntry()) settle();
  else window.history.back();
}

window.addEventListener('popstate', onStep);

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
