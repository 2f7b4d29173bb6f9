import { useMemo, useRef } from 'react';
import { PanResponder } from 'react-native';
import { screen } from '@/core/theme/screen';
import { isSideways } from '@/ui/swipes';

const FAR_ENOUGH = 0.18 * screen.width;

/** Turns to the next or previous day when the traveller swipes over the list. */
export function useDaySwipe(turn: (step: 1 | -1) => void) {
  const latest = useRef(turn);
  latest.current = turn;
  return useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponder: (_, move) => isSideways(move),
        onPanResponderRelease: (_, { dx }) => {
          if (Math.abs(dx) > FAR_ENOUGH) latest.current(dx < 0 ? 1 : -1);
        },
      }).panHandlers,
    [],
  );
}
