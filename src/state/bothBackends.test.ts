/*
 * Runs the app's own actions against a sandbox that answers as the newer or the older backend, and
 * compares what they leave in the store or return. Most tests ask both backends the same thing and
 * expect equal records. The last ones stay with one backend and compare its answers under two sets
 * of manners. The tests share one store, one sandbox and the current traveller, so a backend has
 * to be chosen with `use` before requests whose source matters. What is compared goes through JSON
 * first, without the fields that may differ.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { pick, sortBy } from 'es-toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TRIP_TYPES } from '@/core/constants/enums';
import type { UserProfile } from '@/core/records/account';
import type { Article } from '@/core/records/content';
import type { AirportRecord } from '@/core/records/reference';
import { bindLanguage } from '@/core/texts/languageInUse';
import { BookingType } from '@/core/trips';
import { type Manners, otherManners, usualManners } from '../../sandbox/manners/manners';
import { getHistoryFlight, getProfile, getWaysIn } from './auth/actions';
import { createSearchRequest, searchTravelOptions } from './booking/searchRequest';
import { check_in_reservation } from './checkIn/actions';
import {
  fetch_destination_request,
  fetch_favorite_destination_request,
  set_favorite_destination_request,
  unfavoriteDestinationRequest,
} from './destination/actions';
import type { DestinationQuery } from './destination/types';
import { answerTo, isFailure } from './effects';
import { search_flight_status } from './flightStatus/actions';
import { fetchCurrency, getCityPairs, getPages, getParams, getProvince } from './main/actions';
import { fetchArticle } from './main/articles';
import { fetchModulePosts } from './main/modulePosts';
import { get_reservation } from './myBooking/actions';
import type { ReservationView } from './myBooking/types';
import { fetchPayment } from './payment/actions';
import { getAncillary, getSeat } from './service/actions';
import { requestAppBoot, setLang } from './sharedActions';
import {
  getBusinessRules,
  getDataLang,
  getNotifications,
  getOciTimeWindow,
  setCodePushUpdateInfo,
} from './system/actions';
import { configureServerless } from './system/configureServerless';
import { actAs, connectTestBackend } from './testBackend';

// Each backend writes its own records, and each airline in its own manners. The app makes the same of them.

const backend = await connectTestBackend();
const { sandbox } = backend;
/** Sends an action that has to succeed: a failure would leave what the last answer has brought. */
async function send(action: UnknownAction): Promise<void> {
  const answer = await answerTo(backend.store.dispatch(action));
  // The message names the action and the type of its answer, since many actions are sent from
  // loops, where the line alone wouldn't tell which one failed.
  expect(isFailure(answer), `${action.type} ends in ${answer?.type}`).toBe(false);
}
/**
 * E-mail of the account to act as; empty while a test needs none. It has to be set before `use` is
 * called, which reads it at each switch.
 */
let traveller = '';
/** Switches to one of both backends. The clients of the newer one are made anew each time. */
function use(enabled: boolean): void {
  configureServerless({ enabled, baseUrl: sandbox.url });
  // Comes after the switch, because that makes clients anew and the traveller has to hold for the
  // new ones.
  if (traveller) actAs(traveller);
}

beforeEach(() => {
  // Without this, `use` would go on acting as the account of the test before.
  traveller = '';
  // Only `Date` is faked, so timers and requests still run. The searched days, such as 2032-05-10,
  // thus lie nine days ahead whenever the tests run.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2032-05-01T08:00:00Z') });
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  bindLanguage(() => 'vi-VN');
});

const wish: DestinationQuery = {
  departureAirport: 'DAD',
  departureDate: '2032-05-10',
  returnDate: '2032-05-14',
  currencyCode: 'USD',
  adultCount: 1,
  tripType: TRIP_TYPES.round_trip,
};

