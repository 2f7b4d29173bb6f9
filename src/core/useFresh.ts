import { AppState } from 'react-native';
import { useWhileSeen } from './useWhileSeen';

/** An account's data hardly ever changes elsewhere, and some look at their phone a hundred times a day. */
export const ACCOUNT_HOLDS_MS = 5 * 60_000;

/** Acts whenever somebody comes back to the app, but after a pause. Returns the function that ends it. */
export function onReturn(act: () => void, pauseMs = 0): () => void {
  let last = Date.now();
  const returning = AppState.addEventListener('change', (state) => {
    if (state !== 'active' || Date.now() - last < pauseMs) return;
    last = Date.now();
    act();
  });
  return () => returning.remove();
}

/**
 * Asks for what may have changed elsewhere whenever the page comes into view, or the whole app, which stays open for weeks, and
 * for each new cause.
 */
export const useFresh = (ask: () => void, causes: readonly unknown[] = [], pauseMs = 0): void =>
  useWhileSeen(() => {
    ask();
    return onReturn(ask, pauseMs);
  }, causes);
