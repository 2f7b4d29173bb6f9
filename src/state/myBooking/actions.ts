import { createAction } from '@reduxjs/toolkit';
import type { AirportRecord } from '@/core/records/reference';
import type { DirectionCalendar, SelectedFlight } from '../booking/types';
import type {
  ChangeFlightSearch,
  JourneyView,
  OwnTripLookup,
  ReservationLookup,
  ReservationView,
} from './types';

interface BothAirports {
  from: AirportRecord | null | undefined;
  to: AirportRecord | null | undefined;
}

// The reservation
export const get_reservation = createAction<ReservationLookup>('GET_RESERVATION');
export const get_reservation_detail_history = createAction<OwnTripLookup>('GET_RESERVATION_DETAIL_HISTORY');
export const get_reservation_success = createAction<ReservationView>('GET_RESERVATION_SUCCESS');
export const get_reservation_fail = createAction<unknown>('GET_RESERVATION_FAIL');
/** Reads the open reservation again, which may have been paid or changed meanwhile; its page stays as it is until then. */
export const refreshReservation = createAction('REFRESH_RESERVATION');
export const refreshReservationFail = createAction<unknown>('REFRESH_RESERVATION_FAIL');
export const removeReservation = createAction('CLEAR_MYBOOKING_RESERVATION');
export const sendMailTrip = createAction<{ reservationCode: string; email: string }>('SEND_MAIL_TRIP');

// Change of flight
/** The journey to change; nothing once none is being changed any more. */
export const setEditFlight = createAction<JourneyView | undefined>('SET_EDIT_FLIGHT');
export const setDepartureMyBooking = createAction<Pick<BothAirports, 'from'>>('SET_DEPARTURE_MY_BOOKING');
export const setArrivalMyBooking = createAction<Pick<BothAirports, 'to'>>('SET_ARRIVAL_MY_BOOKING');
export const swapTripMyBooking = createAction<BothAirports>('SWAP_TRIP_MY_BOOKING');
export const searchFlightEdit = createAction<ChangeFlightSearch>('SEARCH_FLIGHT_EDIT');
export const search_flight_edit_success = createAction<{
  travelOptionDeparture: DirectionCalendar;
  cache: ChangeFlightSearch;
}>('SEARCH_FLIGHT_EDIT_SUCCESS');
export const selectFlight = createAction<SelectedFlight | undefined>('SELECT_FLIGHT');
