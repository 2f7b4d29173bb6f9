/*
 * Holds a booking in the making, from the search form through results, chosen flights and
 * passengers to vouchers, for round trips and multi-city trips alike. The answer to a search is
 * the turning point: it stores the calendars, makes blank passenger forms from `pax` and drops
 * what belonged to the search before, so `pax` must be set by then. Later actions choose flights,
 * add days and mark the passengers as checked, a mark that another flight takes back. The handlers
 * change `state` directly, which is allowed because `createReducer` hands them an Immer draft.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { App } from '@/core/airline/app';
import type { CabinClassRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { check_in_reservation_success } from '../checkIn/actions';
import { isFilled } from '../emptyRecord';
import { keepAs } from '../keepAs';
import { getCabinClassesSuccess } from '../main/actions';
import { get_reservation_success, searchFlightEdit } from '../myBooking/actions';
import { checkVoucher, pay_fail, voucherDel, voucherFail, voucherOk } from '../payment/actions';
import { saysSoldOut } from '../payment/soldOut';
import { chooseFlight, clear_token } from '../sharedActions';
import * as actions from './actions';
import { asListed } from './asListed';
import { mergeCalendar } from './mergeCalendar';
import { initDataPassengers } from './passengerForms';
import { type BookingState, type MultiCityBooking, SearchStatus, type SelectedFlight } from './types';

/**
 * A function, so that each reset gets new lists instead of sharing them with an earlier state.
 */
const noMultiCityBooking = (): MultiCityBooking => ({
  travelOptions: [],
  selectedFlights: [],
});

/**
 * `createReducer` takes a function too and calls it when there is no state yet.
 */
const initialState = (): BookingState => ({
  departures: [],
  arrivals: [],
  promotion: true,
  from: null,
  to: null,
  cabinClass: null,
  pax: { adult: 1, children: 0, infant: 0 },
  type: BookingType.RoundTrip,
  passengers: [],
  dateStart: '',
  dateReturn: '',
  promoCode: null,
  departureFlight: null,
  arrivalFlight: null,
  booking: SearchStatus.IdleOrRunning,
  findFlightLoading: false,
  isFetchingCityPairs: false,
  voucher_loading: false,
  voucher_data: null,
  final: false,
  sendReservation: { email: true },
  nonCombinableFares: [],
  passengersFormEdited: false,
  arePassengersChecked: false,
  mappedUserInfoToPassengersForm: false,
  multiCityBooking: noMultiCityBooking(),
});

/** The cabin to begin with: the airline's default, else all, else economy. Nobody flies in business because it is listed first. */
export function defaultCabinClass(classes: readonly CabinClassRecord[]): string | null {
  const { enabled, defaultCabinClass: wanted } = App.configsCabinClassSelector;
  const codes = classes.map(({ code }) => code);
  // The first candidate that is offered wins. A selector that is off puts false in the first
  // place, which is skipped. With F as the default and C and Y on offer, F and `all` are passed
  // over and Y is found before C; an empty list gives null.
  return [enabled && wanted, 'all', 'Y', ...codes].find((code) => code && codes.includes(code)) || null;
}

/** Forgets the vouchers of a trip, with a check that is still running. */
function forgetVouchers(state: BookingState): void {
  state.voucher_data = null;
  // Without this, the loading flag would stay on if the answer to a running check never came to be
  // handled.
  state.voucher_loading = false;
}

/**
 * A flight that isn't chosen may be null or undefined, depending on the action that cleared it, so
 * both must be read as none.
 */
type Flight = SelectedFlight | null | undefined;

/** Has the passengers checked again for another flight: ages count from its day, and small aircraft ask what everybody weighs. */
function checkPassengersFor(state: BookingState, before: Flight, after: Flight): void {
  // Keys are compared, not objects, so choosing the same flight again keeps the check. Two missing
  // flights count as the same.
  if (before?.key !== after?.key) state.arePassengersChecked = false;
}

/** Forgets the fares of the chosen days, after somebody was faster: they are asked for anew once they are looked at. */
function forgetChosenDays(state: BookingState): void {
  const { travelOptions, selectedFlights } = state.multiCityBooking;
  // Pairs each calendar with the flight chosen from it. The legs of a multi-city trip are matched
  // by position, which is why `selectedFlights` must keep its places.
  const lists = [
    [state.travelOptionDeparture, state.departureFlight],
    [state.travelOptionReturn, state.arrivalFlight],
    ...travelOptions.map((leg, index) => [leg, selectedFlights[index]] as const),
  ] as const;
  for (const [calendar, chosen] of lists) {
    // The calendar may be missing or an empty object when a direction wasn't searched; `isFilled`
    // keeps those from being read. Only the chosen day is deleted, and the others keep their
    // fares.
    if (chosen && isFilled(calendar)) delete calendar.data[chosen.flight.departureDate];
  }
}

