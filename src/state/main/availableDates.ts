import { isAnyOf, type UnknownAction } from '@reduxjs/toolkit';
import { delay } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { failureOf, isRefusedFor } from '@/core/backends/failures';
import { today } from '@/core/dates';
import { readFlightDates } from '@/core/records/flightDates';
import { contentOf } from '@/core/records/reading';
import { fetchMultiCityBookingAvailableDates, setArrival, setCabinClass, setTrip } from '../booking/actions';
import { on } from '../effects';
import { call, getPatiently } from '../http';
import { trackLatest } from '../latest';
import {
  setArrivalMyBooking,
  setDepartureMyBooking,
  setEditFlight,
  swapTripMyBooking,
} from '../myBooking/actions';
import type { RootState } from '../rootState';
import { setCurrency } from '../sharedActions';
import { setCalendarAvailableDates, setCalendarLoading } from './actions';
import { fetchRouteCurrencies } from './currencies';
import type { AvailableDates } from './types';

/** What the backend says while it collects a route's fares, with which it begins at the first question for them. */
const STILL_COLLECTING = 'travel_options_available_dates_fetching';
const RETRY_DELAY = 5000;
const RETRIES = 2;

interface DatesRequest {
  from: string;
  to: string;
  currency: string;
  /** The codes of the classes, joined by ","; absent while no class can be chosen. */
  cabinClasses?: string;
  company?: string;
}

/** The classes to name to the calendar, which wants every one by name, where a search for flights may name none. */
function cabinsForCalendar({ booking, main }: RootState): string | undefined {
  if (booking.cabinClass !== 'all') return booking.cabinClass ?? undefined;
  const offered = main.cabinClasses?.map(({ code }) => code).filter((code) => code !== 'all');
  return App.CabinClass || offered?.join() || 'Y';
}

const isStillCollecting = (error: unknown) => isRefusedFor(error, STILL_COLLECTING);

async function fetchDirection({ from, to, currency, cabinClasses, company }: DatesRequest) {
  const trip = { cityPair: `${from}-${to}`, departure: today(), currency };
  const answer = await call({
    sls: getPatiently('/mobile/travelOptions/availableDates', { ...trip, cabinClasses, company }),
    api: getPatiently('/api/travelOption/availableDates', { ...trip, cabinClass: cabinClasses }),
  });
  const dates = readFlightDates(contentOf(answer));
  // Some backends say with status 200 that they are still collecting, and also beside the first few days.
  const isCollecting = JSON.stringify(answer.data).includes(STILL_COLLECTING);
  if (isCollecting && !dates.availableDates.length)
    throw Object.assign(new Error(), { response: { data: { message: STILL_COLLECTING } } });
  return { ...dates, isCollecting };
}

async function fetchBothDirections(
  request: DatesRequest,
): Promise<AvailableDates & { isCollecting: boolean }> {
  const { from, to } = request;
  const [outbound, inbound] = await Promise.all([
    fetchDirection(request),
    fetchDirection({ ...request, from: to, to: from }),
  ]);
  return {
    isCollecting: outbound.isCollecting || inbound.isCollecting,
    outboundCityPair: `${from}-${to}`,
    returnCityPair: `${to}-${from}`,
    outboundAvailableDates: outbound.availableDates,
    returnAvailableDates: inbound.availableDates,
    outboundBaseFares: outbound.baseFares,
    returnBaseFares: inbound.baseFares,
    cacheTimestamp: outbound.cacheTimestamp,
    currency: request.currency,
  };
}

/** A currency in which the route is sold, where it isn't in the one that was asked for. */
async function findSoldCurrency({ from, to, currency }: DatesRequest): Promise<string | undefined> {
  const sold = await fetchRouteCurrencies(from, to).catch(() => []);
  return sold.some(({ code }) => code === currency) ? undefined : sold[0]?.code;
}

/** The days with flights: an empty record after a failure, nothing when the backend is collecting for longer than we wait. */
async function fetchAvailableDates(
  request: DatesRequest,
  retries = RETRIES,
  found?: AvailableDates,
): Promise<AvailableDates | undefined> {
  let now = found;
  try {
    const { isCollecting, ...dates } = await fetchBothDirections(request);
    if (!isCollecting || retries === 0) return dates;
    now = dates;
  } catch (error) {
    if (!isStillCollecting(error)) {
      // A few days are better than none.
      if (found) return found;
      // The days are the same in each currency.
      const sold = failureOf(error) === 'refused' && (await findSoldCurrency(request));
      return sold ? fetchAvailableDates({ ...request, currency: sold }, retries) : {};
    }
    if (retries === 0) return found;
  }
  await delay(RETRY_DELAY);
  return fetchAvailableDates(request, retries - 1, now);
}

type Airport = { airportID: string } | null | undefined;

const changesBooking = [
  setDepartureMyBooking,
  setArrivalMyBooking,
  swapTripMyBooking,
  setEditFlight,
] as const;
const ofReservation = isAnyOf(...changesBooking);

/** Where the trip that the action belongs to starts and ends. */
function cityPairOf(action: UnknownAction, { main, myBooking }: RootState): [from: Airport, to: Airport] {
  if (fetchMultiCityBookingAvailableDates.match(action)) {
    return [action.payload.departureAirport, action.payload.arrivalAirport];
  }
  return ofReservation(action) ? [myBooking.from, myBooking.to] : [main.bookingFrom, main.bookingTo];
}

const beginLookup = trackLatest();

/**
 * Loads the days with flights, and their fares, that the search form's calendar shows. A lookup can take long enough for another
 * currency to be chosen, whose lookup for the same flights then overtakes the first.
 */
export const findAvailableDates = on(
  [setArrival, setTrip, setCabinClass, fetchMultiCityBookingAvailableDates, ...changesBooking, setCurrency],
  async (action, { getState, dispatch }) => {
    const state = getState();
    const { currency, prevSelectedCurrency } = state.system;
    if (setCurrency.match(action) && action.payload.currency.code === prevSelectedCurrency?.code) return;

    const [from, to] = cityPairOf(action, state);
    if (!from || !to) return;
    const cityPair = `${from.airportID}-${to.airportID}`;
    const isLatest = beginLookup(cityPair);
    if (currency?.code) {
      dispatch(setCalendarLoading({ status: true, cityPair }));
      const dates = await fetchAvailableDates({
        from: from.airportID,
        to: to.airportID,
        currency: currency.code,
        cabinClasses: cabinsForCalendar(state),
        company: state.main.bookingCompanyKey || undefined,
      });
      if (!isLatest()) return;
      if (dates) dispatch(setCalendarAvailableDates(dates));
    }
    dispatch(setCalendarLoading({ status: false, cityPair }));
  },
);
