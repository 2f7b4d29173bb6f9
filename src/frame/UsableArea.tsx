import { type PropsWithChildren, useState } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/core/theme/colors';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { LowerEdge } from './lowerEdge';

interface Props {
  /** For the start-up picture, which reaches to the edges of the screen. */
  isWhole: boolean;
}

/** Phones draw their navigation bar over the app. The pages, with buttons at their lower edge, end above it. */
export function UsableArea({ isWhole, children }: PropsWithChildren<Props>) {
  const { bottom } = useSafeAreaInsets();
  const [edge, setEdge] = useState<ColorValue>();
  return (
    <View
      style={[
        styles.screen,
        !isWhole && { paddingBottom: bottom },
        edge && bottom > 0 && { backgroundColor: edge },
      ]}
    >
      <LowerEdge value={setEdge}>
        <AboveKeyboard>{children}</AboveKeyboard>
      </LowerEdge>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Colors.whiteColor } });
