import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Icon } from '@/ui/pictures/Icon';
import { stepText } from './stepText';

/** The icons of the steps. The way back belongs to the flights, so number 1 has none of its own. */
const steps = [
  { number: 0, icon: 'planes_right_black' },
  { number: 2, icon: 'Vector-2' },
  { number: 3, icon: 'shopping-cart' },
  { number: 4, icon: 'dollar' },
];

/** The row of steps, flights, passengers, extras, payment, which tells how far the booking has come. */
export function ProgressSteps({ reached = -1 }: { reached?: number }) {
  const { bgActive, bgInactive, iconActive, iconInactive } = Colors.progressStepColor;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={stepText(
        steps.findLastIndex(({ number }) => number <= reached),
        steps.length,
      )}
      style={styles.row}
    >
      <View style={styles.line} />
      {steps.map(({ number, icon }) => {
        const isActive = number <= reached;
        return (
          <View key={number} style={[styles.step, { backgroundColor: isActive ? bgActive : bgInactive }]}>
            <Icon name={icon} size={13} color={isActive ? iconActive : iconInactive} />
          </View>
        );
      })}
    </View>
  );
}

const SIZE = 26;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignSelf: 'center', width: '72%' },
  line: {
    position: 'absolute',
    left: SIZE / 2,
    right: SIZE / 2,
    top: SIZE / 2 - 1,
    height: 2,
    backgroundColor: Colors.border,
  },
  step: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
