import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { screenReader } from '@/platform/screenReader/screenReader';

/** Until a sum has been worked out to its end. */
const SETTLED_AFTER_MS = 400;

/**
 * Tells what has changed on the page since it was last read: nothing for an empty text, nor while it is still on its
 * way.
 */
export function useSaidChange(text: string | undefined): void {
  const isFocused = useIsFocused();
  const known = useRef(text);
  useEffect(() => {
    if (!isFocused || text === undefined || text === known.current) return undefined;
    const isFirst = known.current === undefined;
    const timer = setTimeout(() => {
      known.current = text;
      if (text && !isFirst) screenReader.say(text);
    }, SETTLED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text, isFocused]);
}
