import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { Colors } from './core/theme/colors';

interface Props {
  /** For the start-up picture, which reaches to the edges of the screen. */
  isWhole: boolean;
}

/** Phones draw their navigation bar over the app. The pages, with buttons at their lower edge, end above it. */
export function UsableArea({ isWhole, children }: PropsWithChildren<Props>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, !isWhole && { paddingBottom: bottom }]}>
      <AboveKeyboard>{children}</AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.whiteColor } });
