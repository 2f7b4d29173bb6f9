/*
 * Keeps the state of the booking that is open: the reservation itself, the journey picked for a
 * change, and the search for its new flight. Picking a journey fills in the places and the day, a
 * search clears or extends the list of flights, and a selection is then kept until a new search or
 * another journey. Reducers write to an Immer draft, so assignments here never touch the previous
 * state. Looking up another booking, making a new one, or leaving the account closes the open one.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { getActionsMain } from '@/core/facade';
import { deleteUserAccountOK } from '../auth/actions';
import { booking_ok, fetchMultiCityBookingTravelOptionsOk, renewFare } from '../booking/actions';
import { flightDay } from '../booking/flightTimes';
import { mergeCalendar } from '../booking/mergeCalendar';
import { isFilled } from '../emptyRecord';
import { pay_fail } from '../payment/actions';
import { saysSoldOut } from '../payment/soldOut';
import { clear_token } from '../sharedActions';
import {
  get_reservation,
  get_reservation_detail_history,
  get_reservation_success,
  refreshReservationFail,
  removeReservation,
  search_flight_edit_success,
  searchFlightEdit,
  selectFlight,
  setArrivalMyBooking,
  setDepartureMyBooking,
  setEditFlight,
  swapTripMyBooking,
} from './actions';
import type { MyBookingState } from './types';

const initialState = (): MyBookingState => ({});

export const myBookingReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(get_reservation_success, (state, { payload }) => {
      state.reservation = payload;
      state.isOutdated = false;
      // The journey being changed has the price of now, and so has what comes along from it.
      const { journeyChooseEdit: changed } = state;
      // Found again by key in the fresh reservation. If the journey is no longer there, the
      // earlier copy stays, so that a change in progress doesn't lose its journey.
      if (changed)
        state.journeyChooseEdit = payload.journeys.find(({ key }) => key === changed.key) ?? changed;
    })
    .addCase(refreshReservationFail, (state) => {
      // The reservation stays on display and is only marked; the next successful reading takes the
      // mark away.
      state.isOutdated = true;
    })
    .addCase(removeReservation, (state) => {
      state.reservation = undefined;
    })
    .addCase(setEditFlight, (state, { payload: journey }) => {
      state.journeyChooseEdit = journey;
      state.from = getActionsMain()?.getPlaceByCode(journey?.from.code);
      state.to = getActionsMain()?.getPlaceByCode(journey?.to.code);
      // Called without a journey, this empties the day, and the selected flight goes in either
      // case, since it belonged to the journey picked before.
      state.date = journey && flightDay(journey.departure);
      state.flightSelected = undefined;
    })
    .addCase(setDepartureMyBooking, (state, { payload }) => {
      state.from = payload.from;
    })
    .addCase(setArrivalMyBooking, (state, { payload }) => {
      state.to = payload.to;
    })
    .addCase(swapTripMyBooking, (state, { payload }) => {
      state.from = payload.from;
      state.to = payload.to;
    })
    .addCase(searchFlightEdit, (state, { payload }) => {
      state.date = payload.dateStart;
      // Loading more days keeps the list and the selection, so that the answer can be merged into
      // them. The day is updated before this return and so changes for both kinds of search.
      if (payload.loadMore) return;
      state.travelOptions = undefined;
      state.flightSelected = undefined;
    })
    .addCase(search_flight_edit_success, (state, { payload }) => {
      state.cachePayload = payload.cache;
      const { travelOptionDeparture: loaded } = payload;
      // An empty answer leaves the list as it is, though what was searched for has been stored
      // already.
      if (!isFilled(loaded)) return;
      if (state.travelOptions) mergeCalendar(state.travelOptions, loaded);
      else state.travelOptions = loaded;
    })
    .addCase(selectFlight, (state, { payload }) => {
      state.flightSelected = payload;
    })
    .addCase(renewFare, (state, { payload: { before, now } }) => {
      // The selected flight is swapped only if it is the one that was renewed; a renewal for
      // another flight is ignored.
      if (state.flightSelected?.key === before) state.flightSelected = now;
    })
    // The list of flights behind the payment no longer offers the one that is sold out.
    .addCase(pay_fail, ({ flightSelected, travelOptions }, { payload: error }) => {
      if (!flightSelected || !saysSoldOut(error)) return;
      const listed = Object.values(travelOptions?.data ?? {}).flatMap((options) => options ?? []);
      // The chosen fare is held twice, in the selection and in the list, and both have to be
      // marked. The booking key finds it in the list, where days without options count as empty.
      const fares = [flightSelected.fareOption, ...listed.flatMap(({ fareOptions }) => fareOptions)];
      for (const { bookingKey, fareValidity } of fares) {
        if (bookingKey === flightSelected.fareOption.bookingKey) fareValidity.soldOut = true;
      }
    })
    .addMatcher(
      isAnyOf(
        get_reservation,
        get_reservation_detail_history,
        booking_ok,
        fetchMultiCityBookingTravelOptionsOk,
        // The page of an own trip may still be open, with all that its travellers have told.
        clear_token,
        deleteUserAccountOK,
      ),
      (state) => {
        // Matchers run after the cases, and each one that fits runs. A lookup therefore first
        // closes the open booking here and is then remembered by the matcher below.
        state.reservation = undefined;
        state.journeyChooseEdit = undefined;
      },
    )
    .addMatcher(isAnyOf(get_reservation, get_reservation_detail_history), (state, { payload }) => {
      // What was asked for stays known even after the reservation is gone, as none of the closing
      // actions clears it.
      state.lookup = payload;
    });
});
