import type { AirportRecord } from '@/app/core/records/reference';
import type { RootState } from '../rootState';

const nameAirport = ({ departures }: RootState['booking'], code: string | undefined) =>
  departures[0]?.list.find(({ airportID }) => airportID === code);

/** An end of the trip that is being booked, with its name in the present language. */
export function selectTripAirport(state: RootState, end: 'from' | 'to'): AirportRecord | undefined {
  const { booking } = state;
  const [from, to] = booking.cache_booking?.cityPair.split('-') ?? [];
  return nameAirport(booking, end === 'from' ? from : to) ?? booking[end] ?? undefined;
}

/** The same for one of many flights; its position counts from 0. */
export function selectLegAirport(
  { booking }: RootState,
  leg: number,
  end: 'from' | 'to',
): AirportRecord | undefined {
  const { cachedBookingRequest: search } = booking.multiCityBooking.travelOptions[leg] ?? {};
  return nameAirport(booking, search?.cityPair.split('-')[end === 'from' ? 0 : 1]);
}
