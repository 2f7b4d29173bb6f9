import { useState } from 'react';
import { useAppSelector } from '../hooks';

/**
 * How many sessions have ended for good while the component was there. As the key of a form it empties it each time.
 */
export function useEndedSessions(): number {
  const ended = useAppSelector(({ auth }) => auth.endedSessions);
  const [before] = useState(ended);
  return ended - before;
}
