import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { cloneDeep } from 'es-toolkit';
import { App } from '@/core/airline/app';
import {
  checkInSteps,
  ociAdvancePassengerInformationStepTitle,
  ociMoreAncillariesStepTitle,
} from '@/core/airline/checkInSteps';
import { getMoneyByCode } from '@/core/money';
import type { AirportRecord, CurrencyRecord } from '@/core/records/reference';
import { setLoading } from '@/core/rootActions';
import {
  add_more_data,
  airport_ok,
  fetchMoreMultiCityBookingTravelOptionsOk,
  fetchMultiCityBookingTravelOptions,
  load_more,
  setArrival,
  setDeparture,
  setTrip,
} from '../booking/actions';
import { asListed } from '../booking/asListed';
import { check_in_reservation_success, set_checkin_confirmation_data } from '../checkIn/actions';
import { keepAs } from '../keepAs';
import { get_reservation_success, search_flight_edit_success, searchFlightEdit } from '../myBooking/actions';
import type { JourneyView } from '../myBooking/types';
import { chooseFlight, setCurrency, setMoreFlightsLoadingState } from '../sharedActions';
import * as actions from './actions';
import { reduceLoadMessage } from './startUpLoads';
import type { MainState } from './types';

const initialState = (): MainState => ({
  loading: false,
  calendarPairsLoading: {},
  currencies: [],
  countries: [],
  provinces: {},
  message: '',
  pages: [],
  formatMoney: null,
  params: [],
  ipAddress: '127.0.0.1',
  bookingFrom: null,
  bookingTo: null,
  calendarAvailableDates: {},
  calendarBaseFares: {},
  calendarCurrencies: {},
  calendarCacheTimestamps: {},
  // The start-up changes the shared table, and what the store holds is frozen.
  checkInSteps: cloneDeep(checkInSteps),
  autoCompleteData: [],
  showOnboardingScreen: false,
  cityPairs: [],
});

type Airport = AirportRecord | null | undefined;

/** What the calendar knew of a newly chosen pair is out of date; base fares stay until new ones arrive. */
function resetCalendar(state: MainState, from: Airport, to: Airport): void {
  if (!from || !to) return;
  const pair = `${from.airportID}-${to.airportID}`;
  state.calendarAvailableDates[pair] = [];
  state.calendarAvailableDates[`${to.airportID}-${from.airportID}`] = [];
  state.calendarCacheTimestamps[pair] = null;
}

function chooseMoneyFormat(state: MainState, currency: Partial<CurrencyRecord> | null | undefined): void {
  state.formatMoney = getMoneyByCode(currency?.code, currency?.format) ?? null;
}

/** The steps of a check-in: without the documents where nobody needs any. Whoever gives them is sold no extras there. */
function checkInStepsOf(journeys: readonly (JourneyView | undefined)[]): MainState['checkInSteps'] {
  const asksForDocuments = (journey: JourneyView | undefined) =>
    App.featureOciAdvancePassengerInformation.enabled &&
    journey?.advancePassengerInformationRequired === true;
  const isLeftOut: Record<string, boolean> = {
    [ociAdvancePassengerInformationStepTitle]: !journeys.some(asksForDocuments),
    [ociMoreAncillariesStepTitle]: journeys.length > 0 && journeys.every(asksForDocuments),
  };
  return checkInSteps.filter(({ translate }) => !isLeftOut[translate]);
}

