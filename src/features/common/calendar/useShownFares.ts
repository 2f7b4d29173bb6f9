import { useMemo } from 'react';
import type { Day } from '@/core/dates';
import { getParam } from '@/core/facade';
import { useAppSelector } from '@/state/hooks';
import { cheapestByMonth } from '@/state/main/cheapestByMonth';
import { awaitsEnd, type ChosenDays } from './dayRules';
import { fareFormatter } from './fareText';
import type { CityPairKeys } from './useFlightDates';

/** The fares that the calendar shows at the moment: those of the outbound or of the return flight. */
export interface ShownFares {
  byDay: Record<Day, number | undefined>;
  /** The lowest fare of each month, 1 to 12; only where the cheapest day is marked. */
  cheapest?: Record<number, number | undefined>;
  format: (fare: number) => string;
}

export const NO_FARES: ShownFares = { byDay: {}, format: String };

export function useShownFares(
  pair: CityPairKeys | undefined,
  isRoundTrip: boolean,
  chosen: ChosenDays,
): ShownFares {
  const isChoosingReturn = isRoundTrip && awaitsEnd(chosen);
  const shownPair = pair && (isChoosingReturn ? pair.return : pair.outbound);
  const currency = useAppSelector(({ system }) => system.currency?.code ?? '');
  // After a change of currency the old fares stay until the new ones are there, or for good when those can't be had.
  const fares = useAppSelector(({ main }) =>
    shownPair && main.calendarCurrencies[shownPair] === currency
      ? main.calendarBaseFares[shownPair]
      : undefined,
  );
  const language = useAppSelector(({ system }) => system.language);

  const settings = useMemo(() => getParam('feature_calendar_base_fare'), []);
  const format = useMemo(() => {
    const locale = settings?.defaultInternationalFareNumberFormat || language || 'en-US';
    return fareFormatter(currency, locale, settings?.formattedFareDecimalPlaces);
  }, [settings, currency, language]);

  const isMarked = settings?.highlightCheapestFare;
  return useMemo(
    () => ({
      byDay: fares ?? NO_FARES.byDay,
      cheapest: fares && isMarked ? cheapestByMonth(fares) : undefined,
      format,
    }),
    [fares, isMarked, format],
  );
}
