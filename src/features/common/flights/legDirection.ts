/*
 * Builds the description of one flight's list in a trip of many, with the index fixed so that its
 * users needn't know which flight they handle. Its calendar, search and chosen flight all come
 * from the multi-city part of the booking state, under that index.
 */
import { BookingType } from '@/core/trips';
import { load_more, selectMultiCityBookingFlight } from '@/state/booking/actions';
import { FlightListType, getPayloadBooking } from '@/state/booking/searchRequest';
import type { RootState } from '@/state/rootState';
import type { FlightDirection } from './flightDirection';
import { overlapsPreviousLeg } from './selectionRules';

/** The list for one of many flights; `flightIndex` counts from 0. */
export function createLegDirection(flightIndex: number, count: number): FlightDirection {
  const calendarOf = ({ booking }: RootState) => booking.multiCityBooking.travelOptions[flightIndex];
  const searchOf = (state: RootState) => calendarOf(state)?.cachedBookingRequest;
  return {
    title: 'flying',
    number: `${flightIndex + 1}/${count}`,
    isReturn: false,
    calendarOf,
    chosenOf: ({ booking }) => booking.multiCityBooking.selectedFlights[flightIndex],
    choose: (data) => selectMultiCityBookingFlight({ flightIndex, data }),
    searchOf,
    currencyOf: (state) => searchOf(state)?.currencyCode,
    // Each flight repeats its own search. The payload is made without the index, so index and trip
    // type are added before dispatching; with no search there is nothing to ask for.
    loadDay(state, day) {
      const search = searchOf(state);
      if (!search) return undefined;
      const request = getPayloadBooking(FlightListType.MultiCityLeg, search, day);
      return load_more({ ...request, type: BookingType.MultiCity, flightIndex });
    },
    // For the first flight this reads index -1, which is undefined, and `overlapsPreviousLeg` then
    // refuses nothing.
    previousOf: ({ booking }) => booking.multiCityBooking.selectedFlights[flightIndex - 1],
    whyNot: (option, previous) =>
      overlapsPreviousLeg(option, previous) ? 'departure_dates_are_overlapped' : undefined,
    analytics: { list: 'Outbound', countsViews: false },
  };
}
