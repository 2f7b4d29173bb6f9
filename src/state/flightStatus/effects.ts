import type { FlightStatusRecord } from '@/app/core/records/flightStatuses';
import { anyRecord } from '@/app/core/shapes';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, query } from '../http';
import { search_flight_status, search_flight_status_fail, search_flight_status_success } from './actions';
import { flightsOf } from './flights';
import type { FlightStatusQuery } from './types';

const AIRLINE_CODE_LENGTH = 2;

/** "MQ0118" stands on some tickets for MQ118. */
const withoutZeros = (code: string) =>
  code.slice(0, AIRLINE_CODE_LENGTH) + code.slice(AIRLINE_CODE_LENGTH).replace(/^0+(?=\d)/, '');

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

const searchFlightStatus = onRequest(
  search_flight_status,
  async (question) => {
    const payload = { ...question.payload, FlightCode: withoutZeros(question.payload.FlightCode) };
    const records = await callForRecords({
      sls: (client) => client.get(`/mobile/flightStatuses${searchOf(payload)}`),
      api: (client) => client.post('/api/flightCheck/', payload),
      read: anyRecord<FlightStatusRecord>,
    });
    const flights = flightsOf(records, payload);
    return flights.length > 0
      ? search_flight_status_success(flights)
      : failed({ message: 'not_found_flight_status' }, question);
  },
  failed,
);

export const flightStatusEffects = [searchFlightStatus];
