import { createReducer, isAnyOf, type PayloadAction } from '@reduxjs/toolkit';
import { isEqual } from 'es-toolkit';
import {
  fetchMultiCityBookingTravelOptions,
  renewFare,
  selectMultiCityBookingFlight,
  setArrivalFly,
  setDepartureFly,
  setPassengers,
} from '../booking/actions';
import type { SelectedFlight } from '../booking/types';
import { check_in_fail, clear_reservation } from '../checkIn/actions';
import { isFilled } from '../emptyRecord';
import { keepAs } from '../keepAs';
import {
  get_reservation,
  get_reservation_detail_history,
  selectFlight,
  setEditFlight,
} from '../myBooking/actions';
import { chooseFlight } from '../sharedActions';
import { servicesIn } from '../trip/journeys';
import { nothing, wishesOf, withWishes } from '../trip/wishes';
import * as actions from './actions';
import type {
  AncillaryChoice,
  ChosenAncillaries,
  MultiCityServices,
  SeatsByTrip,
  ServiceState,
  TripKey,
} from './types';

const noSeats = (): SeatsByTrip => ({ departure: [], return: [] });

const noMultiCityServices = (): MultiCityServices => ({
  ancillaries: [],
  seats: [],
  chosenAncillaries: {},
  chosenAncillariesCache: {},
  chosenSeats: [],
  chosenSeatsCache: [],
  loadingSeats: false,
  passengerHasSelectedAncillary: {},
});

/** The services of a new tour, which holds nothing yet, unlike an opened reservation. */
const nothingBooked = (): MultiCityServices => ({
  ...noMultiCityServices(),
  chosenAncillariesCache: undefined,
  chosenSeatsCache: undefined,
});

const initialState = (): ServiceState => ({
  seats: {},
  seatsChoose: noSeats(),
  seatsChooseCache: noSeats(),
  chooseAncillary: {},
  chooseAncillaryCache: {},
  ancillary: {},
  insurance: null,
  CardInsurance: {},
  loadingSeatMap: false,
  awaitedSeatMaps: 0,
  serviceRequests: [],
  multiCityBooking: noMultiCityServices(),
});

/** The free luggage that comes with the fare, as the only choice; nothing when there is none. */
const onlyBaggage = (baggage: AncillaryChoice[]): ChosenAncillaries =>
  baggage.length ? { Baggage: baggage } : {};

function forgetOffers(state: ServiceState): void {
  state.seats = {};
  state.ancillary = {};
}

const noHoldings = () => ({ extras: {}, seats: [], choosing: [], isTour: false });

/** Forgets what is wished for: the next choice begins with what is held. */
function forgetWishes(state: ServiceState): void {
  state.heldFrom = undefined;
  state.setAside = undefined;
  state.newFlight = undefined;
  state.seatsChoose = noSeats();
  state.seatsChooseCache = {};
  state.chooseAncillary = {};
  state.chooseAncillaryCache = {};
}

type OfJourney = { journey: { index: number } };

/** The choices that aren't gone. Kinds of which nothing is left go, too. */
const without = (chosen: ChosenAncillaries, isGone: (choice: OfJourney) => boolean): ChosenAncillaries =>
  Object.fromEntries(
    Object.entries(chosen)
      .map(([kind, choices]) => [kind, choices.filter((choice) => !isGone(choice))] as const)
      .filter(([, choices]) => choices.length),
  );

const directionOf = { departureFlight: 'departure', arrivalFlight: 'return' } as const;

/** An insurance covers the whole trip. Whoever has chosen it still wants it, at the price that it has by now. */
function priceInsuranceAgain(state: ServiceState): void {
  state.insurance = null;
}

/** Begins with another trip: all that was offered and chosen goes. The special service requests hold for every trip. */
function startTrip(state: ServiceState): void {
  forgetOffers(state);
  forgetWishes(state);
  state.insurance = null;
  state.CardInsurance = {};
  state.isInsuranceDeclined = false;
  state.multiCityBooking = noMultiCityServices();
}

/**
 * Another fare may only be looked at. What was chosen for the one before stays until the offers of the new one are
 * there; `journeysOf` says what of it counts meanwhile.
 */
const lookAtFare =
  (trip: TripKey) =>
  (state: ServiceState, { payload: { fareOption } }: PayloadAction<SelectedFlight>): void => {
    if (state.ancillary[trip]?.bookingKey?.includes(fareOption.bookingKey)) return;
    delete state.seats[directionOf[trip]];
    priceInsuranceAgain(state);
  };

