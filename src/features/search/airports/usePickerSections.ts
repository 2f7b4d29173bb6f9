import { useMemo } from 'react';
import type { AirportGroup } from '@/core/records/reference';
import { keepServed, pickAirports, recentSection } from '@/features/common/airports/airportLists';
import { groupAirports } from '@/state/booking/airportSections';
import { useAppSelector } from '@/state/hooks';

interface Options {
  /** Codes at the two ends as chosen so far. */
  from?: string;
  to?: string;
  picksOrigin: boolean;
  /** The other end can't be changed, so only airports with flights to or from it are offered. */
  isOtherEndFixed: boolean;
  arrivals: AirportGroup[];
}

/** The airports for one end of a trip: those that the traveller knows already, and all by country. */
export function usePickerSections({ from, to, picksOrigin, isOtherEndFixed, arrivals }: Options) {
  const departures = useAppSelector(({ booking }) => booking.departures);
  const cityPairs = useAppSelector(({ main }) => main.cityPairs);
  const pastOrigins = useAppSelector(({ auth }) => auth.historyDeparture);
  const pastTrips = useAppSelector(({ auth }) => auth.historyAirport);

  return useMemo(() => {
    const offered = picksOrigin ? departures : arrivals;
    const groups = isOtherEndFixed
      ? keepServed(offered, cityPairs, picksOrigin ? 'departure' : 'arrival', picksOrigin ? to : from)
      : offered;
    const pastDestinations = pastTrips
      .filter(({ departureAirportCode }) => departureAirportCode === from)
      .map(({ arrivalAirportCode }) => arrivalAirportCode);
    const recent = picksOrigin || isOtherEndFixed ? pastOrigins : pastDestinations;
    return {
      recent: recentSection(pickAirports(groups[0]?.list ?? [], recent)),
      countries: groupAirports(groups),
    };
  }, [from, to, picksOrigin, isOtherEndFixed, arrivals, departures, cityPairs, pastOrigins, pastTrips]);
}
