import { getParam } from '@/app/core/facade';
import { resetMultiCityBooking, setMultiCityBookingCityPairs } from '@/state/booking/actions';
import type { MultiCityBookingCityPair } from '@/state/booking/types';
import { useAppDispatch, useAppStore } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { createCityPairs, hasEntries } from './cityPairs';

/**
 * The flights of a trip with several of them, while they are being entered. The form goes by its own, and only tells the
 * store.
 */
export function useCityPairs() {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const [pairs, setPairs] = useKeptState<MultiCityBookingCityPair[]>('search.cityPairs', () => []);

  function change(next: MultiCityBookingCityPair[]) {
    setPairs(next);
    dispatch(setMultiCityBookingCityPairs(next));
  }

  return {
    pairs,
    change,
    /** The traveller wants another kind of trip. */
    clear() {
      if (hasEntries(pairs)) dispatch(resetMultiCityBooking());
      setPairs([]);
    },
    reset: () => change(createCityPairs(getState().booking.cabinClass)),
    /** Each flight has the trip's class, unless the airline lets it have its own. */
    followClass(cabinClass: string | null) {
      const ownClass = getParam('feature_different_cabin_class_for_each_journey');
      if (!pairs.length || (ownClass?.enabled && ownClass.multiCity)) return;
      change(pairs.map((pair) => ({ ...pair, cabinClass })));
    },
  };
}
