import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

/** A page that others cover stays in a browser's document. The Tab key must not lead into it. */
export function ReachableWhenFocused({ children }: PropsWithChildren) {
  const isFocused = useIsFocused();
  const area = useRef<View>(null);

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
