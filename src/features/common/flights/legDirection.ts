import { showAlert } from '@/app/core/messages';
import type { TravelOption } from '@/app/core/records/flights';
import { translate } from '@/app/core/translation';
import { BookingType } from '@/app/core/trips';
import { load_more, selectMultiCityBookingFlight } from '@/state/booking/actions';
import { FlightListType, getPayloadBooking } from '@/state/booking/searchRequest';

import type { RootState } from '@/state/rootState';
import type { FlightDirection } from './flightDirection';
import { overlapsPreviousLeg } from './selectionRules';

/** Whether a flight would leave before the one ahead of it has arrived; then the traveller is told. */
function isOverlapping(option: TravelOption, { booking }: RootState, flightIndex: number): boolean {
  const previous = booking.multiCityBooking.selectedFlights[flightIndex - 1];
  const refused = overlapsPreviousLeg(option, previous);
  if (refused) showAlert(translate('departure_dates_are_overlapped'));
  return refused;
}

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
    currencyOf: (state) => searchOf(state)?.currencyCode,
    loadDay(state, day) {
      const search = searchOf(state);
      if (!search) return undefined;
      const request = getPayloadBooking(FlightListType.MultiCityLeg, search, day);
      return load_more({ ...request, type: BookingType.MultiCity, flightIndex });
    },
    isRefused: (option, state) => isOverlapping(option, state, flightIndex),
    analytics: { list: 'Outbound', searchOf, countsViews: false },
  };
}
