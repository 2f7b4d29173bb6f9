import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { RunningPart } from './RunningPart';

const LENGTH = percentOfWidth(33);
const MOVING_PART = LENGTH * 0.4;

/** A bar that runs for as long as it is shown: nobody knows how long the answer takes. */
export function ProgressBar() {
  const { backgroundColor, progressColor } = Colors.appProgressIndicator;
  return (
    <View style={[styles.track, { backgroundColor }]}>
      <RunningPart
        from={-MOVING_PART}
        to={LENGTH}
        duration={1200}
        style={[styles.movingPart, { backgroundColor: progressColor }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width: LENGTH, height: percentOfHeight(1), borderRadius: 10, overflow: 'hidden' },
  movingPart: { width: MOVING_PART, height: '100%', borderRadius: 10 },
});
