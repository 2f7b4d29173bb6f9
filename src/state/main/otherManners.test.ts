/*
 * Runs the same journeys through the app against a sandbox that writes its answers first in the
 * usual manners, then in others, and expects the same result from both. Each entry of roads sends
 * its actions to one shared store and returns what they left there, or what was fetched directly.
 * Before the comparison, ids and most creation dates are taken out. Each road is run for the newer
 * and the older backend, and manners, backend and traveller have to be set before it starts.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { sortBy } from 'es-toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TRIP_TYPES } from '@/app/core/constants/enums';
import { type Manners, otherManners, usualManners } from '../../../sandbox/manners/manners';
import {
  fetch_destination_request,
  fetch_favorite_destination_request,
  set_favorite_destination_request,
  unfavoriteDestinationRequest,
} from '../destination/actions';
import { answerTo } from '../effects';
import { search_flight_status } from '../flightStatus/actions';
import { requestAppBoot, setLang } from '../sharedActions';
import {
  getBusinessRules,
  getDataLang,
  getNotifications,
  getOciTimeWindow,
  setCodePushUpdateInfo,
} from '../system/actions';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import { fetchCurrency, getCityPairs, getPages, getParams, getProvince } from './actions';
import { fetchArticle } from './articles';
import { fetchModulePosts } from './modulePosts';

// Airlines write the same in other manners, and the app makes the same of it.

const backend = await connectTestBackend();
const { sandbox } = backend;
/**
 * Waits until the request is answered, so that the next step of a road finds its result in the
 * state.
 */
const send = (action: UnknownAction) => answerTo(backend.store.dispatch(action));

let traveller = '';
beforeEach(async () => {
  // Only Date is replaced. With the timers faked too, whatever waits for a delay would stand
  // still. The fixed day keeps the flights below, from 2032-05-10 on, in the future.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2032-05-01T08:00:00Z') });
  ({ email: traveller } = await sandbox.account());
  await send(setCodePushUpdateInfo({ syncComplete: true }));
  await send(setLang({ language: 'en-US' }));
});
afterEach(() => {
  vi.useRealTimers();
});

/** Nobody waits here for what shows late. */
const others: Manners = { ...otherManners, lateMs: 0 };

const search = {
  departureAirport: 'DAD',
  departureDate: '2032-05-10',
  returnDate: '2032-05-14',
  currencyCode: 'USD',
  adultCount: 1,
  tripType: TRIP_TYPES.round_trip,
};

const roads: Record<string, () => Promise<unknown>> = {
  'the start': async () => {
    const loads = [
      getParams(),
      requestAppBoot(),
      getDataLang('en-US'),
      getPages(),
      getCityPairs(),
      fetchCurrency({ countryCode: 'VN' }),
      getProvince({ countryCode: 'VNM' }),
      getOciTimeWindow(),
      getBusinessRules(),
    ];
    // One after the other, so that both runs fill the state in the same order, whatever the speed
    // of the answers.
    for (const load of loads) await send(load);
    const { main, booking, system } = backend.store.getState();
    const { params, pages, countries, provinces, currencies, cabinClasses } = main;
    const { languages, dataLangs, ociTimeWindow, checkInApisEnabled, businessRules } = system;
    // Parameters and languages are sorted because their order may differ between the manners. The
    // other lists have to agree in their order as well, while of the city pairs only the number is
    // compared.
    return {
      ...{
        params: sortBy(params, ['parameterKey']),
        pages,
        countries,
        provinces,
        currencies,
        cabinClasses,
        airports: booking.departures,
      },
      ...{
        languages: sortBy(languages, ['key']),
        dataLangs,
        ociTimeWindow,
        checkInApisEnabled,
        businessRules,
      },
      cityPairs: main.cityPairs.length,
    };
  },
  'posts and articles': async () => ({
    posts: await Promise.all(['Page_Home-1', 'Page_Home-3', 'Page_Menu-2', 'FAQ-1'].map(fetchModulePosts)),
    article: await fetchArticle('hanoi'),
  }),
  messages: async () => {
    await send(getNotifications({ playerId: 'browser', page: 1, limit: 15 }));
    const { notifications, unReadNoti } = backend.store.getState().system;
    return { notifications, unReadNoti };
  },
  'the state of flights': async () => {
    await send(search_flight_status({ FlightCode: 'MQ118', Departure: '2032-05-01' }));
    return backend.store.getState().flightStatus;
  },
  places: async () => {
    await send(fetch_destination_request(search));
    // The id is taken from the answer just received, as the same place has another id in the other
    // manners.
    const [first] = backend.store.getState().destination.data;
    await send(set_favorite_destination_request(first?.id ?? ''));
    await send(fetch_favorite_destination_request(search));
    const { data, favoriteDestinations } = backend.store.getState().destination;
    // Ids are checked here because compared removes them, so a wrong favourite could otherwise go
    // unnoticed.
    expect(favoriteDestinations.map(({ id }) => id)).toEqual([first?.id]);
    // Both runs act as the same traveller. A favourite left behind by the first would be a second
    // one in the next.
    await send(unfavoriteDestinationRequest(first?.id ?? ''));
    return { data, favoriteDestinations };
  },
};

/** Messages and places have other ids there. When something was written is read of messages and articles alone. */
const compared = (found: unknown): unknown =>
  JSON.parse(
    JSON.stringify(found, function (this: object, name, value) {
      // A property for which undefined is returned is left out of the JSON. The function needs its
      // own "this", the object that holds the property: createdAt stays only where contentMessages
      // stands beside it.
      const isUnread = /^(id|notificationId|(article|modulePost|page|module|airport)CreatedAt)$/.test(name);
      return isUnread || (name === 'createdAt' && !('contentMessages' in this)) ? undefined : value;
    }),
  );

test.each(
  Object.keys(roads).flatMap((road) => [[road, 'newer', true] as const, [road, 'older', false] as const]),
)('%s, from the %s backend', async (road, _, enabled) => {
  const answers: unknown[] = [];
  // The usual manners go first, so answers[0] is the measure for answers[1].
  for (const manners of [usualManners, others]) {
    sandbox.setManners(manners);
    configureServerless({ enabled, baseUrl: sandbox.url });
    actAs(traveller);
    answers.push(compared(await roads[road]?.()));
  }
  expect(answers[1]).toEqual(answers[0]);
});
