import { useIsFocused } from '@react-navigation/native';
import { type EffectCallback, useEffect, useEffectEvent } from 'react';

/**
 * What a page does by itself: load, store, go on. It acts whenever the page comes into view, and for each new cause
 * while it is there. Below other pages it rests.
 */
export function useWhileSeen(act: EffectCallback, causes: readonly unknown[] = []): void {
  const isSeen = useIsFocused();
  const latest = useEffectEvent(act);
  useEffect(() => (isSeen ? latest() : undefined), [isSeen, ...causes]);
}
