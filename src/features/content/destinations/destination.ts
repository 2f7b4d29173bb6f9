import { TRIP_TYPES } from '@/app/core/constants/enums';
import { parseDay, toDay } from '@/app/core/dates';
import { getParam } from '@/app/core/facade';
import type { DestinationSuggestion } from '@/app/core/records/destinations';
import { translate } from '@/app/core/translation';
import type { DestinationQuery } from '@/state/destination/types';
import { ONE_ADULT, type Party } from './party';

const DAY = 86_400_000;

/** The airport that the price is for, whatever the search form says by now. */
export const departureCodeOf = ({ pricedFrom, departureAirports }: DestinationSuggestion) =>
  pricedFrom ?? departureAirports?.[0];

/** There and back, when there is a way back. Nothing while no fare is known. */
export const priceOf = ({ departureLowestPrice = 0, returnLowestPrice = 0 }: DestinationSuggestion) =>
  departureLowestPrice + returnLowestPrice || undefined;

/** "round_trip" or "one_way"; for a destination that offers both, the trip that was asked for. */
export function tripLabel({ tripType }: DestinationSuggestion, asked: number = TRIP_TYPES.round_trip) {
  const wanted = tripType === TRIP_TYPES.both ? asked : tripType;
  return translate(wanted === TRIP_TYPES.one_way ? 'one_way' : 'round_trip');
}

export const formatDay = (day: string | undefined) => parseDay(day)?.format('DD/MM/YYYY') ?? '';

/** The days on which a trip to the place is looked for: the cheapest ones, or else those that were asked for. */
export function daysOf(place: DestinationSuggestion, asked: DestinationQuery): (string | undefined)[] {
  if (place.departureLowestFareDate) return [place.departureLowestFareDate, place.returnLowestFareDate];
  const isOneWay = (place.tripType === TRIP_TYPES.both ? asked : place).tripType === TRIP_TYPES.one_way;
  return [asked.departureDate, isOneWay ? undefined : asked.returnDate];
}

/** "YYYY-MM-DD" as the milliseconds in which a search wants it. */
export const startOfDay = (day: string | undefined) => parseDay(day)?.valueOf();

export const defaultDepartureCode = () =>
  getParam('feature_destination_suggestion')?.defaultSearchDepartureAirport;

export const passengerCountsOf = ({ adult, children, infant }: Party) => ({
  adultCount: adult,
  childCount: children,
  infantCount: infant,
});

/** Where to go tomorrow, for one day: the question with which the page opens. */
export function defaultQuery(
  departureAirport: string | undefined,
  currencyCode: string | undefined,
): DestinationQuery {
  const now = Date.now();
  return {
    departureAirport,
    departureDate: toDay(now),
    returnDate: toDay(now + DAY),
    currencyCode,
    ...passengerCountsOf(ONE_ADULT),
    tripType: TRIP_TYPES.round_trip,
  };
}
