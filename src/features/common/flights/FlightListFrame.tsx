import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { ActionBar } from '@/ui/ActionBar';
import { withArrivalDay } from './arrivalDay';
import { DateTabNavigator } from './DateTabNavigator';

interface Props extends ComponentProps<typeof DateTabNavigator> {
  onNext: () => void;
  /** Keeps a booked flight as it is, where it may stay. */
  onPressCancel?: () => void;
}

/** The flights of one direction, and the way on once one of them is chosen. */
export function FlightListFrame({ onNext, onPressCancel, ...list }: Props) {
  const flight = useAppSelector(list.direction.chosenOf)?.flight;
  return (
    <View style={styles.frame}>
      <DateTabNavigator {...list} />
      {flight && (
        // This line names the chosen flight, for the list may show another day by now.
        <ActionBar
          note={`${flight.fromDateTime} | ${flight.fromTimeHours}-${withArrivalDay(flight).toTimeHours}`}
          onPress={onNext}
          second={onPressCancel && { title: translate('keep_my_flight'), onPress: onPressCancel }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
