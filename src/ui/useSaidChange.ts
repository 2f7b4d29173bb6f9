import { useRef } from 'react';
import { useWhileSeen } from '@/core/useWhileSeen';
import { screenReader } from '@/platform/screenReader/screenReader';

/** How long a text has to stay before it is told: by then a sum has been worked out to its end. */
const SETTLED_AFTER_MS = 400;

/**
 * Tells what has changed on the page since it was last read: nothing for an empty text, nor while it is still on its
 * way. `before` is what everybody knows who comes to the page; without it that is the first text.
 */
export function useSaidChange(text: string | undefined, before?: string): void {
  const known = useRef(before);
  useWhileSeen(() => {
    if (text === undefined || text === known.current) return undefined;
    if (known.current === undefined) {
      known.current = text;
      return undefined;
    }
    const timer = setTimeout(() => {
      known.current = text;
      if (text) screenReader.say(text);
    }, SETTLED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text]);
}
