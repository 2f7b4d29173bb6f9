/*
 * Runs flight searches against a sandbox backend through the real store and checks which requests
 * go out and what the booking state holds afterwards. The tests share one backend, and the
 * parameters are loaded again before each of them. Most flows go the same way: a search is
 * dispatched to the main store, its outcome is awaited, the draft trip is opened, and its own
 * store is then read through `booking()`. Requests for more days and chosen fares go to that
 * trip's store and build on the request which the search left in `cache_booking`. Only the table
 * for `getPayloadBooking` needs no backend.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { addDays, type Day, dateOf, toDay, today } from '@/core/dates';
import type { AirportRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { answerTo } from '../effects';
import { getParams } from '../main/actions';
import { chooseFlight } from '../sharedActions';
import { connectTestBackend } from '../testBackend';
import { openDraft, storeOf } from '../trip/openTrips';
import { fetchMultiCityBookingTravelOptions, load_more, setDepartureFly } from './actions';
import { FlightListType, getPayloadBooking } from './searchRequest';
import {
  type BookingSearchRequest,
  type FlightSearchCriteria,
  SearchStatus,
  type SelectedFlight,
  type TravelOptionCalendar,
} from './types';

const backend = await connectTestBackend();

const SEARCH = '/RESTv1/travelOptions';
/**
 * The requests read nothing but `airportID` from an airport, so the cast record gets by without
 * its other members.
 */
const airport = (airportID: string) => ({ airportID }) as AirportRecord;
/**
 * Days count from today, so that the searched dates don't fall into the past as time goes by.
 */
const inDays = (days: number) => addDays(today(), days);

const criteria: FlightSearchCriteria = {
  from: airport('DAD'),
  to: airport('SGN'),
  pax: { adult: 2, infant: 1 },
  type: BookingType.RoundTrip,
  dateStart: inDays(30),
  dateReturn: inDays(34),
  currency: { code: 'USD', format: '$#,##0.00' },
  cabinClass: 'Y',
};

/** The flights that are found begin a trip of their own. */
const trip = () => storeOf(backend.store, 'Booking');
/**
 * Read anew at each call: a state kept from before a dispatch would not show what the dispatch
 * changed.
 */
const booking = () => trip().getState().booking;

/**
 * Waits only for the status to leave 0. A failure sets it to -1, so a search that finds nothing
 * ends the wait as well, and the caller has to check which outcome it got.
 */
async function search(changes: Partial<FlightSearchCriteria> = {}) {
  backend.store.dispatch(chooseFlight({ ...criteria, ...changes }));
  await backend.until((state) => expect(state.booking.booking).not.toBe(0));
  backend.store.dispatch(openDraft('Booking'));
}

/**
 * This changes the backend alone. The store goes on with the parameters it has until `getParams`
 * is dispatched again.
 */
const setParameter = (key: string, value: unknown) =>
  fetch(`${backend.sandbox.url}/__sandbox/parameters/${key}`, {
    method: 'PUT',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(value),
  });

async function loadParameters() {
  backend.store.dispatch(getParams());
  await backend.until(({ main }) => expect(main.params).not.toEqual([]));
}

beforeEach(loadParameters);

