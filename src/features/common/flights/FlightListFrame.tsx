import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { ActionBar } from '@/ui/ActionBar';
import { DateTabNavigator } from './DateTabNavigator';

interface Props extends ComponentProps<typeof DateTabNavigator> {
  onNext: () => void;
  /** Where the choice can be given up here. */
  onPressCancel?: () => void;
}

/** The flights of one direction, and the way on once one of them is chosen. */
export function FlightListFrame({ onNext, onPressCancel, ...list }: Props) {
  const flight = useAppSelector(list.direction.chosenOf)?.flight;
  return (
    <View style={styles.frame}>
      <DateTabNavigator {...list} />
      {flight && (
        // The list may show another day by now.
        <ActionBar
          note={`${flight.fromDateTime} | ${flight.fromTimeHours}-${flight.toTimeHours}`}
          onPress={onNext}
          second={onPressCancel && { title: translate('cancel'), onPress: onPressCancel }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
