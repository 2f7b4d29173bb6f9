import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { now } from '@/app/core/clock';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { deleteUserAccountOK } from '../auth/actions';
import {
  booking_ok,
  fetchMultiCityBookingTravelOptionsOk,
  getReservationDetailsSuccess,
} from '../booking/actions';
import { keepAs } from '../keepAs';
import type { ReservationView } from '../myBooking/types';
import { pay_ok } from '../payment/actions';
import { isPaid } from '../payment/bookingState';
import { clear_token, clearMessage } from '../sharedActions';
import { reservationAtCheckIn } from '../trip/openReservation';
import * as actions from './actions';
import { isUndone, saidByPasses, standingOf } from './checkedIn';
import { withMoved } from './movedPasses';
import type { CheckInChoice, CheckInEntries, CheckInReservation, CheckInState } from './types';

/** Nobody is ticked, and nobody has picked a seat. */
export const noChoice: CheckInChoice = { ticked: [], seats: [] };

const noEntries = (): CheckInEntries => ({ choices: {}, documents: {} });

const initialState = (): CheckInState => ({
  entries: noEntries(),
  reservation: {},
  tickets: [],
  ticketsUser: [],
  passengers: [],
  healthCheckQuestionAnsweredPaxIds: [],
  searchedBoardingPasses: [],
});

/** For so long after a check-in its booking may still deny it. */
const LATEST_HEARING_MS = 10 * 60_000;

/** What is new in the reservation takes its place among what the check-in has prepared. */
function takeOver(state: CheckInState, fresh: Omit<CheckInReservation, 'cancelledJourneys'>): void {
  const reservation = reservationAtCheckIn({ checkIn: state });
  if (!reservation || reservation.key !== fresh.key) return;
  const { typeCall, ...news } = fresh;
  state.reservation = {
    ...reservation,
    ...news,
    journeys: fresh.journeys.map((journey) => ({
      ...reservation.journeys.find(({ key }) => key === journey.key),
      ...journey,
    })),
  };
  const { journey } = state;
  state.passengers = state.passengers.map((passenger) => {
    const found = fresh.passengers.find(({ passengerKey }) => passengerKey === passenger.passengerKey);
    const { passengerKey: key, seatChoose, segmentNotSeat } = passenger;
    // Perhaps at the counter, or on a phone of their own.
    const standing = journey && standingOf(journey, key, fresh.passengerLegDetails);
    return { ...passenger, ...found, ...standing, seatChoose, segmentNotSeat };
  });
}

/** A reservation read by other pages knows less than the passes have said. */
const takeOverBooking = (state: CheckInState, fresh: ReservationView) =>
  takeOver(state, {
    ...fresh,
    passengerLegDetails: [
      ...fresh.passengerLegDetails,
      ...(reservationAtCheckIn({ checkIn: state })?.passengerLegDetails ?? []).filter(
        ({ from }) => from !== undefined,
      ),
    ],
  });

/** Whoever has a boarding pass is checked in. Of one that was read `before` the airline may have said since that it is void. */
function markCheckedIn(state: CheckInState, passes: readonly BoardingPassTicket[], before = false): void {
  const reservation = reservationAtCheckIn({ checkIn: state });
  const { passengerLegDetails: known = [], journeys = [] } = reservation ?? {};
  const said = saidByPasses(passes);
  const isOld = before && now() - (state.checkedInAt ?? 0) > LATEST_HEARING_MS;
  const news = said.filter(({ passenger, journey, from }) => {
    const way = journeys.find(({ key }) => key === journey.key);
    const isKnown = known.some(
      (detail) =>
        detail.passenger.key === passenger.key &&
        detail.journey.key === journey.key &&
        detail.from === from &&
        (before || detail.travelStatus.checkedIn),
    );
    return way && !isKnown && !(isOld && isUndone(way, passenger.key, [...known, ...said]));
  });
  if (reservation && news.length)
    state.reservation = { ...reservation, passengerLegDetails: [...known, ...news] };
}

