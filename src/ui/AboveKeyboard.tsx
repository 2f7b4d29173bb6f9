import type { PropsWithChildren } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet } from 'react-native';

/**
 * Android draws the keyboard over a window that reaches to the edges of the screen, where it once made the
 * window smaller. This gives the children what is left of it.
 */
export function AboveKeyboard({ children }: PropsWithChildren) {
  if (Platform.OS !== 'android') return children;
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.area}>
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
