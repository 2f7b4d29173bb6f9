import { useEffect, useEffectEvent, useRef } from 'react';
import { NavigationService } from '@/core/navigation/navigation';
import type { AirportRecord } from '@/core/records/reference';
import { useWhileSeen } from '@/core/useWhileSeen';
import { setTrip } from '@/state/booking/actions';
import { useAppDispatch, useAppStore } from '@/state/hooks';

interface Route {
  from: AirportRecord | null;
  to: AirportRecord | null;
}

const isSame = (one: Route, other: Route) =>
  one.from?.airportID === other.from?.airportID && one.to?.airportID === other.to?.airportID;

/**
 * A search from the page of a place replaces the route that was filled in at home. The traveller finds that one there again, unless
 * they book, or have chosen another since. Returns what to call with the route of a search.
 */
export function useLentRoute(): (route: Route) => void {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const lent = useRef<{ filledIn: Route; searched: Route }>(undefined);

  const giveBack = useEffectEvent(() => {
    if (!lent.current || NavigationService.isOpen('Booking')) return;
    const { filledIn, searched } = lent.current;
    if (isSame(getState().booking, searched)) dispatch(setTrip(filledIn));
    lent.current = undefined;
  });
  useWhileSeen(() => giveBack());
  useEffect(() => () => giveBack(), []);

  return (searched) => {
    const { from, to } = getState().booking;
    lent.current = { filledIn: lent.current?.filledIn ?? { from, to }, searched };
  };
}
