import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { bottomInset } from '@/app/core/theme/screen';
import { elevationShadowStyle } from '@/app/core/theme/shadows';
import { useAppSelector } from '@/state/hooks';
import { Button } from '@/ui/Button';
import { DateTabNavigator } from './DateTabNavigator';

interface Props extends Omit<ComponentProps<typeof DateTabNavigator>, 'footerHeight'> {
  onNext: () => void;
}

const NEXT_BAR_HEIGHT = 72;

/** The flights of one direction, and the way on once one of them is chosen. */
export function FlightListFrame({ onNext, ...list }: Props) {
  const hasChosen = useAppSelector((state) => Boolean(list.direction.chosenOf(state)));
  return (
    <View style={styles.frame}>
      <DateTabNavigator {...list} footerHeight={hasChosen ? NEXT_BAR_HEIGHT : 0} />
      {hasChosen && (
        <View style={styles.next}>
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
  button: { width: '100%' },
});
