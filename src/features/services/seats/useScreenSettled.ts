import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

const OPENING_MS = 500;

/** False while the screen is still sliding in: drawing hundreds of seats would make it stutter. */
export function useScreenSettled(): boolean {
  const [isSettled, setSettled] = useState(false);
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => setSettled(true), OPENING_MS);
      return () => clearTimeout(timer);
    }, []),
  );
  return isSettled;
}
