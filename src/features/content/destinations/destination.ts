import { TRIP_TYPES } from '@/core/constants/enums';
import { addDays, type Day, today } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { translate } from '@/core/texts/translation';
import type { DestinationQuery } from '@/state/destination/types';
import { ONE_ADULT, type Party } from './party';

/** The airport that the price is for, whatever the search form says by now. */
export const departureCodeOf = ({ pricedFrom, departureAirports }: DestinationSuggestion) =>
  pricedFrom ?? departureAirports?.[0];

/** The price there and back, when there is a way back. Nothing while no fare is known. */
export const priceOf = ({ departureLowestPrice = 0, returnLowestPrice = 0 }: DestinationSuggestion) =>
  departureLowestPrice + returnLowestPrice || undefined;

/** "round_trip" or "one_way"; for a destination that offers both, the trip that was asked for. */
export function tripLabel({ tripType }: DestinationSuggestion, asked: number = TRIP_TYPES.round_trip) {
  const wanted = tripType === TRIP_TYPES.both ? asked : tripType;
  return translate(wanted === TRIP_TYPES.one_way ? 'one_way' : 'round_trip');
}

/** The days on which a trip to the place is looked for: the cheapest ones, or else those that were asked for. */
export function daysOf(place: DestinationSuggestion, asked: DestinationQuery): (Day | undefined)[] {
  if (place.departureLowestFareDate) return [place.departureLowestFareDate, place.returnLowestFareDate];
  const isOneWay = (place.tripType === TRIP_TYPES.both ? asked : place).tripType === TRIP_TYPES.one_way;
  return [asked.departureDate, isOneWay ? undefined : asked.returnDate];
}

export const defaultDepartureCode = () =>
  getParam('feature_destination_suggestion')?.defaultSearchDepartureAirport;

export const passengerCountsOf = ({ adult, children, infant }: Party) => ({
  adultCount: adult,
  childCount: children,
  infantCount: infant,
});

/** The question with which the page of destinations opens: where to go tomorrow, for one day. */
export function defaultQuery(
  departureAirport: string | undefined,
  currencyCode: string | undefined,
): DestinationQuery {
  return {
    departureAirport,
    departureDate: today(),
    returnDate: addDays(today(), 1),
    currencyCode,
    ...passengerCountsOf(ONE_ADULT),
    tripType: TRIP_TYPES.round_trip,
  };
}
