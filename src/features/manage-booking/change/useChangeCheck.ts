import { useCallback } from 'react';
import { useAppStore } from '@/state/hooks';
import { journeyTimeUp, passes } from '../detail/guards';

/** The clock may run out while the traveller chooses: each step asks again whether the flight can still be changed. */
export function useChangeCheck(): () => boolean {
  const { getState } = useAppStore();
  return useCallback(() => {
    const { reservation, journeyChooseEdit } = getState().myBooking;
    return Boolean(reservation && passes(journeyTimeUp(reservation, journeyChooseEdit)));
  }, [getState]);
}
