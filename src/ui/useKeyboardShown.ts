/*
 * Subscribes once on mount, and hands what `watch` returns to the effect as its cleanup.
 */
import { useEffect, useState } from 'react';
import { keyboard } from '@/platform/keyboard/keyboard';

/** Whether the on-screen keyboard is up. */
export function useKeyboardShown(): boolean {
  // False until `watch` first reports the keyboard as shown.
  const [isShown, setShown] = useState(false);
  useEffect(
    () =>
      keyboard.watch(
        () => setShown(true),
        () => setShown(false),
      ),
    [],
  );
  return isShown;
}
