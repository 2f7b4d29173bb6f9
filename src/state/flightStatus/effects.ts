import { uniq } from 'es-toolkit';
import { readFlightStatus } from '@/app/core/records/flightStatuses';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, query } from '../http';
import { search_flight_status, search_flight_status_fail, search_flight_status_success } from './actions';
import { flightsOf } from './flights';
import type { FlightStatusQuery } from './types';

const AIRLINE_CODE_LENGTH = 2;
const NUMBER_LENGTH = 4;

/** Flight 118 is "0118" to some backends and on some tickets: as usual first, and then as it may be known, too. */
function spellingsOf({ FlightCode }: FlightStatusQuery): string[] {
  const airline = FlightCode.slice(0, AIRLINE_CODE_LENGTH);
  const number = FlightCode.slice(AIRLINE_CODE_LENGTH).replace(/^0+(?=\d)/, '');
  return number
    ? uniq([number, number.padStart(NUMBER_LENGTH, '0')]).map((one) => airline + one)
    : [FlightCode];
}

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
      api: (client) => client.post('/api/flightCheck/', search),
      read: readFlightStatus,
    }),
    search,
  );

const searchFlightStatus = onRequest(
  search_flight_status,
  async (question) => {
    for (const FlightCode of spellingsOf(question.payload)) {
      const flights = await fetchFlights({ ...question.payload, FlightCode });
      if (flights.length) return search_flight_status_success(flights);
    }
    return failed({ message: 'not_found_flight_status' }, question);
  },
  failed,
);

export const flightStatusEffects = [searchFlightStatus];
