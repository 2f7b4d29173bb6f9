import { useCallback, useEffect, useRef } from 'react';
import { AccessibilityInfo, Platform, type Text } from 'react-native';

const isTypedIn = (element: Element | null) => element?.matches('input, textarea') ?? false;

/**
 * A new page or sheet is read from its title on, unless it has put the cursor into a field. `heading` are the
 * title's properties.
 */
export function useTitleFocus() {
  const ref = useRef<Text>(null);
  const takeFocus = useCallback(() => {
    if (!ref.current) return;
    if (Platform.OS !== 'web') AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
    else if (!isTypedIn(document.activeElement)) {
      const title = ref.current as unknown as HTMLElement;
      // There is nothing to press, so no frame either.
      title.style.outline = 'none';
      title.focus({ preventScroll: true });
    }
  }, []);
  useEffect(takeFocus, [takeFocus]);
  return { heading: { ref, tabIndex: -1 }, takeFocus };
}
