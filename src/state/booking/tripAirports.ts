import type { AirportRecord } from '@/app/core/records/reference';
import type { RootState } from '../rootState';
import { searchOf } from './searchedTrip';

const nameAirport = ({ departures }: RootState['booking'], code: string | undefined) =>
  departures[0]?.list.find(({ airportID }) => airportID === code);

/**
 * An end of the trip that is being booked. The search form may show another one by now, or none after a change of
 * language; the flights that were found keep their airports, with their names from the new list.
 */
export function selectTripAirport(state: RootState, end: 'from' | 'to'): AirportRecord | undefined {
  const { booking } = state;
  const [from, to] = searchOf(state)?.cityPair.split('-') ?? [];
  return nameAirport(booking, end === 'from' ? from : to) ?? booking[end] ?? undefined;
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