export const mainReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setLoading, (state, { payload }) => {
      state.loading = payload.status;
      state.loadingText = payload.text;
    })
    .addCase(actions.setCalendarLoading, (state, { payload }) => {
      state.calendarPairsLoading[payload.cityPair] = payload.status;
    })

    .addCase(actions.get_param_ok, keepAs('params'))
    // A failed load leaves the pages of before: a failed change of language must not empty the home page. So it is with
    // countries and cabin classes, or nobody could book once another backend has taken over.
    .addCase(actions.get_page_ok, (state, { payload }) => {
      state.pages = payload.pages;
    })

    // A failed load leaves the currencies of before, or the search form would lose its choice of them.
    .addCase(actions.currency_ok, (state, { payload }) => {
      state.currencies = payload.data;
      state.currencyCityPair = payload.cityPair;
      state.areSoldHere = payload.cityPair !== undefined || payload.isOfCountry;
    })
    .addCase(actions.fetchCurrency, (state, { payload }) => {
      state.countryCode = payload.countryCode;
    })
    .addCase(actions.country_ok, (state, { payload }) => {
      state.countries = payload.data;
    })
    .addCase(actions.updateCountryIso2Code, (state, { payload }) => {
      for (const country of state.countries) {
        if (country.code === payload.countryCode) country.iso2CountryCode = payload.iso2Code;
      }
    })
    .addCase(actions.getProvince, (state, { payload }) => {
      if (payload.countryCode) delete state.provinces[payload.countryCode];
    })
    .addCase(actions.get_province_ok, (state, { payload }) => {
      state.provinces[payload.country] = payload.data;
    })
    .addCase(actions.get_province_fail, (state) => {
      state.provinces = {};
    })
    .addCase(actions.get_ip_address_ok, keepAs('ipAddress'))
    .addCase(actions.getCabinClassesSuccess, keepAs('cabinClasses'))
    .addCase(actions.getBookingCompanyKeySuccess, keepAs('bookingCompanyKey'))
    .addCase(actions.getCityPairRouteTypeSuccess, keepAs('cityPairRouteTypeIdentifier'))
    .addCase(actions.getCityPairRouteTypeFail, (state) => {
      state.cityPairRouteTypeIdentifier = undefined;
    })
    .addCase(actions.getCityPairsSuccess, keepAs('cityPairs'))

    .addCase(setDeparture, (state, { payload }) => {
      state.bookingFrom = payload.from;
    })
    .addCase(setArrival, (state, { payload }) => {
      state.bookingTo = payload.to;
      resetCalendar(state, state.bookingFrom, payload.to);
    })
    .addCase(setTrip, (state, { payload }) => {
      state.bookingFrom = payload.from;
      state.bookingTo = payload.to;
      resetCalendar(state, payload.from, payload.to);
    })
    .addCase(airport_ok, (state, { payload }) => {
      state.bookingFrom = asListed(payload.data)(state.bookingFrom);
      state.bookingTo = asListed(payload.data)(state.bookingTo);
    })
    .addCase(actions.setCalendarAvailableDates, (state, { payload }) => {
      const { outboundCityPair, returnCityPair } = payload;
      const { calendarAvailableDates, calendarBaseFares, calendarCurrencies, calendarCacheTimestamps } =
        state;
      if (outboundCityPair) {
        calendarAvailableDates[outboundCityPair] = payload.outboundAvailableDates;
        calendarBaseFares[outboundCityPair] = payload.outboundBaseFares;
        calendarCurrencies[outboundCityPair] = payload.currency;
        calendarCacheTimestamps[outboundCityPair] = payload.cacheTimestamp;
      }
      if (returnCityPair) {
        calendarAvailableDates[returnCityPair] = payload.returnAvailableDates;
        calendarBaseFares[returnCityPair] = payload.returnBaseFares;
        calendarCurrencies[returnCityPair] = payload.currency;
      }
    })

    .addCase(setMoreFlightsLoadingState, keepAs('getMoreFlightsLoading'))
    .addCase(actions.setCheckinSteps, keepAs('checkInSteps'))
    .addCase(check_in_reservation_success, (state, { payload }) => {
      state.checkInSteps = checkInStepsOf(payload.journeys);
    })
    .addCase(set_checkin_confirmation_data, (state, { payload }) => {
      state.checkInSteps = checkInStepsOf([payload.journey]);
    })
    .addCase(actions.setAutoCompleteData, keepAs('autoCompleteData'))
    .addCase(actions.clearAutoCompleteData, (state) => {
      state.autoCompleteData = [];
    })
    .addCase(actions.setShowOnboardingScreen, keepAs('showOnboardingScreen'))

    .addCase(fetchMultiCityBookingTravelOptions, (state) => {
      state.getMoreFlightsLoading = undefined;
    })

    .addMatcher(isAnyOf(setCurrency, chooseFlight), (state, { payload }) => {
      chooseMoneyFormat(state, payload.currency);
      state.getMoreFlightsLoading = undefined;
    })
    .addMatcher(isAnyOf(get_reservation_success, check_in_reservation_success), (state, { payload }) => {
      chooseMoneyFormat(state, payload.bookingInformation.currency);
    })
    .addMatcher(isAnyOf(searchFlightEdit, load_more), (state) => {
      state.getMoreFlightsLoading = true;
    })
    .addMatcher(
      isAnyOf(add_more_data, search_flight_edit_success, fetchMoreMultiCityBookingTravelOptionsOk),
      (state) => {
        state.getMoreFlightsLoading = false;
      },
    )
    .addMatcher(isAnyOf(actions.getBookingCompanyKey, actions.getBookingCompanyKeyFail), (state) => {
      state.bookingCompanyKey = undefined;
    })
    .addMatcher(isAnyOf(actions.getParams, actions.get_param_fail), (state) => {
      state.params = [];
    })
    .addMatcher(isAnyOf(actions.getCityPairs, actions.getCityPairsFail), (state) => {
      state.cityPairs = [];
    })
    .addMatcher(
      () => true,
      (state, action) => {
        state.message = reduceLoadMessage(state.message, action);
      },
    );
});
