import type { BackButton, ShownPage } from './types';

/**
 * A browser doesn't ask before it goes back, it only tells afterwards. So while a press has something to do in the app,
 * the app stands on a second entry of the browser's history. A press leads to the first entry; the app returns to the
 * second and does what was asked for. With nothing left to do it waits on the first, where a press leaves the app.
 */
const takers: (() => void)[] = [];
let page: ShownPage | undefined;

/** A step of the app's own is under way. */
let ownStep: ReturnType<typeof setTimeout> | undefined;

/** Pages that were open in a frame can swallow a step, and nobody tells. */
const STEP_WITHIN_MS = 1000;

const isOnSecond = () => Boolean((window.history.state as { isSecond?: boolean } | null)?.isSecond);

function step(delta: 1 | -1): void {
  ownStep = setTimeout(() => {
    ownStep = undefined;
  }, STEP_WITHIN_MS);
  window.history.go(delta);
}

function settle(): void {
  if (ownStep) return;
  const hasToDo = takers.length > 0 || Boolean(page?.goBack);
  if (hasToDo && !isOnSecond()) window.history.pushState({ isSecond: true }, '');
  else if (!hasToDo && isOnSecond()) step(-1);
  else if (page && page.address !== window.location.pathname) {
    window.history.replaceState(window.history.state, '', page.address);
  }
}

function onStep(): void {
  if (ownStep) {
    clearTimeout(ownStep);
    ownStep = undefined;
    settle();
    return;
  }
  const press = takers.at(-1) ?? page?.goBack;
  if (isOnSecond()) settle();
  else if (press) {
    step(1);
    press();
  } else window.history.back();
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
