import { useEffect, useEffectEvent } from 'react';

/** Tells the page once that nothing more will move what stands below. */
export function useSettled(isSettled: boolean, onSettled: (() => void) | undefined): void {
  const tell = useEffectEvent(() => onSettled?.());
  useEffect(() => {
    if (isSettled) tell();
  }, [isSettled]);
}
