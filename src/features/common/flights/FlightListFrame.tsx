import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { findPresentFare } from '@/state/booking/sameFare';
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
  const chosen = useAppSelector(list.direction.chosenOf);
  const calendar = useAppSelector(list.direction.calendarOf);
  const present = chosen && findPresentFare(chosen, calendar);
  // Nobody goes on with a fare that somebody else has taken meanwhile.
  const isGone = present && present.fareOption?.fareValidity.soldOut !== false;
  const flight = isGone ? undefined : chosen?.flight;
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
