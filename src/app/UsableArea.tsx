import type { PropsWithChildren } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { Colors } from './core/theme/colors';

/** Android draws its navigation bar over the app. The pages, with buttons at their lower edge, end above it. */
export function UsableArea({ children }: PropsWithChildren) {
  const { bottom } = useSafeAreaInsets();
  if (Platform.OS !== 'android') return children;
  return (
    <View style={[styles.screen, { paddingBottom: bottom }]}>
      <AboveKeyboard>{children}</AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.whiteColor } });
