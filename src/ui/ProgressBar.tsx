import { useEffect, useRef } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { percentOfHeight, percentOfWidth } from '@/app/core/theme/screen';

const LENGTH = percentOfWidth(33);
const MOVING_PART = LENGTH * 0.4;

/** A bar that runs for as long as it is shown: nobody knows how long the answer takes. */
export function ProgressBar() {
  const progress = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const run = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: 1200,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: Platform.OS !== 'web',
        isInteraction: false,
      }),
    );
    run.start();
    return () => run.stop();
  }, [progress]);

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-MOVING_PART, LENGTH] });
  const { backgroundColor, progressColor } = Colors.appProgressIndicator;

  return (
    <View style={[styles.track, { backgroundColor }]}>
      <Animated.View
        style={[styles.movingPart, { backgroundColor: progressColor, transform: [{ translateX }] }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  track: { width: LENGTH, height: percentOfHeight(1), borderRadius: 10, overflow: 'hidden' },
  movingPart: { width: MOVING_PART, height: '100%', borderRadius: 10 },
});
