import { useCallback, useEffect, useRef } from 'react';
import { AccessibilityInfo, Platform, type Text } from 'react-native';
import { leadToTitle } from './focusOrder';

/**
 * A new page or sheet is read from its title on, unless it has put the cursor into a field. `heading` are the
 * title's properties; `comeBack` is for a page that shows again.
 */
export function useTitleFocus() {
  const ref = useRef<Text>(null);
  const lead = useCallback((isNew: boolean) => {
    if (!ref.current) return;
    if (Platform.OS !== 'web') AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
    else {
      const title = ref.current as unknown as HTMLElement;
      // There is nothing to press, so no frame either.
      title.style.outline = 'none';
      leadToTitle(title, isNew);
    }
  }, []);
  useEffect(() => lead(true), [lead]);
  const comeBack = useCallback(() => lead(false), [lead]);
  return { heading: { ref, tabIndex: -1, 'aria-level': 1 }, comeBack };
}