export const checkInReducer = createReducer(initialState, (builder) => {
  builder
    // Finding the reservation and checking in
    .addCase(actions.check_in_reservation, (state) => {
      state.reservation = {};
      state.tickets = [];
    })
    .addCase(actions.check_in_reservation_success, (state, { payload }) => {
      state.reservation = payload;
      // The booking may learn minutes later of a pass that is here already.
      markCheckedIn(state, [...state.ticketsUser, ...state.searchedBoardingPasses], true);
      state.entries = noEntries();
      state.healthCheckQuestionAnsweredPaxIds = [];
    })
    .addCase(actions.refreshCheckInReservationSuccess, (state, { payload }) => takeOver(state, payload))
    .addCase(actions.check_in_reservation_fail, (state) => {
      state.reservation = {};
    })
    .addCase(actions.clear_reservation, (state) => {
      state.reservation = {};
      state.tickets = [];
      state.entries = noEntries();
      state.passengers = [];
      state.listMessage = undefined;
      state.journey = undefined;
      state.seatsChoose = undefined;
      state.isPaid = undefined;
    })
    .addCase(actions.chooseForCheckIn, ({ entries }, { payload: { journeyKey, ...news } }) => {
      entries.choices[journeyKey] = { ...noChoice, ...entries.choices[journeyKey], ...news };
    })
    .addCase(actions.keepTravelDocuments, ({ entries }, { payload }) => {
      Object.assign(entries.documents, payload);
    })
    .addCase(actions.set_checkin_confirmation_data, (state, { payload }) => {
      state.passengers = payload.passengers;
      state.journey = payload.journey;
      state.seatsChoose = payload.seatsChoose;
      state.isPaid = undefined;
    })
    .addCase(actions.checkInPaid, (state) => {
      state.isPaid = true;
    })
    .addCase(pay_ok, (state, { payload }) => {
      // What isn't paid is still a wish: it may be taken out again.
      if (isPaid(payload)) takeOverBooking(state, payload.data);
    })
    .addCase(getReservationDetailsSuccess, (state, { payload }) =>
      takeOverBooking(state, payload.payment.data),
    )
    .addCase(actions.check_in, (state) => {
      state.isPaid = undefined;
    })
    .addCase(actions.set_health_check_question_answered_pax_id, keepAs('healthCheckQuestionAnsweredPaxIds'))
    .addCase(actions.check_in_success, (state, { payload }) => {
      state.tickets = payload;
      state.checkedInAt = now();
      markCheckedIn(state, payload);
    })
    .addCase(actions.check_in_fail, (state, { payload }) => {
      state.listMessage = payload;
      state.tickets = [];
    })
    .addCase(clearMessage, (state) => {
      state.listMessage = undefined;
    })

    // Boarding passes
    .addCase(actions.get_boarding_pass_success, (state, { payload }) => {
      state.tickets = withMoved(state.tickets, state.ticketsUser, payload);
      state.ticketsUser = payload;
      markCheckedIn(state, payload);
    })
    .addCase(actions.get_boarding_pass_fail, keepAs('listMessage'))
    .addCase(actions.searchBoardingPasses, (state, { payload: { reservationLocator } }) => {
      // Those of this booking may be all that can be had at the gate.
      state.searchedBoardingPasses = state.searchedBoardingPasses.filter(
        (pass) => pass.reservationLocator === reservationLocator,
      );
    })
    .addCase(actions.searchBoardingPassesSuccess, (state, { payload }) => {
      state.tickets = withMoved(state.tickets, state.searchedBoardingPasses, payload);
      state.searchedBoardingPasses = payload;
      markCheckedIn(state, payload);
    })

    // Its pages may still be open when the traveller signs out, with all that they have told.
    .addMatcher(isAnyOf(clear_token, deleteUserAccountOK), initialState)
    .addMatcher(isAnyOf(booking_ok, fetchMultiCityBookingTravelOptionsOk), (state) => {
      state.reservation = undefined;
    });
});
