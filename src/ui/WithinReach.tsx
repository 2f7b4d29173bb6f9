import { type PropsWithChildren, useLayoutEffect, useRef } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { PAGE_MARK, settleFocus } from './focusOrder';

interface Props {
  /** false for a page that another one covers: it stays in the document, where a browser's Tab key must not lead. */
  isOnTop: boolean;
}

/** A page that can be reached only while it shows. */
export function WithinReach({ isOnTop, children }: PropsWithChildren<Props>) {
  const area = useRef<View>(null);
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') return;
    const page = area.current as unknown as HTMLElement;
    page.setAttribute(PAGE_MARK, '');
    page.inert = !isOnTop;
    settleFocus();
  }, [isOnTop]);
  return (
    <View ref={area} style={styles.area}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
