import type { AirportRecord } from '@/app/core/records/reference';
import type { RootState } from '../rootState';

const nameAirport = ({ departures }: RootState['booking'], code: string | undefined) =>
  departures[0]?.list.find(({ airportID }) => airportID === code);

/**
 * An end of the trip that is being booked. A change of language empties the search form, but the flights
 * that were found stay: their airports are known by the search, and their names by the new list.
 */
export function selectTripAirport({ booking }: RootState, end: 'from' | 'to'): AirportRecord | undefined {
  const chosen = booking[end];
  if (chosen) return chosen;
  const [from, to] = booking.cache_booking?.cityPair.split('-') ?? [];
  const code = end === 'from' ? from : to;
  return nameAirport(booking, code);
}

/** The same for one of many flights; its position counts from 0. */
export function selectLegAirport(
  { booking }: RootState,
  leg: number,
  end: 'from' | 'to',
): AirportRecord | undefined {
  // The form may show another trip by now.
  const { cachedBookingRequest: search } = booking.multiCityBooking.travelOptions[leg] ?? {};
  return nameAirport(booking, search?.cityPair.split('-')[end === 'from' ? 0 : 1]);
}
