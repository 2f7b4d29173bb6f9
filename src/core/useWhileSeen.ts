import { useNavigation } from '@react-navigation/native';
import { createContext, type EffectCallback, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { navigationRef } from './navigation/navigation';

/** Counts, from 1, how often something has come into view that lies beside the pages, such as the side menu. */
export const TimesSeen = createContext(1);

/**
 * What a page does by itself: load, store, go on. It acts whenever the page comes into view, and for each new cause
 * while it is there. Below other pages it rests. Neither coming nor going draws the page anew.
 */
export function useWhileSeen(act: EffectCallback, causes: readonly unknown[] = []): void {
  const moments = [useContext(TimesSeen), ...causes];
  const navigation = useNavigation();
  const latest = useEffectEvent(act);
  useEffect(() => {
    let isSeen = false;
    let rest: ReturnType<EffectCallback>;
    const update = () => {
      if (isSeen === navigation.isFocused()) return;
      isSeen = !isSeen;
      if (isSeen) rest = latest();
      else rest?.();
    };
    update();
    // A page's own `focus` and `blur` don't come when it is covered from two sides at once.
    const stop = navigationRef.addListener('state', update);
    return () => {
      stop();
      if (isSeen) rest?.();
    };
  }, [navigation, ...moments]);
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
