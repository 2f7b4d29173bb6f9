import { failureOf, isBusy } from '@/app/core/failures';
import { readFlightStatus } from '@/app/core/records/flightStatuses';
import { spellingsOf } from '@/app/core/records/flights';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, query } from '../http';
import { search_flight_status, search_flight_status_fail, search_flight_status_success } from './actions';
import { flightsOf } from './flights';
import type { FlightStatusQuery } from './types';

const AIRLINE_CODE_LENGTH = 2;

const spelled = ({ FlightCode }: FlightStatusQuery): string[] => {
  const airline = FlightCode.slice(0, AIRLINE_CODE_LENGTH);
  // What else stands there, as in "VJC123", is no airline's code: it would lead to another flight.
  const number = FlightCode.slice(AIRLINE_CODE_LENGTH).replace(/^0+(?=\d)/, '');
  // Some have the airline's letters in the number, too.
  return number
    ? [...spellingsOf({ flightNumber: number }), airline + number].map((one) => airline + one)
    : [FlightCode];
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
      api: (client) => client.post('/api/flightCheck/', search),
      read: readFlightStatus,
    }),
    search,
  );

/** A backend that wants a number of another form knows no flight by this one. */
const orNone = (error: unknown) => {
  if (failureOf(error) !== 'refused' || isBusy(error)) throw error;
  return [];
};

const searchFlightStatus = onRequest(
  search_flight_status,
  async (question) => {
    for (const [place, FlightCode] of spelled(question.payload).entries()) {
      const found = fetchFlights({ ...question.payload, FlightCode });
      const flights = await (place ? found.catch(orNone) : found);
      if (flights.length) return search_flight_status_success(flights);
    }
    return failed({ message: 'not_found_flight_status' }, question);
  },
  failed,
);

export const flightStatusEffects = [searchFlightStatus];
