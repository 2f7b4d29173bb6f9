import type { AirportRecord } from '@/app/core/records/reference';
import type { RootState } from '../rootState';

/**
 * An end of the trip that is being booked. A change of language empties the search form, but the flights
 * that were found stay: their airports are known by the search, and their names by the new list.
 */
export function selectTripAirport({ booking }: RootState, end: 'from' | 'to'): AirportRecord | undefined {
  const chosen = booking[end];
  if (chosen) return chosen;
  const [from, to] = booking.cache_booking?.cityPair.split('-') ?? [];
  const code = end === 'from' ? from : to;
  return booking.departures[0]?.list.find(({ airportID }) => airportID === code);
}
