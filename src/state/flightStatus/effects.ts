import { uniq } from 'es-toolkit';
import { failureOf, isBusy } from '@/core/backends/failures';
import { readFlightStatus } from '@/core/records/flightStatuses';
import { spellingsOf } from '@/core/records/flights';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, query, reading } from '../http';
import { search_flight_status, search_flight_status_fail, search_flight_status_success } from './actions';
import { flightsOf } from './flights';
import type { FlightStatusQuery } from './types';

const AIRLINE_CODE_LENGTH = 2;

const spelled = ({ FlightCode }: FlightStatusQuery): string[] => {
  const airline = FlightCode.slice(0, AIRLINE_CODE_LENGTH);
  // What else stands there, as in "VJC123", is no airline's code: it would lead to another flight.
  const number = FlightCode.slice(AIRLINE_CODE_LENGTH).replace(/^0+(?=\d)/, '');
  // As it stands on the ticket first. Some have the airline's letters in the number, too.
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

const failed = tellAskerAnd(search_flight_status_fail);

const fetchFlights = async (search: FlightStatusQuery) =>
  flightsOf(
    await callForRecords({
      sls: (client) => client.get(`/mobile/flightStatuses${searchOf(search)}`),
      api: (client) => client.post('/api/flightCheck/', search, reading),
      read: readFlightStatus,
    }),
    search,
  );

const searchFlightStatus = onRequest(
  search_flight_status,
  async (question) => {
    let problem: unknown = { message: 'not_found_flight_status' };
    for (const [place, FlightCode] of spelled(question.payload).entries()) {
      try {
        const flights = await fetchFlights({ ...question.payload, FlightCode });
        if (flights.length) return search_flight_status_success(flights);
      } catch (error) {
        // A backend that wants a number of another form knows no flight by this one.
        if (failureOf(error) !== 'refused' || isBusy(error)) throw error;
        // What was typed decides what is told.
        if (!place) problem = error;
      }
    }
    return failed(problem, question);
  },
  failed,
);

export const flightStatusEffects = [searchFlightStatus];
