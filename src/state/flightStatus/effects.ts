import { uniq } from 'es-toolkit';
import { failureOf, isBusy } from '@/core/backends/failures';
import { readFlightStatus } from '@/core/records/flightStatuses';
import { spellingsOf } from '@/core/records/flights';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, fetchOptions, query } from '../http';
import {
  refresh_flight_status,
  refresh_flight_status_fail,
  search_flight_status,
  search_flight_status_fail,
  search_flight_status_success,
} from './actions';
import { flightsOf } from './flights';
import type { FlightStatusItem, FlightStatusQuery } from './types';

const AIRLINE_CODE_LENGTH = 2;

const spelled = ({ FlightCode }: FlightStatusQuery): string[] => {
  const airline = FlightCode.slice(0, AIRLINE_CODE_LENGTH);
  // A letter behind the airline's code, as in "VJC123", stays in the number: without it that would be another flight.
  const number = FlightCode.slice(AIRLINE_CODE_LENGTH).replace(/^0+(?=\d)/, '');
  // The number is tried as it stands on the ticket first. Some backends have the airline's letters in it, too.
  const others = number ? [...spellingsOf({ flightNumber: number }), airline + number] : [];
  return uniq([FlightCode, ...others.map((one) => airline + one)]);
};

/** The backend knows flights by number, by where they leave or by where they land. */
const searchOf = ({ FlightCode, Departure, Origin, Destination }: FlightStatusQuery) =>
  query({
    departure: Departure,
    airlineCode: FlightCode.slice(0, AIRLINE_CODE_LENGTH) || undefined,
    flightNumber: FlightCode ? FlightCode.slice(AIRLINE_CODE_LENGTH) : undefined,
    departureAirport: Origin || undefined,
    arrivalAirport: (!Origin && Destination) || undefined,
  });

const fetchFlights = async (search: FlightStatusQuery) =>
  flightsOf(
    await callForRecords({
      sls: (client) => client.get(`/mobile/flightStatuses${searchOf(search)}`),
      api: (client) => client.post('/api/flightCheck/', search, fetchOptions),
      read: readFlightStatus,
    }),
    search,
  );

async function findFlights(search: FlightStatusQuery): Promise<FlightStatusItem[]> {
  let problem: unknown = { message: 'not_found_flight_status' };
  for (const [place, FlightCode] of spelled(search).entries()) {
    try {
      const flights = await fetchFlights({ ...search, FlightCode });
      if (flights.length) return flights;
    } catch (error) {
      // A backend that wants a number of another form knows no flight by this one.
      if (failureOf(error) !== 'refused' || isBusy(error)) throw error;
      // The answer to the number as it was typed decides what is told.
      if (!place) problem = error;
    }
  }
  throw problem;
}

const searchFlightStatus = onRequest(
  search_flight_status,
  async ({ payload }) => search_flight_status_success(await findFlights(payload)),
  tellAskerAnd(search_flight_status_fail),
);

/** Flights that show already stay as they are where nobody answers, and where another search has begun. */
const refreshFlightStatus = onRequest(
  refresh_flight_status,
  async (_, { getState }) => {
    const { query } = getState().flightStatus;
    if (!query) return undefined;
    const flights = await findFlights(query);
    return getState().flightStatus.query === query ? search_flight_status_success(flights) : undefined;
  },
  refresh_flight_status_fail,
);

export const flightStatusEffects = [searchFlightStatus, refreshFlightStatus];