/** What the newer backend brings, and then the older one. */
async function fromBoth<T>(ask: () => Promise<T>): Promise<[T, T]> {
  // The newer backend is asked first and the older one second, which gives the order of the
  // returned pair. The older one stays in use afterwards.
  const answers: T[] = [];
  for (const enabled of [true, false]) {
    use(enabled);
    // Fields without a value are left out, and so is what the text about an extra repeats of it: nobody reads that.
    const isRead = (name: string) => !/^ancillary(Item)?(Key|Name)$/.test(name);
    // Writing the answer as text also takes a snapshot, which the second round can't change
    // through the store. The replacer turns null into undefined, so {"a":null,"b":1} becomes
    // {"b":1} and equals a record that never had `a`. Within a list null stays, since JSON has no
    // gaps there. `ask` has to bring some value: for undefined there is no text to parse.
    const text = JSON.stringify(await ask(), (name, value) =>
      isRead(name) ? (value ?? undefined) : undefined,
    );
    answers.push(JSON.parse(text));
  }
  return answers as [T, T];
}

afterEach(() => {
  vi.useRealTimers();
});

test('the start finds the same languages, texts, places, money and pages', async () => {
  const [newer, older] = await fromBoth(async () => {
    await send(setCodePushUpdateInfo({ syncComplete: true }));
    await send(setLang({ language: 'vi-VN' }));
    // Sent one after another, each checked before the next, so that the store is read only once
    // all of them have succeeded.
    for (const action of [
      requestAppBoot(),
      getDataLang('vi-VN'),
      getPages(),
      fetchCurrency({ countryCode: 'VN' }),
      getProvince({ countryCode: 'VNM' }),
    ]) {
      await send(action);
    }
    const { main, system, booking } = backend.store.getState();
    const { languages, listCodes, dataLangs } = system;
    const { countries, provinces, currencies } = main;
    // Airports are compared by code, name and country alone; other fields of their records may
    // differ between the backends.
    const airports = booking.departures.flatMap(({ list }) =>
      list.map(({ airportID, airportName, country }) => [airportID, airportName, country]),
    );
    // A page is compared in full but for its groups, of which only id, title code and size count.
    const pages = main.pages.map((page) => ({
      ...page,
      showAllGroupPages: page.showAllGroupPages?.map(({ moduleId, moduleTitleCode, moduleSize }) => [
        moduleId,
        moduleTitleCode,
        moduleSize,
      ]),
    }));
    return {
      languages,
      listCodes,
      dataLangs,
      countries,
      provinces,
      currencies,
      pages,
      airports,
    };
  });
  expect(older).toEqual(newer);
  // Two empty answers would be equal too, so each part must hold something. `Object.keys` serves
  // for lists as well as for records.
  for (const [name, loaded] of Object.entries(older)) expect(Object.keys(loaded), name).not.toEqual([]);
});

test('posts and articles read the same, with what lies below them', async () => {
  for (const id of ['Page_Home-1', 'Page_Home-3', 'Page_Menu-2', 'FAQ-1']) {
    const [newer, older] = await fromBoth(() => fetchModulePosts(id));
    // One-sided on purpose of the matcher: each field that the newer backend brings must be in the
    // older one's answer with the same value, while the older one may bring more.
    expect(older, id).toMatchObject(newer);
  }
  const [newer, older] = await fromBoth(() => fetchArticle('hanoi'));
  expect(older).toMatchObject(newer as Article);
});

test('a traveller has the same profile, trips, places and messages', async () => {
  const { email } = await sandbox.account({ isMember: true });
  traveller = email;
  // Two bookings belong to the account, the second of them expired, yet the history is expected to
  // show one trip.
  sandbox.book({ owner: email, extras: ['bag-20'] });
  sandbox.book({ owner: email, status: 'expired' });
  // Chooses the older backend for the two requests below, and acts as the new account there.
  use(false);
  // The second request is as from another device, which doesn't know of the first.
  await send(set_favorite_destination_request('hanoi'));
  // Marking the same place again must neither fail nor add it twice: one favourite is expected at
  // the end.
  await send(set_favorite_destination_request('hanoi'));
  const [newer, older] = await fromBoth(async () => {
    await send(getProfile());
    await send(getWaysIn());
    await send(getHistoryFlight());
    await send(fetch_destination_request(wish));
    await send(fetch_favorite_destination_request(wish));
    await send(getNotifications({ playerId: 'browser', page: 1, limit: 15 }));
    const { auth, destination, system } = backend.store.getState();
    // The user id is taken out and not compared; the rest of the profile is.
    const { userId, ...profile } = auth.infoUser as Partial<UserProfile>;
    const { historyFlight, historyAirport, historyDeparture } = auth;
    // Names are split into words and sorted, so that "TRAN VAN A" and "A VAN TRAN" both become A,
    // TRAN, VAN.
    return {
      profile,
      // The older backend has a name as one text, whose order the app can't change.
      historyFlight: historyFlight.map((trip) => ({
        ...trip,
        primaryPassengerName: trip.primaryPassengerName?.split(' ').sort(),
      })),
      historyAirport,
      historyDeparture,
      destination,
      inbox: system.notifications,
    };
  });
  expect(older).toMatchObject(newer);
  expect(older.historyFlight).toHaveLength(1);
  expect(older.destination.favoriteDestinations).toHaveLength(1);
  // The match above would also hold for two empty inboxes.
  expect(older.inbox.length).toBeGreaterThan(0);
});

