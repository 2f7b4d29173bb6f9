/*
 * Keeps the suggestions, the favourites and the latest search. Failures change nothing here, so
 * the lists from before stay. The end of a session empties both lists but leaves the search.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { deleteUserAccountOK } from '../auth/actions';
import { keepAs } from '../keepAs';
import { clear_token } from '../sharedActions';
import { fetch_destination_success, fetch_favorite_destination_success, set_queries } from './actions';
import type { DestinationState } from './types';

const initialState = (): DestinationState => ({
  data: [],
  favoriteDestinations: [],
  queries: {},
});

export const destinationReducer = createReducer(initialState, (builder) => {
  // Redux Toolkit requires the cases to be added before any matcher, so a new case belongs above
  // it.
  builder
    .addCase(fetch_destination_success, (state, { payload }) => {
      state.data = payload ?? [];
    })
    .addCase(fetch_favorite_destination_success, (state, { payload }) => {
      state.favoriteDestinations = payload ?? [];
    })
    .addCase(set_queries, keepAs('queries'))
    // Whoever signs in next has places of their own.
    .addMatcher(isAnyOf(clear_token, deleteUserAccountOK), ({ queries }) => ({
      ...initialState(),
      queries,
    }));
});
