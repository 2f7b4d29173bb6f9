/*
 * Keeps the state of the check-in: the reservation with the traveller's entries, the passengers
 * chosen, and the boarding passes. Passes live in separate lists: `tickets` for the current
 * check-in, `ticketsUser` for the account, and `searchedBoardingPasses` with `gonePasses` for what
 * the search has shown. A reservation is joined with the searched passes whenever either of them
 * changes, so they may arrive in any order. The passengers must be set before `check_in`, which
 * notes who was checked in until its outcome is stored.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { deleteUserAccountOK } from '../auth/actions';
import { booking_ok, fetchMultiCityBookingTravelOptionsOk } from '../booking/actions';
import { keepAs } from '../keepAs';
import type { ReservationView } from '../myBooking/types';
import { getReservationDetailsSuccess, pay_ok } from '../payment/actions';
import { isPaid } from '../payment/bookingState';
import { clear_token, clearMessage } from '../sharedActions';
import { reservationAtCheckIn } from '../trip/openReservation';
import * as actions from './actions';
import { standingOf, withPasses } from './checkedIn';
import { isOnSameWay, isSamePlace, renewPasses, withMoved } from './movedPasses';
import type { CheckInChoice, CheckInEntries, CheckInReservation, CheckInState } from './types';

/** The choice at its beginning: nobody has picked a seat. */
export const noChoice: CheckInChoice = { seats: [] };

const noEntries = (): CheckInEntries => ({ choices: {}, documents: {} });

/**
 * Being a function, it also serves as the handler for signing out: the state that it returns
 * replaces the whole old one.
 */
const initialState = (): CheckInState => ({
  entries: noEntries(),
  reservation: {},
  tickets: [],
  ticketsUser: [],
  passengers: [],
  healthCheckQuestionAnsweredPaxIds: [],
  searchedBoardingPasses: [],
  gonePasses: [],
});

/**
 * Each reservation goes through here before it is stored, so that it agrees with the passes known
 * by then.
 */
const withKnownPasses = <Held extends Pick<CheckInReservation, 'journeys' | 'passengerLegDetails'>>(
  { searchedBoardingPasses, gonePasses }: CheckInState,
  reservation: Held,
) => withPasses(reservation, searchedBoardingPasses, gonePasses);

/** Takes over what was read anew of the same reservation, and keeps the seats of the passengers who check in. */
function takeOver(state: CheckInState, found: ReservationView): void {
  const reservation = reservationAtCheckIn({ checkIn: state });
  // An answer that comes for another reservation, or after this one was cleared, changes nothing.
  if (!reservation || reservation.key !== found.key) return;
  // `typeCall` is taken out so that the spread below keeps the one from the first look-up, which a
  // later refresh uses again.
  const { typeCall, ...fresh } = withKnownPasses(state, found);
  // Fresh fields win, and fields that only the old reservation has stay. Journeys follow the fresh
  // list: with A and B before and B and C now, B is merged, C is added and A goes.
  state.reservation = {
    ...reservation,
    ...fresh,
    journeys: fresh.journeys.map((journey) => ({
      ...reservation.journeys.find(({ key }) => key === journey.key),
      ...journey,
    })),
  };
  const { journey } = state;
  state.passengers = state.passengers.map((passenger) => {
    const found = fresh.passengers.find(({ passengerKey }) => passengerKey === passenger.passengerKey);
    const { passengerKey: key, seatChoose, segmentNotSeat } = passenger;
    // Passengers may have checked in meanwhile, at the counter or on a phone of their own.
    const standing = journey && standingOf(journey, key, fresh.passengerLegDetails);
    // The order decides: fresh data goes over the old, the standing over both, and the seats
    // picked here come last so that no refresh undoes them. A passenger whom the fresh data lacks
    // keeps the old fields.
    return { ...passenger, ...found, ...standing, seatChoose, segmentNotSeat };
  });
}

/**
 * Handlers change a draft, which Redux Toolkit turns into a new state. The builder takes matchers
 * only after all cases.
 */
