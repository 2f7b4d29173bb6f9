import { covered } from '@/app/core/facade';
import { ToastError } from '@/app/core/messages';
import { onOwnRequest } from '../auth/ownRequest';
import { onRequest, tellAnd } from '../effects';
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
  (error, question) => {
    // The page says itself that it couldn't load them, which it does again and again.
    if (!fetch_favorite_destination_request.match(question)) ToastError(error);
    return fetch_favorite_destination_failed(error);
  },
);

const setFavoriteDestinationSuggestions = onOwnRequest(
  set_favorite_destination_request,
  async ({ payload }, { getState }) => {
    const { queries } = getState().destination;
    await covered(() => changeFavorite(payload, true, queries));
    return set_favorite_destination_success(queries);
  },
  tellAnd(set_favorite_destination_failed),
);

const unfavoriteDestination = onOwnRequest(
  unfavoriteDestinationRequest,
  async ({ payload }, { getState }) => {
    const { queries } = getState().destination;
    await covered(() => changeFavorite(payload, false, queries));
    return unfavoriteDestinationSuccess(queries);
  },
  tellAnd(unfavoriteDestinationFailed),
);

export const destinationEffects = [
  fetchDestinationSuggestions,
  fetchFavoriteDestinationSuggestions,
  setFavoriteDestinationSuggestions,
  unfavoriteDestination,
];
