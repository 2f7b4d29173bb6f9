import type { AirportRecord } from '@/core/records/reference';
import { useAppSelector } from '@/state/hooks';

/** The airport of a code, from all that the airline serves. */
export const useAirport = (code: string | undefined): AirportRecord | undefined =>
  useAppSelector(({ booking }) => booking.departures[0]?.list.find(({ airportID }) => airportID === code));
