import { type ReactNode, useEffect, useRef } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { LOWEST, screen } from '@/core/theme/screen';

/** The nearest element around another that can be scrolled. */
function scrollerAround(element: Element | null): Element | null {
  const scrolls =
    element &&
    element.scrollHeight > element.clientHeight + 1 &&
    /auto|scroll/.test(getComputedStyle(element).overflowY);
  return !element || scrolls ? element : scrollerAround(element.parentElement);
}

/** In a wide window most of it lies beside the app: the wheel turns the page from there, too. */
function useWheelBeside() {
  const beside = useRef<View>(null);
  useEffect(() => {
    const area = beside.current as unknown as HTMLElement | null;
    if (Platform.OS !== 'web' || !area) return undefined;
    const turn = ({ target, deltaY, ctrlKey }: WheelEvent) => {
      if (target !== area || ctrlKey) return;
      // A low window scrolls by itself as far as it can.
      const room = deltaY > 0 ? area.scrollHeight - area.clientHeight - area.scrollTop : area.scrollTop;
      if (room > 1) return;
      const middle = document.elementFromPoint(window.innerWidth / 2, window.innerHeight / 2);
      scrollerAround(middle)?.scrollBy(0, deltaY);
    };
    area.addEventListener('wheel', turn, { passive: true });
    return () => area.removeEventListener('wheel', turn);
  }, []);
  return beside;
}

/** In a browser window that is wider than a phone the app stands in a column in the middle; a low one scrolls it. */
export function PhoneColumn({ children }: { children: ReactNode }) {
  const beside = useWheelBeside();
  if (Platform.OS !== 'web') return children;
  return (
    <View ref={beside} style={styles.window}>
      <View style={styles.column}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', overflow: 'auto' as 'scroll', backgroundColor: '#D5E1E2' },
  column: {
    flex: 1,
    minHeight: LOWEST,
    width: '100%',
    maxWidth: screen.width,
    overflow: 'hidden',
    boxShadow: '0 0 32px rgba(5, 45, 51, 0.28)',
  },
});
