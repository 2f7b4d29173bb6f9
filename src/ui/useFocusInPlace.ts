import { useEffect, useRef } from 'react';
import { Platform, type View } from 'react-native';
import { leadInto } from './focusOrder';

/** For a part of a page that changes with what was pressed in it: a browser's focus stays there. */
export function useFocusInPlace(shown: unknown) {
  const area = useRef<View>(null);
  const last = useRef(shown);
  useEffect(() => {
    if (Platform.OS !== 'web' || last.current === shown) return;
    last.current = shown;
    if (area.current) leadInto(area.current as unknown as HTMLElement);
  }, [shown]);
  return area;
}
