import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback } from 'react';
import type { SeatMapGrid } from '@/core/records/services';
import type { Direction } from '@/features/common/services/serviceCard';
import { isFailure } from '@/state/effects';
import { useAppSelector } from '@/state/hooks';
import type { ChosenSeatSegment } from '@/state/service/types';
import { useAsk } from '@/state/useAsk';
import { mapOfFlight } from './seatChoices';
import { useFreshMaps } from './useFreshMaps';

/** The maps of the flights in question, asked for when a card opens unless those that are there will do. */
export function useSeatMaps(requests: () => UnknownAction[], { isHeld = false } = {}) {
  const ask = useAsk();
  async function load(): Promise<boolean> {
    const answers = await ask(...requests());
    return answers.length > 0 && !answers.some(isFailure);
  }
  const seats = useAppSelector(({ service }) => service.seats);
  const isLoading = useAppSelector(({ service }) => service.loadingSeatMap);
  useFreshMaps(async () => isHeld || load());

  const gridOf = useCallback(
    (trip: Direction, flight: ChosenSeatSegment | undefined): SeatMapGrid | undefined =>
      isLoading ? undefined : mapOfFlight(seats[trip], flight),
    [seats, isLoading],
  );

  return {
    isLoading,
    hasFailed: (trip: Direction) => !isLoading && !seats[trip],
    /** The map of a flight; absent while any is on its way: what the store still holds may be of another fare. */
    gridOf,
    retry: () => void load(),
  };
}

export type SeatMaps = ReturnType<typeof useSeatMaps>;
