import { isEqual, uniqWith } from 'es-toolkit';
import { useState } from 'react';
import type { Day } from '@/core/dates';
import { useFresh } from '@/core/useFresh';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useAppSelector, useAppStore } from '@/state/hooks';
import type { FlightDirection } from './flightDirection';
import { askForPresentFares, isOld, tellNewPrices } from './presentFares';

/**
 * Loads a day that the search didn't bring, when the traveller looks at it. After a failure the day waits
 * until they ask again or come back to it.
 */
export function useMissingDay({ loadDay }: FlightDirection, day: Day, isMissing: boolean) {
  const { getState, dispatch } = useAppStore();
  const isLoading = useAppSelector((state) => state.main.getMoreFlightsLoading === true);
  const [hasAsked, setAsked] = useState(false);

  // Whoever leaves the page and returns to it comes back to the day, too.
  useWhileSeen(() => () => setAsked(false));
  useWhileSeen(() => {
    // While other days are under way this one waits: it may be among them.
    if (!isMissing || isLoading || hasAsked) return;
    const question = loadDay(getState(), day);
    if (!question) return;
    setAsked(true);
    dispatch(question);
  }, [day, isMissing, isLoading, hasAsked]);

  return { hasFailed: isMissing && hasAsked && !isLoading, retry: () => setAsked(false) };
}

/**
 * Asks for a day again that was read long ago, and for those of all chosen flights: whoever comes back to a list hours later finds
 * what is sold by then. Until it is there, the list stays as it was.
 */
export function usePresentDay(direction: FlightDirection, day: Day) {
  const store = useAppStore();
  const loadedAt = useAppSelector((state) => direction.calendarOf(state)?.loadedAt?.[day]);
  const areFaresOld = useAppSelector((state) => askForPresentFares(state).length > 0);
  useFresh(() => {
    const state = store.getState();
    const question = isOld(direction.calendarOf(state), day) && direction.loadDay(state, day);
    const questions = [...(question ? [question] : []), ...askForPresentFares(state)];
    for (const one of uniqWith(questions, isEqual)) store.dispatch(one);
  });
  // New prices are told together.
  useWhileSeen(() => {
    if (!areFaresOld) tellNewPrices(store, direction);
  }, [loadedAt, areFaresOld]);
}