test('a booking shows the same travellers, papers and extras, also at check-in', async () => {
  // Both backends read this one booking, so any difference comes from how they write it and not
  // from the data.
  const { locator } = sandbox.book({
    route: 'DAD-SIN',
    days: [1],
    passengers: ['adult', 'adult'],
    extras: ['meal-pork-rice'],
    documents: true,
  });
  const names = { reservation: locator, lastName: 'TRAN', firstName: '' };
  const [newer, older] = await fromBoth(async () => {
    await send(get_reservation({ ...names, typeCall: 'MyBooking' }));
    await send(check_in_reservation({ ...names, typeCall: 'CheckInMoreAncillary' }));
    const { myBooking, checkIn } = backend.store.getState();
    // The booking view and the check-in view are stripped of the same fields and then compared in
    // this order.
    return [myBooking.reservation, checkIn.reservation].map((found) => {
      // The older backend doesn't say what may be done with a booking.
      const { isMmbAllowed, isOciAllowed, cancellationToken, hasRestrictedBookingStatus, ...record } =
        found as ReservationView;
      return record;
    });
  });
  expect(older).toEqual(newer);
  // Equality would also hold if neither backend brought papers; this makes sure that a travel
  // document has arrived.
  expect(JSON.stringify(older)).toContain('"travelDocumentType":{"key":"P"');
});

test('a day’s flights are the same, by number and by route', async () => {
  // The first query gives only the flight number and the second only the route, with empty texts
  // for what isn't asked.
  for (const query of [
    { FlightCode: 'MQ112', Departure: '2032-05-10', Origin: '', Destination: '' },
    { FlightCode: '', Departure: '2032-05-10', Origin: 'DAD', Destination: 'SGN' },
  ]) {
    const [newer, older] = await fromBoth(async () => {
      await send(search_flight_status(query));
      return backend.store.getState().flightStatus.flightStatus;
    });
    // Guards against two empty lists that would pass as equal.
    expect(older.length).toBeGreaterThan(0);
    expect(older).toEqual(newer);
  }
});

test('fares, seats, extras and ways to pay go by the same keys: a trip that one begins goes on with the other', async () => {
  // Made once and outside `fromBoth`, so both backends get the very same search.
  const request = createSearchRequest({
    from: { airportID: 'DAD' } as AirportRecord,
    to: { airportID: 'SGN' } as AirportRecord,
    pax: { adult: 2, child: 1 },
    type: BookingType.RoundTrip,
    dateStart: '2032-05-10',
    dateReturn: '2032-05-14',
    currency: { code: 'USD', format: '' },
    cabinClass: 'Y',
  });
  await send(getParams());
  const [newer, older] = await fromBoth(async () => {
    const options = await searchTravelOptions(request, undefined);
    // The first fare's key asks for the seats, the extras and the ways to pay below. As the
    // options are compared too, both backends must give this fare the same key.
    const key = options[0]?.fareOptions[0]?.bookingKey ?? '';
    await send(getSeat({ key, keyFlight: 'departure' }));
    const { seats } = backend.store.getState().service;
    await send(getAncillary({ key, keyTrip: 'departureFlight' }));
    await send(fetchPayment({ bookingKeyDeparture: key }));
    const { service, payment } = backend.store.getState();
    return { options, seats, extras: service.ancillary, methods: payment.methods };
  });
  expect(older).toEqual(newer);
  // Names the part that came back empty, be it options, seats, extras or methods.
  for (const [name, offered] of Object.entries(older)) expect(Object.keys(offered), name).not.toEqual([]);
});

