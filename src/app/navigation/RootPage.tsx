import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useEscape } from '../hooks/useEscape';

interface Props {
  /** false for a page that wants an answer first. */
  canBeDismissed: boolean;
}

/**
 * A page of the root stack, made fit for a browser's keyboard: the pages below it stay in the document, where
 * the Tab key must not lead.
 */
export function RootPage({ canBeDismissed, children }: PropsWithChildren<Props>) {
  const isFocused = useIsFocused();
  const area = useRef<View>(null);
  useEscape(isFocused && canBeDismissed);

  useEffect(() => {
    if (Platform.OS === 'web') (area.current as unknown as HTMLElement).inert = !isFocused;
  }, [isFocused]);

  return (
    <View ref={area} style={styles.area}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
