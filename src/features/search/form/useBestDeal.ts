import { useEffect, useEffectEvent } from 'react';
import { getActionsMain } from '@/core/facade';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { setArrival, setDeparture } from '@/state/booking/actions';
import { useAppDispatch } from '@/state/hooks';

/** What a pressed fare card hands to the home page. */
export interface PressedDeal {
  articleLanguageDeparture?: string;
  articleLanguageDestination?: string;
}

/**
 * Takes over the route of the fare that the traveller pressed, if the airline flies it. `makeRoom` calls back once the form
 * has a place for it.
 */
export function useBestDeal(
  deal: PressedDeal | undefined,
  makeRoom: (take: () => void) => void,
  navigation?: AnyNavigation,
): void {
  const dispatch = useAppDispatch();

  const take = useEffectEvent(() => {
    if (!deal) return;
    // Left in the route, the fare would come back after a restart, over whatever was chosen since.
    navigation?.setParams({ payload: undefined });
    const from = getActionsMain()?.getPlaceByCode(deal?.articleLanguageDeparture);
    const to = getActionsMain()?.getPlaceByCode(deal?.articleLanguageDestination);
    if (!from || !to) return;
    makeRoom(() => {
      dispatch(setDeparture({ from }));
      dispatch(setArrival({ to }));
    });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each press hands over a record of its own
  useEffect(() => take(), [deal]);
}
