/*
 * Slides a view from `from` to `to` over and over by mapping a looping value between 0 and 1 to
 * `translateX`.
 */
import { useEffect, useRef } from 'react';
import { Animated, Easing } from 'react-native';
import type { RunningPartProps } from './RunningPart.types';

export function RunningPart({ from, to, duration, style }: RunningPartProps) {
  const progress = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    // Not counted as an interaction, since an endless one would hold back work waiting in
    // `InteractionManager`.
    const run = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: true,
        isInteraction: false,
      }),
    );
    run.start();
    return () => run.stop();
  }, [progress, duration]);

  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  return <Animated.View style={[style, { transform: [{ translateX }] }]} />;
}