describe('a search', () => {
  const { CabinClass } = App;

  // The same travellers in both forms of the query: 2 adults and 1 infant become "ADT:2,INF:1" or
  // one count for each type. Types that nobody travels as are left out, not sent as 0.
  test.each([
    { byTypeCode: true, counts: { passengerCounts: 'ADT:2,INF:1' } },
    { byTypeCode: false, counts: { adultCount: '2', infantCount: '1' } },
  ])('asks once for each cabin class, with $counts', async ({ byTypeCode, counts }) => {
    // `App` is shared by all tests here, so its settings are put back as soon as the search is
    // over.
    Object.assign(App, { CabinClass: 'Y,C', usePassengerTypeCode: byTypeCode });
    await search({ cabinClass: 'all' });
    Object.assign(App, { CabinClass, usePassengerTypeCode: true });

    const asked = backend.sandbox.requests(SEARCH).map(({ query }) => query);
    const common = {
      ...{ cityPair: 'DAD-SGN', currency: 'USD', ...counts },
      ...{ departure: inDays(30), daysBeforeDeparture: '2', daysAfterDeparture: '5' },
      ...{ return: inDays(34), daysBeforeReturn: '2', daysAfterReturn: '5' },
    };
    // Exact equality also shows that no further request went out: "Y,C" is split at the comma into
    // two requests that differ in the class alone.
    expect(asked).toEqual([
      { ...common, cabinClass: 'Y' },
      { ...common, cabinClass: 'C' },
    ]);

    // Both answers are joined in one day. A flight sold in Y and in C has to stand there once,
    // hence no key twice, while the fares of both classes are kept.
    const day = (booking().travelOptionDeparture as TravelOptionCalendar).data[inDays(30)] ?? [];
    const keys = day.map(({ keyFlightFirst }) => keyFlightFirst);
    expect(keys).toHaveLength(new Set(keys).size);
    const classes = day.flatMap(({ fareOptions }) => fareOptions.map(({ cabinClass }) => cabinClass?.code));
    expect(new Set(classes)).toEqual(new Set(['Y', 'C']));
  });

  test('fills both directions, also from the older backend', async () => {
    // First day, last day, and the number of days that hold at least one flight; days that are
    // null or empty don't count.
    const spans = () =>
      [booking().travelOptionDeparture, booking().travelOptionReturn].map((calendar) => [
        calendar?.keys?.[0],
        calendar?.keys?.at(-1),
        Object.values(calendar?.data ?? {}).filter((options) => options?.length).length,
      ]);
    // A search covers 2 days before and 5 after the wanted one, which makes 8 days: 28 to 35 on
    // the way out, 32 to 39 on the way back. The return calendar has keys for a whole month, but
    // flights on those 8 days only.
    const expected = [
      [inDays(28), inDays(35), 8],
      [inDays(32), toDay(dateOf(inDays(32)).add(1, 'month')), 8],
    ];
    await search();
    expect(spans()).toEqual(expected);
    // From here on `searchTravelOptions` posts to the older API, in the search after the spy too.
    // The calendars must come out the same.
    App.serverlessEnabled = false;
    await search();
    expect(spans()).toEqual(expected);

    // Its list may also stand there without an envelope.
    const { api } = backendClients;
    // Taken before the spy replaces it, so that the replacement can still send the real request.
    const send = api.post;
    vi.spyOn(api, 'post').mockImplementationOnce(async (...request: Parameters<typeof send>) => {
      const answer = await send(...request);
      return { ...answer, data: (answer.data as { data: unknown }).data };
    });
    await search();
    expect(spans()).toEqual(expected);
  });

  test('without flights says so and fails', async () => {
    // An empty list is a successful answer; it is `findFlights` that turns it into a failure.
    backend.sandbox.answer({ path: SEARCH, body: [] });
    await search();
    expect(backend.store.getState()).toMatchObject({
      booking: { booking: -1 },
      main: { loading: false },
      modal: { modal: { status: true } },
    });
  });
});

describe('more days', () => {
  const more = () => {
    const request = booking().cache_booking as BookingSearchRequest;
    return trip().dispatch(load_more(getPayloadBooking(FlightListType.Return, request, inDays(45))));
  };
  // Day 45 lies within the month of the return calendar but after day 39, the last one searched.
  // Null stands for a day not loaded yet, an empty list for one loaded without flights.
  const lateDay = () => (booking().travelOptionReturn as TravelOptionCalendar).data[inDays(45)];

  test('join the calendar that they were asked for', async () => {
    await search();
    expect(lateDay()).toBeNull();
    more();
    await backend.until(({ main }) => expect(main.getMoreFlightsLoading).toBe(false));
    expect(lateDay()?.length).toBeGreaterThan(0);
  });

  test('are dropped when a new search has begun', async () => {
    await search();
    // The delay holds for one answer, and the request for more days is sent first, so it gets it.
    // The new search overtakes it meanwhile.
    backend.sandbox.answer({ path: SEARCH, times: 1, delayMs: 200 });
    const late = more();
    await search({ currency: { code: 'VND', format: '#,##0 ₫' } });
    // Without waiting for the late answer the day would be null anyway, and the check would prove
    // nothing.
    await answerTo(late);
    expect(lateDay()).toBeNull();
  });

  test('without flights are known as such; after a failure they can be asked for again', async () => {
    await search();
    backend.sandbox.answer({ path: SEARCH, times: 1, status: 500 });
    more();
    // After a failure the day stays null, so the loading flag has to tell that the request is
    // over.
    await backend.until(({ main }) => expect(main.getMoreFlightsLoading).toBe(false));
    expect(lateDay()).toBeNull();
    backend.sandbox.answer({ path: SEARCH, times: 1, body: [] });
    more();
    await backend.until(() => expect(lateDay()).toEqual([]));
    // The empty answer was good for one request. A day known to be empty can still be asked for
    // and filled.
    more();
    await backend.until(() => expect(lateDay()?.length).toBeGreaterThan(0));
  });
});

