/*
 * Creates the flights of a trip and tells what still keeps them from being searched. `problemOf`
 * first checks that the feature is on and that there are flights, then that each is complete, and
 * only then compares their days. It returns the first problem found, or undefined when the search
 * may start.
 */
import { stillToCome } from '@/core/dates';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { randomUuid } from '@/platform/random/random';
import type { MultiCityBookingCityPair } from '@/state/booking/types';

export const createCityPair = (cabinClass: string | null): MultiCityBookingCityPair => ({
  key: randomUuid(),
  cabinClass,
});

/** As many empty flights as a trip has at least. */
export const createCityPairs = (cabinClass: string | null) =>
  Array.from({ length: getParam('feature_multi_city_booking')?.minNumberOfCityPairs ?? 0 }, () =>
    createCityPair(cabinClass),
  );

/**
 * The cabin class doesn't count as an entry, because `createCityPair` may already set it on an
 * empty flight.
 */
export const hasEntries = (pairs: readonly MultiCityBookingCityPair[]) =>
  pairs.some(
    ({ departureAirport, arrivalAirport, departureDate }) =>
      departureAirport || arrivalAirport || departureDate,
  );

function missingIn(pair: MultiCityBookingCityPair): string | undefined {
  if (!pair.departureAirport) return 'select_departure';
  if (!pair.arrivalAirport) return 'select_destination';
  // A day entered earlier can have passed meanwhile; it is then asked for again as if it were
  // missing.
  if (!stillToCome(pair.departureDate)) return 'select_departure_date';
  const needsClass = getParam('feature_different_cabin_class_for_each_journey')?.multiCity;
  return needsClass && !pair.cabinClass ? 'select_cabin_class' : undefined;
}

export const nameOfFlight = (position: number) => `${translate('flying')} ${position + 1}`;

/** What keeps the flights of a trip from being searched, in the traveller's language. */
export function problemOf(pairs: readonly MultiCityBookingCityPair[]): string | undefined {
  if (!getParam('feature_multi_city_booking')?.enabled) return translate('feature_not_available');
  if (!pairs.length) return translate('select_departure');

  const problems = pairs.map(missingIn);
  // Complete flights leave undefined in `problems`, so [undefined, 'select_destination'] gives 1,
  // which `nameOfFlight` shows as 2.
  const incomplete = problems.findIndex(Boolean);
  // With several flights on the page, the traveller is told which one is meant.
  if (incomplete >= 0) return `${nameOfFlight(incomplete)}: ${translate(problems[incomplete] ?? '')}`;

  const days = pairs.map(({ departureDate }) => departureDate ?? '');
  // Equal days pass, so several flights may leave on one day.
  const isInOrder = days.every((day, position) => position === 0 || day >= (days[position - 1] ?? ''));
  return isInOrder ? undefined : translate('departure_dates_are_overlapped');
}
