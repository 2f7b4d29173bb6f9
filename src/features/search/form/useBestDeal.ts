import { useEffect } from 'react';
import { getActionsMain } from '@/app/core/facade';
import { setArrival, setDeparture } from '@/state/booking/actions';
import { useAppDispatch } from '@/state/hooks';

/** What a pressed fare card hands to the home page. */
export interface PressedDeal {
  articleLanguageDeparture?: string;
  articleLanguageDestination?: string;
}

/** Takes over the route of the fare that the traveller pressed, if the airline flies it. */
export function useBestDeal(deal: PressedDeal | undefined): void {
  const dispatch = useAppDispatch();

  // Each press hands over a record of its own, also one for the same fare.
  useEffect(() => {
    const from = getActionsMain()?.getPlaceByCode(deal?.articleLanguageDeparture);
    const to = getActionsMain()?.getPlaceByCode(deal?.articleLanguageDestination);
    if (!from || !to) return;
    dispatch(setDeparture({ from }));
    dispatch(setArrival({ to }));
  }, [deal, dispatch]);
}
