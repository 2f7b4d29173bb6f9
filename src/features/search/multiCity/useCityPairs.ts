import { getParam } from '@/core/facade';
import { resetMultiCityBooking } from '@/state/booking/actions';
import { asListed } from '@/state/booking/asListed';
import type { MultiCityBookingCityPair } from '@/state/booking/types';
import { useAppDispatch, useAppSelector, useAppStore } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { useChange } from '../form/useChange';
import { createCityPairs, hasEntries } from './cityPairs';

/** The flights of a trip with several of them, while they are being entered. */
export function useCityPairs() {
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  const [pairs, setPairs] = useKeptState<MultiCityBookingCityPair[]>('search.cityPairs', () => []);

  // Another language names the airports anew.
  const airports = useAppSelector(({ booking }) => booking.departures);
  useChange(airports, () => {
    const named = asListed(airports);
    const inNewLanguage = pairs.map((pair) => ({
      ...pair,
      departureAirport: named(pair.departureAirport),
      arrivalAirport: named(pair.arrivalAirport),
    }));
    if (pairs.length) setPairs(inNewLanguage);
  });

  return {
    pairs,
    change: setPairs,
    /** Forgets the flights, because the traveller wants another kind of trip. */
    clear() {
      if (hasEntries(pairs)) dispatch(resetMultiCityBooking());
      setPairs([]);
    },
    reset: () => setPairs(createCityPairs(getState().booking.cabinClass)),
    /** Gives each flight the trip's class, unless the airline lets it have its own. */
    followClass(cabinClass: string | null) {
      const ownClass = getParam('feature_different_cabin_class_for_each_journey');
      if (!pairs.length || (ownClass?.enabled && ownClass.multiCity)) return;
      setPairs(pairs.map((pair) => ({ ...pair, cabinClass })));
    },
  };
}
