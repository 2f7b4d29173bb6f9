/*
 * Lays a bar with the chosen flight and a button over the bottom of the day list. The choice is
 * read from the store through the direction's chosenOf, so the bar appears as soon as a flight is
 * stored and goes when it is cleared. The list gets the bar's height as footerHeight.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { bottomInset } from '@/app/core/theme/screen';
import { elevationShadowStyle } from '@/app/core/theme/shadows';
import { useAppSelector } from '@/state/hooks';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { DateTabNavigator } from './DateTabNavigator';

/**
 * The footer height is left out of the props because the frame sets it itself: 96 with a chosen
 * flight, 0 without one.
 */
interface Props extends Omit<ComponentProps<typeof DateTabNavigator>, 'footerHeight'> {
  onNext: () => void;
}

/**
 * A fixed number, not measured from the bar. A change to the bar's padding, text or button has to
 * be matched here.
 */
const NEXT_BAR_HEIGHT = 96;

/** The flights of one direction, and the way on once one of them is chosen. */
export function FlightListFrame({ onNext, ...list }: Props) {
  const flight = useAppSelector(list.direction.chosenOf)?.flight;
  return (
    <View style={styles.frame}>
      <DateTabNavigator {...list} footerHeight={flight ? NEXT_BAR_HEIGHT : 0} />
      {flight && (
        <View style={styles.next}>
          {/* The list may show another day by now. */}
          <AppText numberOfLines={1} style={styles.chosen}>
            {`${flight.fromDateTime} | ${flight.fromTimeHours}-${flight.toTimeHours}`}
          </AppText>
          <Button onPress={onNext} styleContainer={styles.button} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  next: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    padding: Dimensions.paddingDefault,
    paddingBottom: Dimensions.paddingDefault + bottomInset,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(8),
  },
  chosen: { paddingBottom: 6, textAlign: 'center', fontFamily: Fonts.KoHo_SemiBold },
  button: { width: '100%' },
});
