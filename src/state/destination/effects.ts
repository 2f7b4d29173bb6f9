import { backendClients } from '@/app/core/clients';
import { covered } from '@/app/core/facade';
import { onOwnRequest } from '../auth/ownRequest';
import { onRequest, tellAnd } from '../effects';
import { path } from '../http';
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
import { addFavorite, fetchFavorites, fetchSuggestions } from './suggestions';

/** Another search asks again, and the answer before must not come last. */
const beginSuggestions = trackLatest();
const beginFavorites = trackLatest();

const fetchDestinationSuggestions = onRequest(
  fetch_destination_request,
  ({ payload }) =>
    whileWanted(beginSuggestions(), async () =>
      fetch_destination_success(await covered(() => fetchSuggestions(payload))),
    ),
  tellAnd(fetch_destination_failed),
);

const fetchFavoriteDestinationSuggestions = onOwnRequest(
  [fetch_favorite_destination_request, set_favorite_destination_success, unfavoriteDestinationSuccess],
  ({ payload }) =>
    whileWanted(beginFavorites(), async () =>
      fetch_favorite_destination_success(await fetchFavorites(payload)),
    ),
  tellAnd(fetch_favorite_destination_failed),
);

const setFavoriteDestinationSuggestions = onRequest(
  set_favorite_destination_request,
  async ({ payload }, { getState }) => {
    await covered(() => addFavorite(payload));
    return set_favorite_destination_success(getState().destination.queries);
  },
  tellAnd(set_favorite_destination_failed),
);

const unfavoriteDestination = onRequest(
  unfavoriteDestinationRequest,
  async ({ payload }, { getState }) => {
    await covered(() => backendClients.sls.delete(path`/mobile/users/favoriteDestinations/${payload}`));
    return unfavoriteDestinationSuccess(getState().destination.queries);
  },
  tellAnd(unfavoriteDestinationFailed),
);

export const destinationEffects = [
  fetchDestinationSuggestions,
  fetchFavoriteDestinationSuggestions,
  setFavoriteDestinationSuggestions,
  unfavoriteDestination,
];
