import type { ReactNode } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { LOWEST, screen } from '@/core/theme/screen';

/** In a browser window that is wider than a phone the app stands in a column in the middle; a low one scrolls it. */
export function PhoneColumn({ children }: { children: ReactNode }) {
  if (Platform.OS !== 'web') return children;
  return (
    <View style={styles.window}>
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
