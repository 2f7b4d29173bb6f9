/*
 * Draws a pressable label with an optional picture and keeps the selected state itself. A press
 * flips that state and reports the new value through `onPress`. No prop sets the state, so a
 * parent has to count a fresh chip as selected until the first report.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from './buttons/PressableArea';
import { NetworkImage } from './pictures/NetworkImage';
import { AppText } from './text/AppText';

interface Props<Context> {
  /** The label. */
  children: string;
  /** Address of a picture before the label. */
  image?: string;
  /**
   * `selected` is the state after the press: the first press on a fresh chip reports false, the
   * second true.
   */
  onPress?: (selected: boolean, dataContext: Context) => void;
  /** Handed back with each press. */
  dataContext?: Context;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A small switch that starts selected. */
export function Chip<Context = undefined>({
  children,
  image,
  onPress,
  dataContext,
  style,
  textStyle,
}: Props<Context>) {
  const [selected, setSelected] = useState(true);

  function toggle() {
    setSelected(!selected);
    // `selected` still holds this render's value here, so the new one is worked out again instead
    // of read back. Without a `dataContext`, undefined is handed over.
    onPress?.(!selected, dataContext as Context);
  }

  return (
    <PressableArea
      accessibilityRole="checkbox"
      aria-checked={selected}
      onPress={toggle}
      style={[styles.chip, style]}
    >
      {!!image && (
        <NetworkImage
          source={{ uri: image }}
          resizeMode="contain"
          tintColor={selected ? undefined : '#939598'}
          style={styles.image}
        />
      )}
      <AppText style={textStyle}>{children}</AppText>
    </PressableArea>
  );
}

const imageSide = percentOfWidth(4);

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: '#939598',
    borderRadius: 8,
    backgroundColor: '#aeaeae0a',
  },
  image: { width: imageSide, height: imageSide, margin: percentOfWidth(1) },
});
