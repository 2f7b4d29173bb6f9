/*
 * Describes the two lists of a new booking, the way out and the way back, by reading the booking
 * state and naming the actions that change it. Both share one cached search, which supplies the
 * currency and the request for further days. Only the way back looks at the other list, to refuse
 * flights that leave too early.
 */
import type { Day } from '@/core/dates';
import { load_more, setArrivalFly, setDepartureFly } from '@/state/booking/actions';
import { FlightListType, getPayloadBooking } from '@/state/booking/searchRequest';
import type { RootState } from '@/state/rootState';
import type { FlightDirection } from './flightDirection';
import { leavesTooEarly } from './selectionRules';

const searchOf = ({ booking }: RootState) => booking.cache_booking;
const currencyOf = (state: RootState) => searchOf(state)?.currencyCode;

/**
 * Takes the list type first, so each direction gets a plain function of state and day. Without a
 * cached search it gives undefined, and there is no action to dispatch.
 */
const loadDayOf =
  (type: FlightListType) =>
  ({ booking: { cache_booking: request } }: RootState, day: Day) =>
    request ? load_more(getPayloadBooking(type, request, day)) : undefined;

export const outbound: FlightDirection = {
  title: 'trip',
  isReturn: false,
  calendarOf: ({ booking }) => booking.travelOptionDeparture,
  chosenOf: ({ booking }) => booking.departureFlight,
  choose: setDepartureFly,
  currencyOf,
  searchOf,
  loadDay: loadDayOf(FlightListType.Outbound),
  analytics: { list: 'Outbound', countsViews: true },
};

export const wayBack: FlightDirection = {
  title: 'return_trip',
  isReturn: true,
  calendarOf: ({ booking }) => booking.travelOptionReturn,
  chosenOf: ({ booking }) => booking.arrivalFlight,
  choose: setArrivalFly,
  currencyOf,
  searchOf,
  loadDay: loadDayOf(FlightListType.Return),
  previousOf: outbound.chosenOf,
  whyNot: (option, out) => (leavesTooEarly(option, out) ? 'alert_time_chooseFlight' : undefined),
  analytics: { list: 'Return', countsViews: true },
};
