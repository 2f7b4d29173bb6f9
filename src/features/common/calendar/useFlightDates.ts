import { useMemo } from 'react';
import { App } from '@/core/airline/app';
import { dateOf, toDay, today } from '@/core/dates';
import type { AirportRecord } from '@/core/records/reference';
import { fetchMultiCityBookingAvailableDates } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import type { FlightDays } from './dayRules';

/** The store's keys of the trip in both directions. */
export interface CityPairKeys {
  outbound: string;
  return: string;
}

type End = AirportRecord | null | undefined;

export interface FlightDates {
  /** Absent until both ends are known. */
  pair?: CityPairKeys;
  days: FlightDays;
  /** When the airline last worked out the outbound days. */
  asOf?: Date;
  /** Whether the fares of the outbound days are known in the app's currency. */
  hasFares: boolean;
  isLoading: boolean;
  hasFailed: boolean;
  reload: () => void;
}

/** The days with flights between two airports, as far as they have been loaded. */
export function useFlightDates(from: End, to: End): FlightDates {
  const dispatch = useAppDispatch();
  const there = from && to ? `${from.airportID}-${to.airportID}` : '';
  const back = from && to ? `${to.airportID}-${from.airportID}` : '';
  // One answer brings both ways, and is dated for the one that was asked for.
  const isLoading = useAppSelector(
    ({ main: { calendarPairsLoading: loading } }) => !!(loading[there] || loading[back]),
  );
  const hasFares = useAppSelector(
    ({ main, system }) => !!there && main.calendarCurrencies[there] === system.currency?.code,
  );
  const timestamp = useAppSelector(
    ({ main: { calendarCacheTimestamps: times } }) => times[there in times ? there : back],
  );
  const outbound = useAppSelector(({ main }) => main.calendarAvailableDates[there]);
  const inbound = useAppSelector(({ main }) => main.calendarAvailableDates[back]);

  const days = useMemo(() => {
    const lastMonth = dateOf(today()).startOf('month').add(Number(App.calendarDisplayedMonthsRange), 'month');
    return {
      outbound: new Set(outbound),
      return: new Set(inbound),
      knownUntil: toDay(lastMonth.endOf('month')),
    };
  }, [outbound, inbound]);

  function reload() {
    if (!from || !to) return;
    // Asks for any pair of airports, whichever trip they belong to.
    const pair = { key: there, departureAirport: from, arrivalAirport: to, cabinClass: null };
    dispatch(fetchMultiCityBookingAvailableDates(pair));
  }

  return {
    pair: there ? { outbound: there, return: back } : undefined,
    days,
    asOf: timestamp ? new Date(timestamp) : undefined,
    hasFares,
    isLoading,
    // The choice of a trip in the search form empties the timestamp, and only an answer fills it. Any other trip has no days at
    // all until then.
    hasFailed: !isLoading && (timestamp === null || (!!there && !outbound)),
    reload,
  };
}
