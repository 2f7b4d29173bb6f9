import { useEffect, useState } from 'react';
import { useAppSelector } from '../hooks';
import { selectOwner } from './selectors';

/** How many sessions have ended while the component was there. As the key of a form it empties it each time. */
export function useEndedSessions(): number {
  const owner = useAppSelector(selectOwner);
  const [ended, setEnded] = useState(0);
  useEffect(() => (owner ? () => setEnded((count) => count + 1) : undefined), [owner]);
  return ended;
}
