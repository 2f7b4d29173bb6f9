/*
 * Scales its children from 0.3 to their full size within 200 ms after mounting.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Platform } from 'react-native';
import { lessMotion } from '@/platform/lessMotion/lessMotion';

/** Lets a mark grow into place when it appears. */
export function ZoomIn({ children }: { children: ReactNode }) {
  // Whoever wishes less motion starts at 1, so the timing below runs from 1 to 1 and nothing
  // moves.
  const scale = useRef(new Animated.Value(lessMotion.isWished() ? 1 : 0.3)).current;

  useEffect(() => {
    Animated.timing(scale, { toValue: 1, duration: 200, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [scale]);

  return <Animated.View style={{ transform: [{ scale }] }}>{children}</Animated.View>;
}
