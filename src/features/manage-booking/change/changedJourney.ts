import { dayjs, ISO_DAY } from '@/app/core/dates';
import type { FlightDirection } from '@/features/common/flights/flightDirection';
import { searchFlightEdit, selectFlight } from '@/state/myBooking/actions';

const changedJourney = (isReturn: boolean): FlightDirection => ({
  title: isReturn ? 'return_trip' : 'trip',
  isReturn,
  calendarOf: ({ myBooking }) => myBooking.travelOptions,
  chosenOf: ({ myBooking }) => myBooking.flightSelected,
  choose: selectFlight,
  currencyOf: ({ myBooking }) => myBooking.reservation?.bookingInformation.currency.code,
  loadDay({ myBooking: { cachePayload: search } }, day) {
    const date = dayjs(day, ISO_DAY, true);
    return (
      search &&
      searchFlightEdit({
        ...search,
        daysBeforeDeparture: undefined,
        dateStart: date.valueOf(),
        departureTime: date.format('MM-DD-YYYY'),
        loadMore: true,
      })
    );
  },
  filterFare: true,
});

/** The flights that a journey can be moved to. */
export const newWayOut = changedJourney(false);
export const newWayBack = changedJourney(true);
