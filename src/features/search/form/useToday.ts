import { useState } from 'react';
import { toDay } from '@/app/core/dates';
import { useWhileSeen } from '@/app/core/useWhileSeen';

const LOOK_AGAIN_MS = 60_000;

/** The present day, "YYYY-MM-DD", also where the app stays open over midnight. */
export function useToday(): string {
  const [today, setToday] = useState(() => toDay(Date.now()));
  useWhileSeen(() => {
    const look = () => setToday(toDay(Date.now()));
    look();
    // A timer for midnight itself would come late on a device that has slept.
    const timer = setInterval(look, LOOK_AGAIN_MS);
    return () => clearInterval(timer);
  });
  return today;
}
