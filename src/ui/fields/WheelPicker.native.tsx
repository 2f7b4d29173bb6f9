import { clamp } from 'es-toolkit';
import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { AppText } from '../text/AppText';
import { fieldStyles } from './fieldStyles';
import type { Wheel, WheelPickerProps } from './WheelPicker.types';

const ROW = 40;
const ROWS_AROUND = 2;

/** Wheels that stop at the row in their middle. */
export function WheelPicker({ wheels, onTurn, style }: WheelPickerProps) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.middle} />
      {wheels.map((wheel, index) => (
        <TurningWheel key={wheel.label} {...wheel} onTurn={(value) => onTurn(index, value)} />
      ))}
    </View>
  );
}

function TurningWheel({ label, options, selected, onTurn }: Wheel & { onTurn: (value: number) => void }) {
  const list = useRef<FlatList>(null);
  const position = Math.max(
    0,
    options.findIndex(({ value }) => value === selected),
  );

  // Another wheel may have moved this one: February has no 31st.
  useEffect(() => {
    list.current?.scrollToOffset({ offset: position * ROW, animated: false });
  }, [position]);

  function turnTo(row: number) {
    const option = options[clamp(row, 0, options.length - 1)];
    if (option && option.value !== selected) onTurn(option.value);
  }

  /** A wheel let go exactly on a row doesn't roll on, so nothing tells that it has stopped. */
  function letGo(offset: number) {
    const row = offset / ROW;
    if (Math.abs(row - Math.round(row)) < 0.02) turnTo(Math.round(row));
  }

  return (
    <View
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      accessibilityValue={{ text: options[position]?.label }}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        turnTo(position + (nativeEvent.actionName === 'increment' ? 1 : -1))
      }
      style={styles.wheel}
    >
      <FlatList
        ref={list}
        data={options}
        keyExtractor={({ value }) => String(value)}
        getItemLayout={(_, index) => ({ length: ROW, offset: ROW * index, index })}
        initialScrollIndex={position}
        snapToInterval={ROW}
        decelerationRate="fast"
        showsVerticalScrollIndicator={false}
        nestedScrollEnabled
        onScrollEndDrag={({ nativeEvent }) => letGo(nativeEvent.contentOffset.y)}
        onMomentumScrollEnd={({ nativeEvent }) => turnTo(Math.round(nativeEvent.contentOffset.y / ROW))}
        contentContainerStyle={styles.ends}
        renderItem={({ item }) => (
          <AppText style={[styles.option, item.value === selected && fieldStyles.value]}>
            {item.label}
          </AppText>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: ROW * (2 * ROWS_AROUND + 1) },
  middle: {
    position: 'absolute',
    top: ROW * ROWS_AROUND,
    left: 0,
    right: 0,
    height: ROW,
    borderRadius: 8,
    backgroundColor: Colors.ltGray,
  },
  wheel: { flex: 1 },
  ends: { paddingVertical: ROW * ROWS_AROUND },
  option: { height: ROW, lineHeight: ROW, textAlign: 'center' },
});
