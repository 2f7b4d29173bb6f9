import { useEffect, useState } from 'react';
import { useAppSelector } from '../hooks';
import { selectIsSignedIn } from './selectors';

/** How many sessions have ended while the component was there. As the key of a form it empties it each time. */
export function useEndedSessions(): number {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const [ended, setEnded] = useState(0);
  useEffect(() => (isSignedIn ? () => setEnded((count) => count + 1) : undefined), [isSignedIn]);
  return ended;
}