export const bookingReducer = createReducer(initialState, (builder) => {
  builder
    // Airports and search form
    // A failed load leaves the airports of before: after a failed change of language flights can still be searched.
    .addCase(actions.airport_ok, (state, { payload }) => {
      state.departures = payload.data;
      state.from = asListed(payload.data)(state.from);
      state.to = asListed(payload.data)(state.to);
    })
    .addCase(actions.getArrivalByDepartureCode, (state) => {
      // Stays on until `arrival_ok` or `arrival_fail`, so both of them have to turn it off.
      state.isFetchingCityPairs = true;
    })
    .addCase(actions.arrival_ok, (state, { payload }) => {
      state.arrivals = payload.data;
      state.findFlightLoading = false;
      state.isFetchingCityPairs = false;
    })
    .addCase(actions.arrival_fail, (state) => {
      // Unlike the airports, the arrivals don't survive a failed load: they depend on the
      // departure, and the held ones may belong to another.
      state.arrivals = [];
      state.findFlightLoading = false;
      state.isFetchingCityPairs = false;
    })
    .addCase(actions.setDeparture, (state, { payload }) => {
      state.from = payload.from;
      // Choosing a departure turns the loading flag on, and the answer about its arrivals ends it.
      // Clearing the departure turns it off at once, as no arrivals are awaited then.
      state.findFlightLoading = !!payload.from;
      state.isFromSuggested = payload.isSuggested;
    })
    .addCase(actions.setArrival, (state, { payload }) => {
      state.to = payload.to;
    })
    .addCase(actions.setTrip, (state, { payload }) => {
      state.from = payload.from;
      state.to = payload.to;
    })
    .addCase(getCabinClassesSuccess, (state, { payload }) => {
      // The classes are loaded more than once while the app starts.
      const isOffered = payload.some(({ code }) => code === state.cabinClass);
      // Only somebody's own choice is kept, and only while it is offered. A default is worked out
      // anew with each load, so it can still change from Y to `all` when a later list has it.
      if (state.isCabinClassChosen && isOffered) return;
      state.cabinClass = defaultCabinClass(payload);
      // The lost choice is forgotten for good: if the chosen cabin is offered again later, it
      // doesn't come back by itself.
      state.isCabinClassChosen = false;
    })
    .addCase(actions.setCabinClass, (state, { payload }) => {
      state.cabinClass = payload;
      state.isCabinClassChosen = true;
    })
    .addCase(actions.setBookingDate, (state, { payload }) => {
      state.dateStart = payload.dateStart;
      state.dateReturn = payload.dateReturn;
    })
    .addCase(actions.setBookingType, (state, { payload }) => {
      state.type = payload.type;
    })
    .addCase(actions.setDataBookingCheapest, (state, { payload }) => {
      state.type = payload.type;
      state.pax = payload.pax;
      // The finder is a step of the next booking: the last one must not count, be it finished or given up.
      state.final = false;
      state.booking = SearchStatus.IdleOrRunning;
    })
    .addCase(actions.updatePax, keepAs('pax'))
    .addCase(searchFlightEdit, (state, { payload }) => {
      state.pax = payload.pax;
    })

    // Search and chosen flights
    .addCase(chooseFlight, (state, { payload }) => {
      state.currency = payload.currency;
      state.pax = payload.pax;
      state.type = payload.type;
      state.dateStart = payload.dateStart;
      // Missing values overwrite the old ones, so a trip without a return or a promo code doesn't
      // inherit those of the trip before.
      state.dateReturn = payload.dateReturn ?? '';
      state.promoCode = payload.promoCode ?? null;
      state.booking = SearchStatus.IdleOrRunning;
      state.promotion = true;
    })
    .addCase(actions.booking_ok, (state, { payload, meta }) => {
      state.tripId = meta.tripId;
      state.travelOptionDeparture = payload.travelOptionDeparture;
      state.travelOptionReturn = payload.travelOptionReturn;
      state.cache_booking = payload.cache;
      state.booking = SearchStatus.HasResults;
      // From here on, everything that was tied to the search before is cleared. This happens only
      // when an answer has arrived, so a failed search leaves flights, passengers and vouchers as
      // they were.
      forgetVouchers(state);
      state.nonCombinableFares = [];
      state.final = false;
      state.passengersFormEdited = false;
      state.arePassengersChecked = false;
      state.mappedUserInfoToPassengersForm = false;
      state.departureFlight = undefined;
      state.arrivalFlight = null;
      // The counts come from the state, not from the answer: two adults and an infant in `pax`
      // make three blank forms.
      state.passengers = initDataPassengers(state.pax);
      state.multiCityBooking = noMultiCityBooking();
    })
    .addCase(actions.booking_fail, (state) => {
      // Without results the old calendars must go as well, or the fares of another search would
      // still be on offer.
      state.travelOptionDeparture = undefined;
      state.travelOptionReturn = undefined;
      state.booking = SearchStatus.Failed;
    })
    .addCase(actions.add_more_data, (state, { payload }) => {
      // `p` names the directions that were loaded. A direction is merged only if both sides have a
      // calendar, so late days can't create one for a way that wasn't searched.
      for (const direction of payload.p) {
        const held = state[direction];
        const loaded = payload[direction];
        if (isFilled(held) && isFilled(loaded)) mergeCalendar(held, loaded);
      }
    })
    .addCase(actions.setDepartureFly, (state, { payload }) => {
      // Has to run before the assignment; afterwards the old and the new flight would be the same
      // and the check would never be taken back.
      checkPassengersFor(state, state.departureFlight, payload);
      state.departureFlight = payload;
    })
    .addCase(actions.setArrivalFly, (state, { payload }) => {
      checkPassengersFor(state, state.arrivalFlight, payload);
      state.arrivalFlight = payload;
    })
    .addCase(actions.renewFare, (state, { payload: { before, now } }) => {
      const { multiCityBooking } = state;
      // Swaps the flight wherever the old key is found and leaves all others as they are.
      // `checkPassengersFor` isn't called, so the passengers stay checked even though the key may
      // differ.
      const renewed = <Chosen extends Flight>(chosen: Chosen) => (chosen?.key === before ? now : chosen);
      state.departureFlight = renewed(state.departureFlight);
      state.arrivalFlight = renewed(state.arrivalFlight);
      // `map` keeps each flight at its index, and emptied places stay empty.
      multiCityBooking.selectedFlights = multiCityBooking.selectedFlights.map(renewed);
    })
    .addCase(actions.setTravelBookingReturn, keepAs('travelOptionReturn'))
    .addCase(actions.filterNonCombinableFares, keepAs('nonCombinableFares'))

    // Passengers
    .addCase(actions.setPassengers, (state, { payload }) => {
      state.passengers = payload;
      // New form data hasn't been checked yet, whatever was true of the data before.
      state.arePassengersChecked = false;
    })
    .addCase(actions.setPassengersChecked, keepAs('arePassengersChecked'))
    .addCase(actions.setPassengersFormEdited, keepAs('passengersFormEdited'))
    .addCase(actions.setMappedUserInfoToPassengersForm, keepAs('mappedUserInfoToPassengersForm'))
    .addCase(actions.setReceivePromotion, keepAs('promotion'))
    .addCase(actions.set_send_booking_code, (state, { payload }) => {
      state.sendReservation[payload.key] = payload.value;
    })

    // Vouchers and the booking's end
    .addCase(checkVoucher, (state) => {
      state.voucher_loading = true;
      // A voucher that counts already is only looked at again.
      if (!Array.isArray(state.voucher_data)) state.voucher_data = null;
    })
    .addCase(voucherOk, (state, { payload }) => {
      state.voucher_loading = false;
      state.voucher_data = payload.vouchers;
    })
    .addCase(voucherFail, (state, { payload }) => {
      state.voucher_loading = false;
      // If the failure leaves it open whether the voucher is valid, vouchers accepted earlier
      // stay. A definite failure replaces them with the voucher it reports, or with null.
      const isKept = payload.isUnsure && Array.isArray(state.voucher_data);
      if (!isKept) state.voucher_data = payload.voucher ?? null;
    })
    .addCase(voucherDel, forgetVouchers)
    .addCase(actions.clear_choose_flight, (state) => {
      state.dateStart = '';
      state.dateReturn = '';
      // Marks the booking as finished until a new search or a reset. The chosen departure and
      // arrival flights stay in the state, as do the passengers.
      state.final = true;
      state.multiCityBooking = noMultiCityBooking();
    })
    .addCase(actions.reset, (state) => {
      // Clears results, flights, passengers and vouchers. What was entered in the search form,
      // such as airports, dates and `pax`, is left for the next search, and the multi-city part
      // has a reset of its own.
      state.booking = SearchStatus.IdleOrRunning;
      state.departureFlight = null;
      state.arrivalFlight = null;
      state.passengers = [];
      state.final = false;
      state.travelOptionDeparture = undefined;
      state.travelOptionReturn = undefined;
      forgetVouchers(state);
      state.promotion = true;
    })

    .addCase(pay_fail, (state, { payload: error }) => {
      // Any other refusal, such as that of a card, says nothing about the fares, so the loaded
      // days are kept.
      if (saysSoldOut(error)) forgetChosenDays(state);
    })

    // Multi-city
    .addCase(actions.fetchMultiCityBookingTravelOptions, (state, { payload }) => {
      state.currency = payload.currency;
      state.type = BookingType.MultiCity;
      state.pax = payload.pax;
      state.booking = SearchStatus.IdleOrRunning;
      // Here the old flights and vouchers go as soon as the search starts, not with its answer as
      // in `booking_ok`. The passengers are replaced only once the answer is there.
      state.departureFlight = undefined;
      state.arrivalFlight = undefined;
      forgetVouchers(state);
      state.mappedUserInfoToPassengersForm = false;
      state.multiCityBooking = noMultiCityBooking();
    })
    .addCase(actions.fetchMultiCityBookingTravelOptionsOk, (state, { payload, meta }) => {
      state.tripId = meta.tripId;
      state.multiCityBooking.travelOptions = payload;
      state.booking = SearchStatus.HasResults;
      // A round trip finished before may have left this set, and the new trip would then count as
      // finished too.
      state.final = false;
      state.passengersFormEdited = false;
      state.arePassengersChecked = false;
      state.passengers = initDataPassengers(state.pax);
    })
    .addCase(actions.fetchMultiCityBookingTravelOptionsFailed, (state) => {
      state.multiCityBooking.travelOptions = [];
      state.booking = SearchStatus.Failed;
    })
    .addCase(actions.fetchMoreMultiCityBookingTravelOptionsOk, (state, { payload }) => {
      // The leg is found by its `cityPairIndex`, not by its place in the list. An answer for a leg
      // that is no longer there is dropped.
      const leg = state.multiCityBooking.travelOptions.find(
        ({ cityPairIndex }) => cityPairIndex === payload.cityPairIndex,
      );
      if (leg) mergeCalendar(leg, payload);
      state.final = false;
    })
    .addCase(actions.selectMultiCityBookingFlight, (state, { payload: { flightIndex, data } }) => {
      const { selectedFlights } = state.multiCityBooking;
      checkPassengersFor(state, selectedFlights[flightIndex], data);
      // Taking a flight out sets its place to undefined instead of removing it, so the flights
      // after it keep their index. The condition prevents an empty write past the end: clearing
      // index 5 of three flights would otherwise stretch the list.
      if (data || selectedFlights[flightIndex]) selectedFlights[flightIndex] = data;
    })
    .addCase(actions.resetMultiCityBooking, (state) => {
      state.multiCityBooking = noMultiCityBooking();
      state.booking = SearchStatus.IdleOrRunning;
    })

    // The trip outlives a logout, and asks anew who is travelling.
    .addCase(clear_token, (state) => {
      // Blank forms replace the filled ones, in the number that `pax` asks for. If there were none
      // yet, the list stays empty, as forms are made only with a search answer.
      state.passengers = state.passengers.length ? initDataPassengers(state.pax) : [];
      state.passengersFormEdited = false;
      state.arePassengersChecked = false;
      state.mappedUserInfoToPassengersForm = false;
      state.sendReservation = { email: true };
      state.promoCode = null;
      forgetVouchers(state);
    })
    // The trip of an opened reservation begins with what the search forms hold, which isn't about it.
    .addMatcher(isAnyOf(get_reservation_success, check_in_reservation_success), (state) => {
      state.departureFlight = undefined;
      state.passengers = [];
      forgetVouchers(state);
      state.multiCityBooking = noMultiCityBooking();
    });
});
