import { useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';

interface Props {
  widthDash: number;
  heightDash?: number;
  colorDash?: ColorValue;
  /** Settles how many dashes there are; they spread over the whole width. */
  widthSeparation?: number;
  styleContainer?: StyleProp<ViewStyle>;
}

/** A dashed line across its parent. */
export function LineDash({
  widthDash,
  heightDash,
  colorDash = Colors.gray,
  widthSeparation,
  styleContainer,
}: Props) {
  const [width, setWidth] = useState(0);
  const period = widthDash + (widthSeparation || 5);
  const count = widthDash > 0 && period > 0 ? Math.ceil(width / period) : 0;
  const dash = { width: widthDash, height: heightDash, backgroundColor: colorDash };

  return (
    <View
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={[styles.line, styleContainer]}
      aria-hidden
    >
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the dashes are all alike
        <View key={index} style={dash} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    height: 5,
  },
});
