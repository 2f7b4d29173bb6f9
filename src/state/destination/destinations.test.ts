/*
 * Runs the destination state against a test backend and checks it from the dispatched action to
 * the stored result. The tests share one store, so each sets the search it relies on, or asks with
 * `query` directly. Covered are the search with a budget, favourites with the older API, what the
 * end of a session clears, and the wording of trip types.
 */
import { expect, test } from 'vitest';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { deleteUserAccountOK } from '../auth/actions';
import { answerTo } from '../effects';
import { clear_token } from '../sharedActions';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import {
  fetch_destination_request,
  fetch_favorite_destination_request,
  fetch_favorite_destination_success,
  set_favorite_destination_request,
  set_queries,
  unfavoriteDestinationRequest,
} from './actions';
import { transformServerlessGetDestinationSuggestionsRequest } from './suggestions';
import type { DestinationQuery } from './types';

const backend = await connectTestBackend();

const query: DestinationQuery = {
  departureAirport: 'DAD',
  departureDate: '2027-01-10',
  returnDate: '2027-01-13',
  currencyCode: 'USD',
  adultCount: 1,
  childCount: 0,
  infantCount: 0,
  tripType: 0,
};

test('places come with the lowest fare there and back, within the budget', async () => {
  const { store, until } = backend;
  store.dispatch(set_queries(query));
  store.dispatch(fetch_destination_request(query));
  // Nothing awaits the dispatch itself, so the check is repeated until the answer has reached the
  // state.
  await until(({ destination }) => expect(destination.data.length).toBeGreaterThan(3));

  const { data } = store.getState().destination;
  const [cheapest] = data;
  expect(cheapest).toMatchObject({ currencyCode: 'USD', departureAirports: ['DAD'], tripType: 0 });
  expect(cheapest?.articleLanguage?.articleLanguageTitle).toBeTruthy();
  const total = (cheapest?.departureLowestPrice ?? 0) + (cheapest?.returnLowestPrice ?? 0);
  expect(total).toBeGreaterThan(0);

  // The total is rounded up, since a budget rounded down could shut out the place itself: a total
  // of 120.40 asks for 121. The check also needs the first place to be the only one within that
  // budget.
  store.dispatch(fetch_destination_request({ ...query, price: Math.ceil(total) }));
  await until(({ destination }) => expect(destination.data.map(({ id }) => id)).toEqual([cheapest?.id]));
});

test('with the older API a favourite above one’s budget can be taken off', async () => {
  configureServerless({ enabled: false });
  actAs((await backend.sandbox.account()).email);
  const { dispatch, getState } = backend.store;
  const favorites = async () => {
    // This reading starts after the one that a finished change sets off, so it is the latest and
    // its answer counts.
    await answerTo(dispatch(fetch_favorite_destination_request(query)));
    return getState().destination.favoriteDestinations.map(({ id }) => id);
  };
  // The budget of 1 is stored, while `favorites` asks with `query`, which has no price. If the
  // change looked for the city within the budget, it wouldn't find it, would take it for already
  // removed and would send nothing.
  dispatch(set_queries({ ...query, price: 1 }));
  await answerTo(dispatch(set_favorite_destination_request('ho-chi-minh-city')));
  expect(await favorites()).toEqual(['ho-chi-minh-city']);
  await answerTo(dispatch(unfavoriteDestinationRequest('ho-chi-minh-city')));
  expect(await favorites()).toEqual([]);
});

test.each([
  ['signing out', clear_token()],
  ['deleting the account', deleteUserAccountOK(undefined)],
])('favourites end with their owner’s session, here by %s; the search stays', (_, leaving) => {
  const { store } = backend;
  store.dispatch(set_queries(query));
  // The reducer stores the list as it comes, so an id is enough here.
  store.dispatch(fetch_favorite_destination_success([{ id: 'sgn' } as DestinationSuggestion]));
  store.dispatch(leaving);
  expect(store.getState().destination).toMatchObject({ favoriteDestinations: [], queries: query });
});

// Only 0 is a round trip, and any other number becomes one way. A missing type must stay missing
// instead of turning into one way.
test.each([
  [0, 'round_trip'],
  [1, 'one_way'],
  [2, 'one_way'],
  [undefined, undefined],
] as const)('the trip type %s is asked for as %s', (tripType, name) => {
  expect(transformServerlessGetDestinationSuggestionsRequest({ tripType }).tripType).toBe(name);
});
