import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';

/** `begin()` gives back whether the traveller is still on the page, without having left it in between. */
export function useVisit(): () => () => boolean {
  const visit = useRef(0);
  const leave = useCallback(() => {
    visit.current += 1;
  }, []);
  useFocusEffect(useCallback(() => leave, [leave]));
  return useCallback(() => {
    const begun = visit.current;
    return () => begun === visit.current;
  }, []);
}
