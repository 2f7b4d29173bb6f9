import { useState } from 'react';
import { useOnceSeen } from '@/core/useWhileSeen';
import { useNow } from '@/frame/hooks/useTimely';
import { answerTo } from '@/state/effects';
import { refresh_flight_status } from '@/state/flightStatus/actions';
import type { FlightStatusItem } from '@/state/flightStatus/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';

const MINUTE = 60_000;

/**
 * Reads the flights that were searched for again each minute while the page is seen. Gives the time to show a flight at: the
 * present minute, but none at which it has landed before the airline was asked whether it is late.
 */
export function useFlightTime() {
  const dispatch = useAppDispatch();
  const lastReadAt = useAppSelector(({ flightStatus }) => flightStatus.flightStatus[0]?.readAt ?? 0);
  const now = useNow();
  const [askedAt, setAskedAt] = useState(0);
  useOnceSeen(async () => {
    if (lastReadAt >= now) return;
    await answerTo(dispatch(refresh_flight_status()));
    setAskedAt(now);
  }, [now]);
  return ({ inTime, readAt }: FlightStatusItem): number => {
    const landing = Date.parse(inTime);
    return readAt >= landing || askedAt >= landing ? now : Math.min(now, landing - MINUTE);
  };
}
