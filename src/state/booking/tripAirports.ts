import { nameWithCode } from '@/core/airportName';
import type { RootState } from '../rootState';

const nameAirport = ({ departures }: RootState['booking'], code: string | undefined) =>
  departures[0]?.list.find(({ airportID }) => airportID === code);

/** An end of the trip that is being booked, with its name in the present language. */
export function selectTripAirport({ booking }: RootState, end: 'from' | 'to'): string | undefined {
  const [from, to] = booking.cache_booking?.cityPair.split('-') ?? [];
  const airport = nameAirport(booking, end === 'from' ? from : to) ?? booking[end];
  return airport ? nameWithCode(airport) : undefined;
}

/** An end of one of many flights, with its name in the present language; the flight's position counts from 0. */
export function selectLegAirport(
  { booking }: RootState,
  leg: number,
  end: 'from' | 'to',
): string | undefined {
  const { cachedBookingRequest: search, data = {} } = booking.multiCityBooking.travelOptions[leg] ?? {};
  const code = search?.cityPair.split('-')[end === 'from' ? 0 : 1];
  if (!code) return undefined;
  const listed = nameAirport(booking, code);
  if (listed) return nameWithCode(listed);
  // Where nobody can begin a trip, the flights alone know the name.
  const options = Object.values(data).flatMap((day) => day ?? []);
  const airportName = options.find((option) => option[end].code === code)?.[end].name ?? code;
  return nameWithCode({ airportID: code, airportName });
}
