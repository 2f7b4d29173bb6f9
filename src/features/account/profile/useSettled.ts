import { useEffect, useEffectEvent } from 'react';

/** Tells the page once that a module will no longer move what stands below it. */
export function useSettled(isSettled: boolean, onSettled: (() => void) | undefined): void {
  const tell = useEffectEvent(() => onSettled?.());
  useEffect(() => {
    if (isSettled) tell();
  }, [isSettled]);
}
