import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback, useEffect } from 'react';
import type { Trip } from '@/features/common/services/serviceCard';
import { useAppSelector } from '@/state/hooks';
import type { SeatMapGrid } from '@/state/service/types';
import { useAsk } from '@/state/useAsk';

/** The maps of the flights in question, asked for when a card opens unless those that are there will do. */
export function useSeatMaps(requests: () => UnknownAction[], { isHeld = false } = {}) {
  const ask = useAsk();
  const request = () => void ask(...requests());
  const seats = useAppSelector(({ service }) => service.seats);
  const isLoading = useAppSelector(({ service }) => service.loadingSeatMap);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the card opens
  useEffect(() => {
    if (!isHeld) request();
  }, []);

  const gridOf = useCallback(
    (trip: Trip, flightCode: string | undefined): SeatMapGrid | undefined =>
      isLoading || !flightCode ? undefined : seats[trip]?.[flightCode]?.[0],
    [seats, isLoading],
  );

  return {
    isLoading,
    hasFailed: (trip: Trip) => !isLoading && !seats[trip],
    /** Absent while any map is on its way: what the store still holds may be of another fare. */
    gridOf,
    retry: request,
  };
}

export type SeatMaps = ReturnType<typeof useSeatMaps>;