describe('request for more days', () => {
  const request = (dateStart: Day, dateReturn: Day) => ({ dateStart, dateReturn }) as BookingSearchRequest;

  // Both windows start at the asked day, but the outbound one ends a day sooner. With 5 more days,
  // the 16th gives 16 + (5 - 1) - 1 = 19, while on the way back the 10th gives 10 + 5 - 1 = 14. In
  // `typeData` 0 is outbound, 1 return and 2 both; the last is needed once the 19th lies after the
  // return on the 18th.
  test.each([
    {
      what: 'outbound days asks for one direction',
      sent: getPayloadBooking(FlightListType.Outbound, request('2024-05-10', '2024-05-18'), '2024-05-16'),
      expected: { typeData: 0, dateCheckStart: '2024-05-16', dateCheckEnd: '2024-05-19', daysAfterReturn: 1 },
    },
    {
      what: 'outbound days after the return moves the return along',
      sent: getPayloadBooking(FlightListType.Outbound, request('2024-05-10', '2024-05-18'), '2024-05-19'),
      expected: { typeData: 2, dateReturn: '2024-05-19', returnTime: '05-19-2024' },
    },
    {
      what: 'return days before the departure moves the departure along',
      sent: getPayloadBooking(FlightListType.Return, request('2024-05-12', '2024-05-12'), '2024-05-10'),
      expected: { typeData: 1, dateStart: '2024-05-10', dateCheckEnd: '2024-05-14' },
    },
  ])('$what', ({ sent, expected }) => {
    expect(sent).toMatchObject(expected);
  });
});

describe('fares that the outbound fare excludes', () => {
  const NON_COMBINABLE = /nonCombinableFareClasses/;
  const marked = () =>
    Object.values((booking().travelOptionReturn as TravelOptionCalendar).data)
      .flatMap((options) => options ?? [])
      .flatMap(({ fareOptions }) => fareOptions)
      .filter(({ isNonCombinable }) => isNonCombinable);
  const choose = (key: string, fareClass?: { key: string; code: string }) =>
    trip().dispatch(
      setDepartureFly({ key, fareOption: { fareClass, fareCharges: [] } } as unknown as SelectedFlight),
    );
  const aReturnFare = () => {
    const { data } = booking().travelOptionReturn as TravelOptionCalendar;
    return data[inDays(34)]?.[0]?.fareOptions[0]?.fareClass as { key: string; code: string };
  };

  // The switch counts as on both as a text and as a boolean.
  test.each(['true', true])('are marked with the switch at %o, also on days loaded later', async (isOn) => {
    await setParameter('has_non_combinable_fare', isOn);
    await loadParameters();
    await search();
    const excluded = aReturnFare();
    backend.sandbox.answer({ path: NON_COMBINABLE, body: { data: [{ fareClass: excluded }] } });
    choose('first', excluded);
    await backend.until(() => expect(booking().nonCombinableFares).toHaveLength(1));
    // Several fares may share the excluded class, so the set of their keys is compared, not their
    // number.
    expect(new Set(marked().map(({ fareClass }) => fareClass?.key))).toEqual(new Set([excluded.key]));

    const before = marked().length;
    const request = booking().cache_booking as BookingSearchRequest;
    trip().dispatch(load_more(getPayloadBooking(FlightListType.Return, request, inDays(45))));
    // The count can only grow if the exclusions already in the store are applied to the newly
    // loaded days too.
    await backend.until(() => expect(marked().length).toBeGreaterThan(before));

    // A fare without a class leaves nothing excluded, and the marks must go from the first days
    // and the later ones alike.
    choose('second');
    await backend.until(() => expect(booking().nonCombinableFares).toEqual([]));
    expect(marked()).toEqual([]);
  });

  test('are not asked for with the switch off', async () => {
    await setParameter('has_non_combinable_fare', false);
    await loadParameters();
    // The effect has to be over before the list of requests can show that none was sent.
    await answerTo(choose('first', { key: 'k', code: 'k' }));
    expect(backend.sandbox.requests(NON_COMBINABLE)).toEqual([]);
  });
});

describe('a multi-city search', () => {
  const start = () =>
    backend.store.dispatch(
      fetchMultiCityBookingTravelOptions({
        ...criteria,
        cityPairs: [
          { key: '1', ...leg('DAD', 'SGN', 30) },
          { key: '2', ...leg('SGN', 'HAN', 33) },
        ],
      }),
    );
  const leg = (from: string, to: string, day: number) => ({
    departureAirport: airport(from),
    arrivalAirport: airport(to),
    departureDate: inDays(day),
    cabinClass: 'Y',
  });

  test('brings a calendar for each leg, in their order', async () => {
    start();
    await backend.until(({ booking }) => expect(booking.booking).toBe(1));
    backend.store.dispatch(openDraft('Booking'));
    const legs = booking().multiCityBooking.travelOptions;
    // The first 18 characters of a key are the city pair, a comma and the first day of the
    // calendar, 2 days before the leg: 28 for day 30, 31 for day 33.
    expect(legs.map(({ key, cityPairIndex }) => [key.slice(0, 18), cityPairIndex])).toEqual([
      [`DAD-SGN,${inDays(28)}`, 0],
      [`SGN-HAN,${inDays(31)}`, 1],
    ]);
  });

  test('stores nothing when one leg has no flights', async () => {
    // The first leg does find flights; they must not be stored without the second.
    backend.sandbox.answer({ path: /SGN-HAN/, body: [] });
    start();
    await backend.until(({ modal: { modal } }) => expect(modal?.status).toBe(true));
    expect(booking()).toMatchObject({
      booking: SearchStatus.Failed,
      multiCityBooking: { travelOptions: [] },
    });
  });
});
