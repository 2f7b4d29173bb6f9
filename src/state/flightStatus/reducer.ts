/*
 * Keeps the flights found, the last search and the airports chosen on the form. A new search
 * empties the list before its answer comes; a failed refresh changes nothing here.
 */
import { createReducer } from '@reduxjs/toolkit';
import { keepAs } from '../keepAs';
import * as actions from './actions';
import type { FlightStatusState } from './types';

const initialState = (): FlightStatusState => ({ flightStatus: [] });

export const flightStatusReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.search_flight_status_success, keepAs('flightStatus'))
    .addCase(actions.set_departure_flight_status, keepAs('departure'))
    .addCase(actions.set_arrival_flight_status, keepAs('arrival'))
    .addCase(actions.search_flight_status, (state, { payload }) => {
      state.flightStatus = [];
      // A refresh compares this object by identity, so searching the same flight again counts as
      // another search.
      state.query = payload;
    })
    .addCase(actions.search_flight_status_fail, (state) => {
      state.flightStatus = [];
    });
});
