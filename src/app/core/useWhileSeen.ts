import { useIsFocused } from '@react-navigation/native';
import { createContext, type EffectCallback, useContext, useEffect, useEffectEvent, useRef } from 'react';

/** Counts, from 1, how often something has come into view that lies beside the pages, such as the side menu. */
export const Looks = createContext(1);

/**
 * What a page does by itself: load, store, go on. It acts whenever the page comes into view, and for each new cause
 * while it is there. Below other pages it rests.
 */
export function useWhileSeen(act: EffectCallback, causes: readonly unknown[] = []): void {
  const looks = useContext(Looks);
  const look = useIsFocused() && looks;
  const latest = useEffectEvent(act);
  useEffect(() => (look ? latest() : undefined), [look, ...causes]);
}

/**
 * What a page needs once for each cause, and not again at every look. Nothing has come of it when `act` ends with
 * `false`: then it acts anew when the page is next seen.
 */
export function useOnceSeen(act: () => unknown, causes: readonly unknown[] = []): void {
  const done = useRef<readonly unknown[]>(undefined);
  useWhileSeen(() => {
    if (done.current?.every((cause, position) => cause === causes[position])) return;
    done.current = causes;
    void Promise.resolve(act()).then((outcome) => {
      if (outcome === false && done.current === causes) done.current = undefined;
    });
  }, causes);
}
