/*
 * Names the events of the booking flow: loading airports, filling in the search form, storing and
 * choosing flights, entering passengers, finishing or giving up. Nothing is computed here; an
 * action carries a typed payload to whatever listens for its type. The failure actions carry
 * `unknown`, which has to be narrowed before use. Two successes, that of a plain search and that
 * of a multi-city search, also get a fresh `tripId` in `meta`, while results that are added later
 * don't.
 */
import { createAction, nanoid } from '@reduxjs/toolkit';
import type { NonCombinableFare } from '@/core/records/flights';
import type { AirportGroup, AirportRecord } from '@/core/records/reference';
import type { BookingType } from '@/core/trips';
import type {
  BookingSearchRequest,
  BookingSearchResult,
  BookingState,
  DirectionCalendar,
  MultiCityBookingCityPair,
  MultiCityLegCalendar,
  MultiCitySearch,
  PassengerFormData,
  PaxCounts,
  SelectedFlight,
} from './types';

/**
 * An end that isn't chosen is null, not a missing key, so one payload can describe a trip that is
 * only half filled in.
 */
interface BothAirports {
  from: AirportRecord | null;
  to: AirportRecord | null;
}

// Airports and search form
export const getAirports = createAction('GET_AIRPORTS');
/**
 * The type strings are spelled differently from the constants, so listen by the creator itself
 * instead of typing the string again.
 */
export const airport_ok = createAction<{ data: AirportGroup[] }>('GET_AIR_PORT_OK');
export const airport_fail = createAction<unknown>('GET_AIR_PORT_FAIL');
export const arrival_ok = createAction<{ data: AirportGroup[] }>('GET_ARRIVED_AIR_PORT');
export const arrival_fail = createAction<unknown>('GET_ARRIVED_AIR_PORT_FAIL');
/**
 * Needs no more than the `airportID`, so the arrivals can be asked for again without choosing the
 * departure anew.
 */
export const getArrivalByDepartureCode = createAction<{ from: { airportID: string } }>(
  'GET_ARRIVAL_BY_DEPARTURECODE',
);
/**
 * A new departure also makes the arrivals load; with `from` null nothing is requested.
 */
export const setDeparture = createAction<Pick<BothAirports, 'from'> & { isSuggested?: boolean }>(
  'SET_DEPARTURE',
);
/**
 * Unlike `setDeparture` and `setTrip`, this doesn't reload the arrivals, since that list depends
 * on the departure alone.
 */
export const setArrival = createAction<Pick<BothAirports, 'to'>>('SET_ARRIVAL');
/**
 * Both ends change in one step. Because `from` changes too, the arrivals are loaded again, which
 * two separate actions would have to take care of.
 */
export const setTrip = createAction<BothAirports>('SWAP_TRIP');
export const setCabinClass = createAction<string | null>('SET_CABIN_CLASS');
export const updatePax = createAction<PaxCounts>('UPDATE_PAX');
/**
 * The payload is cut from `BookingState`, so both dates are set together and their types follow
 * the state.
 */
export const setBookingDate =
  createAction<Pick<BookingState, 'dateStart' | 'dateReturn'>>('SET_BOOKING_DATE');
export const setBookingType = createAction<{ type: BookingType }>('SET_BOOKING_TYPE');
export const setDataBookingCheapest = createAction<{ type: BookingType; pax: PaxCounts }>(
  'SET_DATA_BOOKING_CHEAPEST',
);

/** Begins a trip with the flights that were found. It gets a name of its own, by which its payments know it. */
const beginTrip = <Payload>(payload: Payload) => ({ payload, meta: { tripId: nanoid() } });

// Search and chosen flights
export const booking_ok = createAction('SEARCH_BOOKING_OK', beginTrip<BookingSearchResult>);
export const booking_fail = createAction<unknown>('BOOKING_FAIL');
export const load_more = createAction<BookingSearchRequest>('GET_MORE_FLIGHT');
/**
 * Has no `beginTrip`, unlike `booking_ok`: the results join the trip that is already under way,
 * and a new `tripId` would part it from its payments.
 */
export const add_more_data = createAction<BookingSearchResult>('BOOKING_MORE');
export const setDepartureFly = createAction<SelectedFlight>('DEPARTURE_FLY_BOOKING');
export const setArrivalFly = createAction<SelectedFlight>('ARRIVED_FLY_BOOKING');
/** The chosen fare that had this key until now, as its list holds it by now. */
export const renewFare = createAction<{ before: string; now: SelectedFlight }>('RENEW_FARE');
/**
 * `undefined` is a valid payload, so the calendar of the way back can be taken away by the same
 * action that sets it.
 */
export const setTravelBookingReturn = createAction<DirectionCalendar | undefined>(
  'SET_TRAVEL_BOOKING_RETURN',
);
export const filterNonCombinableFares = createAction<NonCombinableFare[]>('FILTER_NON_COMBINABLE_FARES');

// Passengers
export const setPassengers = createAction<PassengerFormData[]>('PASSENGERS');
/** Says, after `setPassengers`, whether the passengers' forms were found in order. */
export const setPassengersChecked = createAction<boolean>('SET_PASSENGERS_CHECKED');
export const setPassengersFormEdited = createAction<boolean>('SET_PASSENGERS_FORM_EDITED');
export const setMappedUserInfoToPassengersForm = createAction<boolean>(
  'SET_MAPPED_USER_INFO_TO_PASSENGERS_FORM',
);
export const setReceivePromotion = createAction<boolean>('SET_RECEIVE_PROMOTION');
/**
 * One action serves several switches: `key` tells which of them `value` is for.
 */
export const set_send_booking_code = createAction<{ key: string; value: boolean }>('SET_SEND_BOOKING_CODE');

// The booking's end
/** Marks the booking as finished, so that the search form starts empty. */
export const clear_choose_flight = createAction('CLEAR_CHOOSE_FLIGHT');
/** Gives up a booking attempt. */
export const reset = createAction('RESET');

// Multi-city
export const fetchMultiCityBookingAvailableDates = createAction<MultiCityBookingCityPair>(
  'FETCH_MULTI_CITY_BOOKING_AVAILABLE_DATES',
);
export const fetchMultiCityBookingTravelOptions = createAction<MultiCitySearch>(
  'FETCH_MULTI_CITY_BOOKING_TRAVEL_OPTIONS',
);
export const fetchMultiCityBookingTravelOptionsOk = createAction(
  'FETCH_MULTI_CITY_BOOKING_TRAVEL_OPTIONS_OK',
  beginTrip<MultiCityLegCalendar[]>,
);
export const fetchMultiCityBookingTravelOptionsFailed = createAction<unknown>(
  'FETCH_MULTI_CITY_BOOKING_TRAVEL_OPTIONS_FAILED',
);
/**
 * Brings the calendar of a single leg, where the first answer brings an array of them. It makes no
 * `tripId`, because the trip goes on.
 */
export const fetchMoreMultiCityBookingTravelOptionsOk = createAction<MultiCityLegCalendar>(
  'FETCH_MORE_MULTI_CITY_BOOKING_TRAVEL_OPTIONS_OK',
);
/** Without `data` the leg's choice is removed. */
export const selectMultiCityBookingFlight = createAction<{ flightIndex: number; data?: SelectedFlight }>(
  'SELECT_MULTI_CITY_BOOKING_FLIGHT',
);
export const resetMultiCityBooking = createAction('RESET_MULTI_CITY_BOOKING');
