import { useMemo } from 'react';
import { App } from '@/app/core/constants/app';
import { dayjs } from '@/app/core/dates';
import { useAppSelector } from '@/state/hooks';
import { type FlightDays, toDay } from './dayRules';

/** The store's keys of the trip in both directions. */
export interface CityPairKeys {
  outbound: string;
  return: string;
}

type End = { airportID: string } | null | undefined;

export const cityPairKeys = (from: End, to: End): CityPairKeys | undefined =>
  from && to
    ? { outbound: `${from.airportID}-${to.airportID}`, return: `${to.airportID}-${from.airportID}` }
    : undefined;

export interface FlightDates extends FlightDays {
  /** When the airline last worked out the outbound days. */
  asOf?: string | number;
}

/** The days with flights between two airports, as far as they have been loaded. */
export function useFlightDates(pair: CityPairKeys | undefined): FlightDates {
  const asOf = useAppSelector(({ main }) => pair && main.calendarCacheTimestamps[pair.outbound]);
  const outbound = useAppSelector(({ main }) => pair && main.calendarAvailableDates[pair.outbound]);
  const inbound = useAppSelector(({ main }) => pair && main.calendarAvailableDates[pair.return]);

  return useMemo(() => {
    const lastMonth = dayjs().startOf('month').add(Number(App.calendarDisplayedMonthsRange), 'month');
    return {
      outbound: new Set(outbound),
      return: new Set(inbound),
      knownUntil: toDay(lastMonth.endOf('month').toDate()),
      asOf: typeof asOf === 'string' || typeof asOf === 'number' ? asOf : undefined,
    };
  }, [outbound, inbound, asOf]);
}
