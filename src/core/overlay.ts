import type { Dispatch, UnknownAction } from '@reduxjs/toolkit';
import { backButton } from '@/platform/backButton/backButton';
import { navigationRef } from './navigation/navigation';
import { setLoading } from './rootActions';

/** How many pieces of work are awaited under the loading overlay; `isHeld` says that somebody has asked for it by `loading`. */
let unfinished = 0;
let isHeld = false;
/** How many open layers say themselves what is awaited: the overlay would make their words hard to read. */
let speaking = 0;
/** What the work under way says of itself. */
const words: string[] = [];

/** Absent until the root component has mounted. */
let send: Dispatch<UnknownAction> | undefined;

/** The store lies above this module, so its `dispatch` is handed in. */
export function drawOverlayWith(dispatch: Dispatch<UnknownAction>): void {
  send = dispatch;
}

const drawOverlay = () =>
  send?.(setLoading({ status: isHeld || (unfinished > 0 && !speaking), text: words.at(-1) }));

/** Shows or hides the overlay until the next call. */
export function holdOverlay(status: boolean): void {
  isHeld = status;
  drawOverlay();
}

/** Lays the loading overlay over the page until the work is done; with several at once, until the last one is. */
export async function covered<Result>(work: () => Promise<Result>): Promise<Result> {
  unfinished += 1;
  drawOverlay();
  try {
    return await work();
  } finally {
    unfinished -= 1;
    drawOverlay();
  }
}

/** `covered` for work that takes so long that travellers want to know what is awaited: `text` says it. */
export const coveredSaying = <Result>(text: string, work: () => Promise<Result>): Promise<Result> => {
  words.push(text);
  return covered(() => work().finally(() => words.splice(words.indexOf(text), 1)));
};

type OnceEnded = (end: () => void) => void;

/**
 * `covered` until the traveller leaves the page, as `onceLeft` tells: then nothing comes back, and no overlay lies over the next
 * page. Where no page lies below, a step back would leave the app; there it only ends the work, and the page is as it was.
 */
export function coveredUntilLeft<Result>(
  onceLeft: OnceEnded,
  work: (onceEnded: OnceEnded) => Promise<Result>,
): Promise<Result | undefined> {
  const ends: (() => void)[] = [];
  let isUnderWay = true;
  const onceEnded: OnceEnded = (end) => {
    ends.push(end);
    onceLeft(() => {
      if (isUnderWay) end();
    });
  };
  const endAll = () => {
    for (const end of ends) end();
  };
  const isLowest = navigationRef.isReady() && !navigationRef.canGoBack();
  const release = isLowest ? backButton.take(endAll) : undefined;
  return covered(
    () =>
      new Promise<Result | undefined>((resolve, reject) => {
        onceEnded(() => resolve(undefined));
        work(onceEnded).then(resolve, reject);
      }),
  ).finally(() => {
    isUnderWay = false;
    release?.();
  });
}

/** Hides the overlay while a layer takes its place. Gives back the function that ends this. */
export function coverInstead(): () => void {
  speaking += 1;
  drawOverlay();
  return () => {
    speaking -= 1;
    drawOverlay();
  };
}
