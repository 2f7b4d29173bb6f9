/*
 * Loads suggestions and favourites and carries out changes of favourites, each as an effect that
 * ends in a success or failure action. A change first goes to the backend, is then held as the
 * session's own change, and its success starts another reading of the favourites. That reading
 * lays the held changes over the fetched list, so the order matters.
 */
import { omit } from 'es-toolkit';
import { ToastError } from '@/core/messages';
import { covered } from '@/core/overlay';
import type { DestinationSuggestion } from '@/core/records/destinations';
import type { Id } from '@/core/shapes';
import { ownChanges } from '../auth/ownChanges';
import { onOwnRequest } from '../auth/ownRequest';
import { type EffectApi, onRequest, tellAnd } from '../effects';
import { trackLatest, whileWanted } from '../latest';
import {
  fetch_destination_failed,
  fetch_destination_request,
  fetch_destination_success,
  fetch_favorite_destination_failed,
  fetch_favorite_destination_request,
  fetch_favorite_destination_success,
  set_favorite_destination_failed,
  set_favorite_destination_request,
  set_favorite_destination_success,
  unfavoriteDestinationFailed,
  unfavoriteDestinationRequest,
  unfavoriteDestinationSuccess,
} from './actions';
import { changeFavorite, fetchFavorites, fetchSuggestions } from './suggestions';
import type { DestinationQuery, DestinationState } from './types';

/** Another search asks again, and the answer before must not come last. */
const beginSuggestions = trackLatest();
/**
 * Counted apart from the suggestions, so that a new search doesn't discard favourites that are
 * still on their way.
 */
const beginFavorites = trackLatest();

const fetchDestinationSuggestions = onRequest(
  fetch_destination_request,
  ({ payload }) =>
    whileWanted(beginSuggestions(), async () =>
      fetch_destination_success(await covered(() => fetchSuggestions(payload))),
    ),
  tellAnd(fetch_destination_failed),
);

/**
 * Both the page's reading and the check before a change with the older API go through here, so
 * both see the changes held so far.
 */
const fetchOwnFavorites = async (api: EffectApi, search: DestinationQuery) =>
  ownChanges<DestinationSuggestion>(api, 'favorites').over(await fetchFavorites(search));

/**
 * The successes of both changes carry a search as their payload, just like the request, so one
 * loader serves all three.
 */
const fetchFavoriteDestinationSuggestions = onOwnRequest(
  [fetch_favorite_destination_request, set_favorite_destination_success, unfavoriteDestinationSuccess],
  ({ payload }, api) =>
    whileWanted(beginFavorites(), async () =>
      fetch_favorite_destination_success(await fetchOwnFavorites(api, payload)),
    ),
  (error, question) => {
    // The page says itself that it couldn't load them, which it does again and again.
    if (!fetch_favorite_destination_request.match(question)) ToastError(error);
    return fetch_favorite_destination_failed(error);
  },
);

/** Adds a favourite or takes it away. Gives back the search for which the favourites are to be read again. */
async function change(id: Id, isWanted: boolean, api: EffectApi): Promise<DestinationState['queries']> {
  // Taken before the first wait: the lists and the search may be replaced while the request runs.
  // The search that is given back is therefore the one from the start of the change, with its
  // price.
  const { queries, data, favoriteDestinations } = api.getState().destination;
  const own = ownChanges<DestinationSuggestion>(api, 'favorites');
  // Favourites that cost more than the traveller's budget count, too.
  const fetchNow = () => fetchOwnFavorites(api, omit(queries, ['price']));
  // When this throws, nothing below runs: no change is held, and the caller's failure action
  // follows. `fetchNow` is handed over uncalled because only the older API needs it.
  await covered(() => changeFavorite(id, isWanted, fetchNow));
  // A place can be in both lists, and one copy is enough: two matches for one id leave the one
  // from `data`. With no match `places` is empty, and no place is held.
  const places = [...data, ...favoriteDestinations].filter((place) => place.id === id).slice(0, 1);
  if (isWanted) own.hold([], places);
  else own.hold(places, []);
  return queries;
}

const setFavoriteDestinationSuggestions = onOwnRequest(
  set_favorite_destination_request,
  async ({ payload }, api) => set_favorite_destination_success(await change(payload, true, api)),
  tellAnd(set_favorite_destination_failed),
);

const unfavoriteDestination = onOwnRequest(
  unfavoriteDestinationRequest,
  async ({ payload }, api) => unfavoriteDestinationSuccess(await change(payload, false, api)),
  tellAnd(unfavoriteDestinationFailed),
);

export const destinationEffects = [
  fetchDestinationSuggestions,
  fetchFavoriteDestinationSuggestions,
  setFavoriteDestinationSuggestions,
  unfavoriteDestination,
];
