import { createSelector } from '@reduxjs/toolkit';
import type { BookedFlight, FlightDirection } from '@/features/common/flights/flightDirection';
import { numberOfChanged } from '@/features/common/flights/numberedFlight';
import { searchFlightEdit, selectFlight } from '@/state/myBooking/actions';
import { whyNoFlights } from '@/state/myBooking/barriers';
import type { RootState } from '@/state/rootState';
import { flightsOf } from '@/state/trip/carryOver';
import { fareDifference } from '@/state/trip/priceOfChange';

const bookedOf = createSelector(
  [
    ({ myBooking }: RootState) => myBooking.reservation,
    ({ myBooking }: RootState) => myBooking.journeyChooseEdit,
  ],
  (reservation, journey): BookedFlight | undefined => {
    if (!reservation?.isPayment || !journey) return undefined;
    const { code } = journey.passengerJourneyDetails[0]?.fareClass ?? {};
    return {
      isSameFlight: (option) => flightsOf(option) === flightsOf(journey),
      isSameFare: ({ fareType, fareClass }) =>
        fareType.identifier === journey.tickedClass || (!!code && fareClass?.code === code),
      dueFor: (fare) => fareDifference(reservation, journey, fare),
      aboutPrices: journey.totalAmountNoInsurance > 0 ? 'prices_beyond_paid' : 'prices_before_credit',
    };
  },
);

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
  bookedOf,
  whyNone: ({ myBooking }, day) => whyNoFlights(myBooking, day),
  filterFare: true,
});

/** The flights that a journey can be moved to. */
export const newWayOut = changedJourney(false);
export const newWayBack = changedJourney(true);
