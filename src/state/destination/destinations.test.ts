import { expect, test, vi } from 'vitest';
import type { DestinationSuggestion } from '@/app/core/records/destinations';
import { deleteUserAccountOK } from '../auth/actions';
import { answerTo, isFailure } from '../effects';
import { clear_token } from '../sharedActions';
import { actAs, connectTestBackend } from '../testBackend';
import {
  fetch_destination_request,
  fetch_favorite_destination_success,
  set_favorite_destination_request,
  set_queries,
} from './actions';
import { transformServerlessGetDestinationSuggestionsRequest } from './suggestions';
import type { DestinationQuery } from './types';

vi.mock('es-toolkit', async (original) => ({ ...(await original<object>()), delay: async () => undefined }));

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
  await until(({ destination }) => expect(destination.data.length).toBeGreaterThan(3));

  const { data } = store.getState().destination;
  const [cheapest] = data;
  expect(cheapest).toMatchObject({ currencyCode: 'USD', departureAirports: ['DAD'], tripType: 0 });
  expect(cheapest?.articleLanguage?.articleLanguageTitle).toBeTruthy();
  const total = (cheapest?.departureLowestPrice ?? 0) + (cheapest?.returnLowestPrice ?? 0);
  expect(total).toBeGreaterThan(0);

  store.dispatch(fetch_destination_request({ ...query, price: Math.ceil(total) }));
  await until(({ destination }) => expect(destination.data.map(({ id }) => id)).toEqual([cheapest?.id]));
});

test('a favourite that is refused by words alone is none', async () => {
  const { sandbox, store } = backend;
  actAs((await sandbox.account()).email);
  store.dispatch(set_queries(query));
  const path = '/mobile/users/favoriteDestinations';
  sandbox.answer({ method: 'POST', path, body: { message: 'You have ten favourites already' } });
  expect(isFailure(await answerTo(store.dispatch(set_favorite_destination_request('sgn'))))).toBe(true);
  expect(store.getState().modal.modal.content).toBe('You have ten favourites already');
});

test.each([
  ['signing out', clear_token()],
  ['deleting the account', deleteUserAccountOK(undefined)],
])('favourites end with their owner’s session, here by %s; the search stays', (_, leaving) => {
  const { store } = backend;
  store.dispatch(set_queries(query));
  store.dispatch(fetch_favorite_destination_success([{ id: 'sgn' } as DestinationSuggestion]));
  store.dispatch(leaving);
  expect(store.getState().destination).toMatchObject({ favoriteDestinations: [], queries: query });
});

test.each([
  [0, 'round_trip'],
  [1, 'one_way'],
  [2, 'one_way'],
  [undefined, undefined],
] as const)('the trip type %s is asked for as %s', (tripType, name) => {
  expect(transformServerlessGetDestinationSuggestionsRequest({ tripType }).tripType).toBe(name);
});
