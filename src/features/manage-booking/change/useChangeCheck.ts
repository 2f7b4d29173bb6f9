import { useCallback } from 'react';
import { useAppStore } from '@/state/hooks';
import { ensureAllowed, journeyTimeUp } from '../detail/guards';

/**
 * Gives what asks, at each step, whether the flight can still be changed: the clock may run out while the traveller chooses.
 */
export function useChangeCheck(): () => boolean {
  const { getState } = useAppStore();
  return useCallback(() => {
    const { reservation, journeyChooseEdit } = getState().myBooking;
    return Boolean(reservation && ensureAllowed(journeyTimeUp(reservation, journeyChooseEdit)));
  }, [getState]);
}
