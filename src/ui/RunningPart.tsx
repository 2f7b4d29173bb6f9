import { useMemo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { RunningPartProps } from './RunningPart.types';

/**
 * Runs again and again. The browser moves it: an animation of React Native updates its component in every
 * frame there, and what loads behind a progress bar would never come to be drawn.
 */
export function RunningPart({ from, to, duration, style }: RunningPartProps) {
  const run = useMemo(() => movement(from, to, duration), [from, to, duration]);
  return <View style={[style, run]} />;
}

function movement(from: number, to: number, duration: number): ViewStyle {
  // React Native's own types know no animations, and the browser takes keyframes from a style sheet only.
  const animation: object = {
    animationKeyframes: {
      from: { transform: `translateX(${from}px)` },
      to: { transform: `translateX(${to}px)` },
    },
    animationDuration: `${duration}ms`,
    animationTimingFunction: 'ease-in-out',
    animationIterationCount: 'infinite',
  };
  return StyleSheet.create({ animation }).animation;
}
