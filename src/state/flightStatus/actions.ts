import { createAction } from '@reduxjs/toolkit';
import type { FlightStatusItem, FlightStatusQuery } from './types';

export const search_flight_status = createAction<FlightStatusQuery>('SEARCH_FLIGHT_STATUS');
export const search_flight_status_success = createAction<FlightStatusItem[]>('GET_FLIGHT_STATUS');
export const search_flight_status_fail = createAction<unknown>('FAIL_FLIGHT_STATUS');
/** Reads the flights of the last search again, without a word. */
export const refresh_flight_status = createAction('REFRESH_FLIGHT_STATUS');
export const refresh_flight_status_fail = createAction<unknown>('FAIL_REFRESH_FLIGHT_STATUS');

/** An airport code, or nothing when the field is cleared. */
export const set_departure_flight_status = createAction<string | undefined>('SET_DEPARTURE_FLIGHT_STATUS');
export const set_arrival_flight_status = createAction<string | undefined>('SET_ARRIVAL_FLIGHT_STATUS');
