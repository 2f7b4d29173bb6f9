/*
 * Loads the airports where a journey can start and those that can be reached from the chosen
 * departure. Both lists pass through `sortAirportList`, so they share one order and the same added
 * fields. A change of language loads the departures again; their `airport_ok` then makes
 * `loadArrivalsAgain` ask for the arrivals of the departure held in the booking state.
 */
import { App } from '@/core/airline/app';
import { orderAirportVN } from '@/core/constants/aliases';
import { convertIso2ToIso3CountryCode, countriesToIos2 } from '@/core/constants/countries';
import { getParam } from '@/core/facade';
import { type AirportGroup, type AirportRecord, readAirport } from '@/core/records/reference';
import { SETTING } from '@/core/settings';
import { on, onRequest } from '../effects';
import { callForRecords, path, query } from '../http';
import { positionIn } from '../main/order';
import { setDepartureMyBooking, setEditFlight, swapTripMyBooking } from '../myBooking/actions';
import { requestAppBoot, setLang } from '../sharedActions';
import {
  airport_fail,
  airport_ok,
  arrival_fail,
  arrival_ok,
  getAirports,
  getArrivalByDepartureCode,
  setDeparture,
  setTrip,
} from './actions';

/**
 * An airport without a country counts as one of the home country, while one whose country isn't in
 * the table gets the code for unspecified countries.
 */
function countryCodeOf(countryID: string | undefined): string {
  const { unspecifiedCountryAirportCode } = App;
  if (!countryID) {
    return convertIso2ToIso3CountryCode(SETTING.defaultCountry) ?? unspecifiedCountryAirportCode;
  }
  // `Object.hasOwn` looks at the table's own keys only; with `in`, an inherited name such as
  // `constructor` would pass as a country.
  return Object.hasOwn(countriesToIos2, countryID) ? countryID : unspecifiedCountryAirportCode;
}

/** Puts airports in display order, the airline's favourites first, and adds what lists and searches read. */
function sortAirportList(airports: AirportRecord[]): AirportRecord[] {
  const position = positionIn(getParam('order_airport_child_group_main') ?? orderAirportVN);
  // Copied first, because `sort` works in place. Sorting comes before the mapping, so equal
  // positions are decided by the name as received, not by the language name that replaces it
  // below.
  return [...airports]
    .sort(
      (a, b) =>
        position(a.airportID.toUpperCase()) - position(b.airportID.toUpperCase()) ||
        a.airportName.localeCompare(b.airportName),
    )
    .map((airport) => ({
      ...airport,
      airportF: `${airport.airportName} ${airport.airportID}`,
      airportName: airport.airportLanguages[0]?.airportLanguageName || airport.airportName,
      country: { countryCode: countryCodeOf(airport.countryID) },
    }));
}

const loadDepartures = onRequest(
  [requestAppBoot, setLang, getAirports],
  async (_, { getState }) => {
    // Without a language there is nothing to load yet; a later `setLang` starts this again.
    if (!getState().system.language) return undefined;
    const airports = await callForRecords({
      sls: '/mobile/airports',
      api: '/api/airport/departure',
      read: readAirport,
    });
    const group: AirportGroup = { title: 'airports', list: sortAirportList(airports), key: 'departure' };
    return airport_ok({ data: [group] });
  },
  airport_fail,
);

/** Reservations know their airports by `code`, the search form by `airportID`. */
type ChosenAirport = { airportID?: string; code?: string } | null | undefined;

const loadArrivals = onRequest(
  [setDeparture, setTrip, getArrivalByDepartureCode, setDepartureMyBooking, setEditFlight, swapTripMyBooking],
  async ({ payload }) => {
    const from: ChosenAirport = payload?.from;
    // `||` passes over an empty `airportID` as well as a missing one, so `{ airportID: '', code:
    // 'DAD' }` gives `DAD`.
    const departureID = from?.airportID || from?.code;
    if (!departureID) return undefined;
    const airports = await callForRecords({
      sls: `/mobile/airports${query({ departureAirport: departureID })}`,
      api: path`/api/airport/arrival/${departureID}`,
      read: readAirport,
    });
    // The key joins the codes in the order of the answer, so `DAD` and `SGN` give `DADSGN`, and
    // another set of airports gives another key.
    const group: AirportGroup = {
      title: 'airports',
      departureID,
      list: sortAirportList(airports),
      key: airports.map(({ airportID }) => airportID).join(''),
    };
    return arrival_ok({ data: [group] });
  },
  arrival_fail,
);

/** Loads the airports that can be reached again with those of another language, which names all of them anew. */
const loadArrivalsAgain = on(airport_ok, (_, { getState, dispatch }) => {
  const { from } = getState().booking;
  // `setDeparture` would load the arrivals as well, but it would also choose the departure anew.
  if (from) dispatch(getArrivalByDepartureCode({ from }));
});

export const airportEffects = [loadDepartures, loadArrivals, loadArrivalsAgain];
