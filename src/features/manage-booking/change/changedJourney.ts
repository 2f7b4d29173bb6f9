import type { FlightDirection } from '@/features/common/flights/flightDirection';
import { numberOfChanged } from '@/features/common/flights/numberedFlight';
import { searchFlightEdit, selectFlight } from '@/state/myBooking/actions';
import { whyNoFlights } from '@/state/myBooking/barriers';

const changedJourney = (isReturn: boolean): FlightDirection => ({
  title: isReturn ? 'return_trip' : 'trip',
  titleOf: ({ myBooking }) => numberOfChanged(myBooking),
  isReturn,
  calendarOf: ({ myBooking }) => myBooking.travelOptions,
  chosenOf: ({ myBooking: { flightSelected: flight } }) =>
    flight?.fareOption.fareValidity.soldOut ? undefined : flight,
  choose: selectFlight,
  currencyOf: ({ myBooking }) => myBooking.reservation?.bookingInformation.currency.code,
  loadDay({ myBooking: { cachePayload: search } }, day) {
    return (
      search &&
      searchFlightEdit({ ...search, daysBeforeDeparture: undefined, dateStart: day, loadMore: true })
    );
  },
  whyNone: ({ myBooking }, day) => whyNoFlights(myBooking, day),
  filterFare: true,
});

/** The flights that a journey can be moved to. */
export const newWayOut = changedJourney(false);
export const newWayBack = changedJourney(true);