export const checkInReducer = createReducer(initialState, (builder) => {
  builder
    // Finding the reservation and checking in
    .addCase(actions.check_in_reservation, (state) => {
      state.reservation = {};
      state.tickets = [];
    })
    .addCase(actions.check_in_reservation_success, (state, { payload }) => {
      // Only a new look-up empties the entries; a refresh goes through `takeOver` and leaves them
      // alone.
      state.reservation = withKnownPasses(state, payload);
      state.entries = noEntries();
      state.healthCheckQuestionAnsweredPaxIds = [];
    })
    .addCase(actions.refreshCheckInReservationSuccess, (state, { payload }) => takeOver(state, payload))
    .addCase(actions.check_in_reservation_fail, (state) => {
      state.reservation = {};
    })
    .addCase(actions.clear_reservation, (state) => {
      // The searched passes and the account's list stay, as they aren't bound to this reservation.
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
      // The first news for a journey starts from no seats; later news changes only the fields that
      // it names.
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
      // Holds until passengers are chosen anew or the check-in is sent.
      state.isPaid = true;
    })
    .addCase(pay_ok, (state, { payload }) => {
      // Services that aren't paid yet are still wishes: the traveller may take them out again.
      if (isPaid(payload)) takeOver(state, payload.data);
    })
    .addCase(getReservationDetailsSuccess, (state, { payload }) => takeOver(state, payload.payment.data))
    .addCase(actions.check_in, (state) => {
      state.isPaid = undefined;
      // Kept from before the request: while its outcome is looked up, passengers already show as checked in by it.
      state.wereIn = state.passengers.filter(({ isCheckin }) => isCheckin).map((one) => one.passengerKey);
    })
    .addCase(actions.set_health_check_question_answered_pax_id, keepAs('healthCheckQuestionAnsweredPaxIds'))
    .addCase(actions.check_in_success, (state, { payload }) => {
      state.tickets = payload;
      // The account's list may have older passes for these flights, which hold for passengers who were checked in before.
      const before = state.ticketsUser;
      // A new pass without a code leaves the older one in `left` if its traveller is in `wereIn`.
      // Otherwise the older one goes.
      const { left, news } = renewPasses(before, payload, ({ key }) => state.wereIn?.includes(key) === true);
      const isListed = (pass: BoardingPassTicket) => before.some((one) => isSamePlace(one, pass));
      // The account's list gets no passes for flights that it didn't have, and none without a
      // code. An older pass for seat 12-A is thus replaced by one for 30-F only once that has its
      // code.
      state.ticketsUser = [...left, ...news.filter((pass) => pass.BCBP && isListed(pass))];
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
      // Must run before the next line, which overwrites the list that it compares with.
      state.tickets = withMoved(state.tickets, state.ticketsUser, payload);
      state.ticketsUser = payload;
    })
    .addCase(actions.get_boarding_pass_fail, keepAs('listMessage'))
    .addCase(actions.searchBoardingPassesSuccess, (state, { payload }) => {
      const before = state.searchedBoardingPasses;
      state.tickets = withMoved(state.tickets, before, payload);
      state.searchedBoardingPasses = payload;
      // Gathers the passes that earlier lists had and this one lacks for the same traveller and
      // journey. If MQ118 gives way to MQ120, it is kept here, and leaves again once a list brings
      // it back.
      state.gonePasses = [...state.gonePasses, ...before].filter(
        (pass) => !payload.some((one) => isOnSameWay(one, pass)),
      );
      const reservation = reservationAtCheckIn({ checkIn: state });
      // Comes last because it reads both lists that were just stored.
      if (reservation) state.reservation = withKnownPasses(state, reservation);
    })

    // Pages of the check-in may still be open, with the traveller's entries, when the traveller signs out.
    .addMatcher(isAnyOf(clear_token, deleteUserAccountOK), initialState)
    .addMatcher(isAnyOf(booking_ok, fetchMultiCityBookingTravelOptionsOk), (state) => {
      // Only the reservation goes here; passes and entries stay.
      state.reservation = undefined;
    });
});
