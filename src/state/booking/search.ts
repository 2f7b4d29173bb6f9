/*
 * Answers the two kinds of flight search with actions for the store. Criteria become requests, the
 * sold options that come back become fare calendars, and a success action carries these on.
 * Whatever is thrown on the way reaches the last function of the effect, which tells the traveller
 * and returns the failure action.
 */
import { delay } from 'es-toolkit';
import { showAlert, ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { daysFind } from '@/core/trips';
import { onLookUp } from '../effects';
import type { RootState } from '../rootState';
import { chooseFlight } from '../sharedActions';
import {
  booking_fail,
  booking_ok,
  fetchMultiCityBookingTravelOptions,
  fetchMultiCityBookingTravelOptionsFailed,
  fetchMultiCityBookingTravelOptionsOk,
} from './actions';
import { mapDataBooking, mapLegCalendar } from './fareCalendar';
import { NoFlights, tellSearchFailure } from './searchFailure';
import {
  createLegRequest,
  createSearchRequest,
  searchReservationSystem,
  searchTravelOptions,
} from './searchRequest';
import type { FlightSearchCriteria, MultiCitySearch } from './types';

/** Lets presses through between reading, ordering and drawing a month of fares, which would hold them up as one piece. */
const letPressesThrough = () => delay(0);

async function findFlights(criteria: FlightSearchCriteria, { main }: RootState) {
  const request = createSearchRequest(criteria);
  const options = await searchTravelOptions(request, main.bookingCompanyKey);
  // Thrown before any mapping, so an empty answer ends in `booking_fail` and not in a calendar
  // without flights.
  if (!options.length) throw new NoFlights();
  await letPressesThrough();
  const found = mapDataBooking(options, request);
  await letPressesThrough();
  return booking_ok(found);
}

/** The search behind the search form. */
export const searchFlights = onLookUp(
  chooseFlight,
  ({ payload }, { getState }) => findFlights(payload, getState()),
  (error) => {
    tellSearchFailure(error);
    return booking_fail(error);
  },
);

/** No airline has the flight of a tour on that day; the message names it. */
class LegNotFound extends Error {}

async function findLegs(search: MultiCitySearch, { main }: RootState) {
  // `createLegRequest` leaves these days out. They are added for sending only, and
  // `mapLegCalendar` gets the request without them.
  const { daysBeforeDeparture } = daysFind;
  const requests = search.cityPairs.map((cityPair) => createLegRequest(cityPair, search));
  // The results keep the order of the legs, whichever answer comes first; one failed request fails
  // the whole search.
  const legs = await Promise.all(
    requests.map(async (request) => ({
      request,
      options: await searchReservationSystem({ ...request, daysBeforeDeparture }, main.bookingCompanyKey),
    })),
  );
  // The first leg without flights is named, counted from 1: index 1 is told as flight 2.
  const empty = legs.findIndex(({ options }) => !options.length);
  if (empty >= 0) {
    throw new LegNotFound(`${translate('flying')} ${empty + 1}: ${translate('flight_not_found')}`);
  }
  return fetchMultiCityBookingTravelOptionsOk(
    legs.map(({ options, request }, cityPairIndex) => ({
      ...mapLegCalendar(options, request),
      cityPairIndex,
    })),
  );
}

export const searchMultiCityFlights = onLookUp(
  fetchMultiCityBookingTravelOptions,
  ({ payload }, { getState }) => findLegs(payload, getState()),
  (error) => {
    // This message is already translated and names the leg, so it is shown as it stands.
    if (error instanceof LegNotFound) showAlert(error.message);
    else ToastError(error);
    return fetchMultiCityBookingTravelOptionsFailed(error);
  },
);
