/*
 * Asks the backends for destinations and changes favourites there. Both readings share
 * `fetchList`, which prepares the request for either API and notes the airport of departure on
 * each place. Changes take one of two ways: the serverless API is told the wanted result, while
 * the older one needs a look at the current list first.
 */
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { TRIP_TYPES } from '@/core/constants/enums';
import { type DestinationSuggestion, readSuggestion } from '@/core/records/destinations';
import type { Id } from '@/core/shapes';
import { callForRecords, path, query } from '../http';
import type { DestinationQuery } from './types';

export const transformServerlessGetDestinationSuggestionsRequest = ({
  tripType,
  ...search
}: DestinationQuery) => ({
  ...search,
  tripType:
    tripType === undefined ? undefined : tripType === TRIP_TYPES.round_trip ? 'round_trip' : 'one_way',
});

/** Both lists of destinations are asked for in the same way. */
const fetchList = (paths: { sls: string; api: string }) => async (search: DestinationQuery) => {
  const places = await callForRecords({
    sls: paths.sls + query(transformServerlessGetDestinationSuggestionsRequest(search)),
    api: paths.api + query({ ...search }),
    read: readSuggestion,
  });
  // The search's airport stays with each place; it is undefined when the search names none.
  return places.map((place) => ({ ...place, pricedFrom: search.departureAirport }));
};

const FAVORITES = '/mobile/users/favoriteDestinations';

export const fetchSuggestions = fetchList({ sls: '/mobile/destinations', api: '/api/destination' });

export const fetchFavorites = fetchList({
  sls: FAVORITES,
  api: '/api/destination/favorites/',
});

type FetchFavorites = () => Promise<DestinationSuggestion[]>;

/** The older API only turns a favourite on or off, and another device may have been first. */
async function turnOver(id: Id, isWanted: boolean, fetchNow: FetchFavorites): Promise<void> {
  const isThere = (await fetchNow()).some((place) => place.id === id);
  // Posting regardless would do the opposite where the state is already right: a wanted place that
  // is in the list would be taken off. If the list can't be read, the error ends the change before
  // anything is sent.
  if (isThere !== isWanted) await backendClients.api.post(path`/api/destination/favorite/${id}`);
}

export async function changeFavorite(id: Id, isWanted: boolean, fetchNow: FetchFavorites): Promise<void> {
  if (!App.serverlessEnabled) await turnOver(id, isWanted, fetchNow);
  else if (isWanted) await backendClients.sls.post(FAVORITES, { id });
  else await backendClients.sls.delete(path`/mobile/users/favoriteDestinations/${id}`);
}