function settleSeatMap(state: ServiceState): void {
  state.awaitedSeatMaps = Math.max(0, state.awaitedSeatMaps - 1);
  state.loadingSeatMap = state.awaitedSeatMaps > 0;
}

export const serviceReducer = createReducer(initialState, (builder) => {
  builder
    // Seats
    .addCase(actions.getSeatCheckin, forgetOffers)
    .addCase(actions.get_seat_ok, (state, { payload }) => {
      Object.assign(state.seats, payload.seats);
      settleSeatMap(state);
    })
    .addCase(actions.get_seat_fail, (state, { payload }) => {
      // Luggage and meals don't depend on the seat map, so they stay on offer.
      delete state.seats[payload];
      settleSeatMap(state);
    })
    .addCase(actions.setSeatsChoose, (state, { payload }) => {
      state.seatsChoose = payload.seatsChoose;
    })
    .addCase(actions.clearSeat, (state) => {
      state.seats = {};
      state.seatsChoose = { ...noSeats(), ...state.seatsChooseCache };
      state.multiCityBooking.seats = [];
      state.multiCityBooking.chosenSeats = state.multiCityBooking.chosenSeatsCache ?? [];
    })
    .addCase(check_in_fail, (state) => {
      // Somebody may have been faster: whoever goes back to their seat sees which are still free.
      state.seats = {};
    })
    .addCase(setEditFlight, (state) => {
      forgetOffers(state);
      forgetWishes(state);
      state.CardInsurance = {};
    })
    .addCase(selectFlight, (state, { payload }) => {
      if (payload?.fareOption.bookingKey === state.newFlight?.bookingKey) return;
      // Extras are sold for a fare. What was wished for on another flight waits until it is known what this one has.
      const { heldFrom = noHoldings(), newFlight } = state;
      const { added: latest } = wishesOf(heldFrom, servicesIn(state, heldFrom.isTour));
      const added = withWishes(newFlight?.waiting ?? nothing, { added: latest, givenUp: nothing });
      forgetWishes(state);
      state.heldFrom = noHoldings();
      state.chooseAncillary = added.extras;
      state.seatsChoose.departure = [...added.seats];
    })
    // What was offered for a fare still is, when the fare has a new key.
    .addCase(renewFare, ({ newFlight, ancillary, multiCityBooking }, { payload: { before, now } }) => {
      const offers = [
        ...Object.values(ancillary),
        ...multiCityBooking.ancillaries.map(({ ancillaries }) => ancillaries),
      ];
      for (const offer of offers) {
        offer.bookingKey = offer.bookingKey?.map((key) => (key === before ? now.key : key));
      }
      if (newFlight?.bookingKey === before) newFlight.bookingKey = now.key;
    })
    .addCase(actions.setNewFlightOffer, keepAs('newFlight'))

    // Luggage, meals and the like
    .addCase(actions.getAncillary, (state, { payload }) => {
      // What is known about a fare holds until it is read again.
      if (!state.ancillary[payload.keyTrip]?.bookingKey?.includes(payload.key)) {
        delete state.ancillary[payload.keyTrip];
        delete state.seats[directionOf[payload.keyTrip]];
      }
    })
    .addCase(actions.get_ancillary_ok, (state, { payload }) => {
      const { ancillary, defaultBaggage, journeyIndex } = payload;
      const trip = journeyIndex === 1 ? 'departureFlight' : 'arrivalFlight';
      // Seats were chosen for this fare all the same.
      const wasMissing = state.ancillary[trip]?.isMissing;
      Object.assign(state.ancillary, ancillary);
      if (!defaultBaggage) return;
      // Extras are sold for a fare: with another one they can't be had any more, and nobody may be charged for them.
      const chosen = without(state.chooseAncillary, ({ journey }) => journey.index === journeyIndex);
      if (!wasMissing) state.seatsChoose[directionOf[trip]] = [];
      const { Baggage = [], ...others } = chosen;
      const free = Object.values(ancillary).flatMap(({ defaultChooseBaggage }) => defaultChooseBaggage);
      state.chooseAncillary = { ...others, ...onlyBaggage([...Baggage, ...free]) };
    })
    .addCase(actions.setAncillary, (state, { payload }) => {
      state.chooseAncillary = payload.chooseAncillary;
    })
    .addCase(actions.getServiceRequestsOk, keepAs('serviceRequests'))

    // Insurance
    .addCase(actions.setInsurance, (state, { payload }) => {
      state.insurance = payload.data;
      // Who had chosen it already has it at the new price, and who had declined it isn't insured after all.
      const isOptedIn = payload.insuranceOptIn && !state.isInsuranceDeclined;
      const isChosen = isOptedIn || isFilled(state.CardInsurance);
      state.CardInsurance = isChosen ? payload.data : {};
    })
    .addCase(setPassengers, priceInsuranceAgain)
    .addCase(actions.get_insurance_fail, (state) => {
      state.insurance = {};
      state.CardInsurance = {};
    })
    .addCase(actions.chooseInsurance, (state, { payload }) => {
      state.CardInsurance = payload.data;
      state.isInsuranceDeclined = !isFilled(payload.data);
    })

    // Multi-city
    .addCase(actions.fetchMultiCityBookingAncillariesOk, ({ multiCityBooking }, { payload: legs }) => {
      const isOfOtherFare = ({ journey: { index } }: OfJourney) => {
        const leg = legs[index - 1];
        const before = multiCityBooking.ancillaries[index - 1]?.ancillaries;
        return Boolean(leg?.defaultBaggage) && !isEqual(before?.bookingKey, leg?.ancillaries.bookingKey);
      };
      multiCityBooking.chosenAncillaries = without(multiCityBooking.chosenAncillaries, isOfOtherFare);
      multiCityBooking.chosenSeats = multiCityBooking.chosenSeats.filter((seat) => !isOfOtherFare(seat));
      multiCityBooking.ancillaries = legs;
      const { Baggage = [], ...others } = multiCityBooking.chosenAncillaries;
      const hasBags = new Set(Baggage.map(({ journey }) => journey.index));
      const freeBaggage = legs.flatMap((leg) =>
        leg.defaultBaggage && !hasBags.has(leg.journeyIndex) ? leg.ancillaries.defaultChooseBaggage : [],
      );
      multiCityBooking.chosenAncillaries = { ...others, ...onlyBaggage([...Baggage, ...freeBaggage]) };
    })
    .addCase(actions.setMultiCityBookingSelectedAncillaries, ({ multiCityBooking }, { payload }) => {
      multiCityBooking.chosenAncillaries = payload;
    })
    .addCase(actions.setMultiCityBookingPassengerChosenAncillary, ({ multiCityBooking }, { payload }) => {
      multiCityBooking.passengerHasSelectedAncillary = payload;
    })
    .addCase(actions.fetchMultiCityBookingSeatSelections, ({ multiCityBooking }) => {
      multiCityBooking.seats = [];
      multiCityBooking.loadingSeats = true;
    })
    .addCase(actions.fetchMultiCityBookingSeatSelectionsOk, ({ multiCityBooking }, { payload: legs }) => {
      multiCityBooking.seats = legs;
      multiCityBooking.loadingSeats = false;
    })
    .addCase(actions.fetchMultiCityBookingSeatSelectionsFailed, ({ multiCityBooking }) => {
      multiCityBooking.seats = [];
      multiCityBooking.loadingSeats = false;
    })
    .addCase(actions.setMultiCityBookingSelectedSeats, ({ multiCityBooking }, { payload }) => {
      multiCityBooking.chosenSeats = payload;
    })

    // Another fare is looked at, or another trip begins
    .addCase(setDepartureFly, lookAtFare('departureFlight'))
    .addCase(setArrivalFly, lookAtFare('arrivalFlight'))
    .addCase(selectMultiCityBookingFlight, (state, { payload: { flightIndex, data } }) => {
      const offers = state.multiCityBooking.ancillaries[flightIndex]?.ancillaries;
      if (!data || !offers || offers.bookingKey?.includes(data.fareOption.bookingKey)) return;
      state.multiCityBooking.seats = [];
      priceInsuranceAgain(state);
    })
    .addMatcher(isAnyOf(chooseFlight, fetchMultiCityBookingTravelOptions), (state) => {
      startTrip(state);
      state.multiCityBooking = nothingBooked();
    })
    .addMatcher(
      isAnyOf(actions.getAncillary, actions.fetchMultiCityBookingAncillaries),
      ({ multiCityBooking }) => {
        multiCityBooking.passengerHasSelectedAncillary = {};
      },
    )
    .addMatcher(isAnyOf(actions.getSeat, actions.getSeatMMB, actions.getSeatCheckin), (state) => {
      state.awaitedSeatMaps += 1;
      state.loadingSeatMap = true;
    })
    .addMatcher(isAnyOf(actions.getInsurance, actions.getInsuranceEditFlight), (state) => {
      state.insurance = null;
    })
    .addMatcher(
      isAnyOf(
        get_reservation,
        get_reservation_detail_history,
        actions.resetChooseAncillary,
        clear_reservation,
      ),
      startTrip,
    );
});
