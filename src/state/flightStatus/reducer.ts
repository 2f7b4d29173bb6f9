import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { keepAs } from '../keepAs';
import {
  search_flight_status,
  search_flight_status_fail,
  search_flight_status_success,
  set_arrival_flight_status,
  set_departure_flight_status,
} from './actions';
import type { FlightStatusState } from './types';

const initialState = (): FlightStatusState => ({ flightStatus: [] });

export const flightStatusReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(search_flight_status_success, keepAs('flightStatus'))
    .addCase(set_departure_flight_status, keepAs('departure'))
    .addCase(set_arrival_flight_status, keepAs('arrival'))
    .addMatcher(isAnyOf(search_flight_status, search_flight_status_fail), (state) => {
      state.flightStatus = [];
    });
});