/** Another airline's manners, but for those that may show: how late answers come, and how money is written. */
const others: Manners = { ...otherManners, lateMs: 0, patterns: 'usual' };

/**
 * Each entry loads one area of the app and returns what is to be compared. Its name becomes part
 * of a test's title. It relies on the caller to have set the manners, the backend and the
 * traveller.
 */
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
    for (const load of loads) await send(load);
    const { main, booking, system } = backend.store.getState();
    // Parameters and languages are sorted by key, so their order doesn't count. Of the city pairs
    // only the number is compared.
    return {
      ...pick(main, ['pages', 'countries', 'provinces', 'currencies', 'cabinClasses']),
      ...pick(system, ['dataLangs', 'ociTimeWindow', 'checkInApisEnabled', 'businessRules']),
      params: sortBy(main.params, ['parameterKey']),
      languages: sortBy(system.languages, ['key']),
      airports: booking.departures,
      cityPairs: main.cityPairs.length,
    };
  },
  'posts and articles': async () => ({
    posts: await Promise.all(['Page_Home-1', 'Page_Home-3', 'Page_Menu-2', 'FAQ-1'].map(fetchModulePosts)),
    article: await fetchArticle('hanoi'),
  }),
  messages: async () => {
    await send(getNotifications({ playerId: 'browser', page: 1, limit: 15 }));
    return pick(backend.store.getState().system, ['notifications', 'unReadNoti']);
  },
  'the state of flights': async () => {
    await send(search_flight_status({ FlightCode: 'MQ118', Departure: '2032-05-01' }));
    return backend.store.getState().flightStatus;
  },
  places: async () => {
    await send(fetch_destination_request(wish));
    const [first] = backend.store.getState().destination.data;
    await send(set_favorite_destination_request(first?.id ?? ''));
    await send(fetch_favorite_destination_request(wish));
    // Read before the favourite is given up, so that the returned list still holds it.
    const { data, favoriteDestinations } = backend.store.getState().destination;
    // Holds only if the account had no favourites before, which is why the place is given up again
    // below: the same account goes through this a second time with other manners.
    expect(favoriteDestinations.map(({ id }) => id)).toEqual([first?.id]);
    await send(unfavoriteDestinationRequest(first?.id ?? ''));
    return { data, favoriteDestinations };
  },
};

/** What has to be equal: not the ids of messages and places, nor when anything but a message or an article was written. */
const compared = (found: unknown): unknown =>
  JSON.parse(
    JSON.stringify(found, function (this: object, name, value) {
      const isUnread =
        /^(id|isActive|airportDeleted|sampleImageUrl|pageName|moduleName|notificationId|(article|modulePost|page|module|airport)CreatedAt)$/.test(
          name,
        );
      // The replacer is a `function` and no arrow, because JSON passes the object that holds the
      // field as `this`. A `createdAt` beside `contentMessages` is kept; one in a record without
      // that field is dropped.
      return isUnread || (name === 'createdAt' && !('contentMessages' in this)) ? undefined : value;
    }),
  );

// Makes two rows of each road, one for each backend. The first two values fill the title, as in
// "messages, from the older backend"; the third one switches.
test.each(
  Object.keys(roads).flatMap((road) => [[road, 'newer', true] as const, [road, 'older', false] as const]),
)('%s, from the %s backend', async (road, _, enabled) => {
  // The parentheses are needed, since a statement that begins with a brace would be read as a
  // block. The account has to exist before `use` acts as it.
  ({ email: traveller } = await sandbox.account());
  await send(setCodePushUpdateInfo({ syncComplete: true }));
  await send(setLang({ language: 'en-US' }));
  const answers: unknown[] = [];
  // The usual manners come first and give the answer that the others are held against. They are
  // set before `use`, so that whatever it asks already meets them.
  for (const manners of [usualManners, others]) {
    sandbox.setManners(manners);
    use(enabled);
    answers.push(compared(await roads[road]?.()));
  }
  expect(answers[1]).toEqual(answers[0]);
});
