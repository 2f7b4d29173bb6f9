import { useMemo, useRef } from 'react';
import { PanResponder, Platform, type ViewStyle } from 'react-native';
import { screen } from '@/app/core/theme/screen';

/** Sideways by more than this, and clearly more than up or down. */
const START = 12;
const FAR_ENOUGH = 0.18 * screen.width;

/**
 * For the area that is swiped over and for each scroll area in it: a browser takes a swipe to the right for
 * its back button otherwise, and the booking is gone.
 */
export const keepsSwipes = Platform.select({ web: { touchAction: 'pan-y' } as ViewStyle });

/** Turns to the next or previous day when the traveller swipes over the list. */
export function useDaySwipe(turn: (step: 1 | -1) => void) {
  const latest = useRef(turn);
  latest.current = turn;
  return useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, { dx, dy }) =>
          Math.abs(dx) > START && Math.abs(dx) > 2 * Math.abs(dy),
        onPanResponderRelease: (_, { dx }) => {
          if (Math.abs(dx) > FAR_ENOUGH) latest.current(dx < 0 ? 1 : -1);
        },
      }).panHandlers,
    [],
  );
}
