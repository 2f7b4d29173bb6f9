/*
 * Names the events by which destinations are searched for and favourites are read and changed. A
 * request starts an effect, which answers with the success or the failure that belongs to it. The
 * reducer keeps the lists that two of the successes carry, while the successes of the two changes
 * bring no list and only start another reading.
 */
import { createAction } from '@reduxjs/toolkit';
import type { DestinationSuggestion } from '@/core/records/destinations';
import type { Id } from '@/core/shapes';
import type { DestinationQuery, DestinationState } from './types';

type Queries = DestinationState['queries'];

export const fetch_destination_request = createAction<DestinationQuery>('FETCH_DESTINATION_REQUEST');
/**
 * An answer without a list is allowed; the reducer then stores an empty one.
 */
export const fetch_destination_success = createAction<DestinationSuggestion[] | undefined>(
  'FETCH_DESTINATION_SUCCESS',
);
export const fetch_destination_failed = createAction<unknown>('FETCH_DESTINATION_FAILED');

export const fetch_favorite_destination_request = createAction<DestinationQuery>(
  'FETCH_FAVORITE_DESTINATION_REQUEST',
);
export const fetch_favorite_destination_success = createAction<DestinationSuggestion[] | undefined>(
  'FETCH_FAVORITE_DESTINATION_SUCCESS',
);
export const fetch_favorite_destination_failed = createAction<unknown>('FETCH_FAVORITE_DESTINATION_FAILED');

/** Takes the suggestion's id. When a change is done, its action carries the query on, to load the favourites again. */
export const set_favorite_destination_request = createAction<Id>('SET_FAVORITE_DESTINATION_REQUEST');
export const set_favorite_destination_success = createAction<Queries>('SET_FAVORITE_DESTINATION_SUCCESS');
export const set_favorite_destination_failed = createAction<unknown>('SET_FAVORITE_DESTINATION_FAILED');
export const unfavoriteDestinationRequest = createAction<Id>('UNFAVORITE_DESTINATION_REQUEST');
export const unfavoriteDestinationSuccess = createAction<Queries>('UNFAVORITE_DESTINATION_SUCCESS');
export const unfavoriteDestinationFailed = createAction<unknown>('UNFAVORITE_DESTINATION_FAILED');

/**
 * Stores the search without loading anything. Dispatch it before a change of favourites, which
 * reads the search from the state.
 */
export const set_queries = createAction<Queries>('SET_QUERIES');
