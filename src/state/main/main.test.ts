/*
 * Checks how the main part of the state reacts to routes, currencies, countries, parameters and
 * modules. Most tests tell the sandbox what to answer, dispatch the app's own actions to the
 * store, and then wait, either with until for a state or with answerTo for the end of one request.
 * An answer has to be set before the action that asks for it. Sorting, version limits and
 * parameter conversion are called directly as functions, without a request.
 */
import { beforeEach, describe, expect, it, test } from 'vitest';
import { App } from '@/core/airline/app';
import type { AirportRecord, CurrencyRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { airport_ok, setArrival, setBookingType, setDeparture, setTrip } from '../booking/actions';
import { answerTo } from '../effects';
import { requestAppBoot, setCurrency, setLang } from '../sharedActions';
import { connectTestBackend } from '../testBackend';
import {
  currency_ok,
  fetchCurrency,
  get_param_ok,
  getCabinClasses,
  getCityPairsSuccess,
  getCountries,
  getProvince,
  setCalendarAvailableDates,
} from './actions';
import { sortCountries } from './countries';
import { prepareCurrencies } from './currencies';
import { fetchModulePosts } from './modulePosts';
import { keptCurrency } from './ownCurrency';
import { pagesFor } from './pages';
import { toRemoteParameters } from './parameters';
import { startUpLoadFailed } from './startUpLoads';

const backend = await connectTestBackend();

const airport = (airportID: string): AirportRecord => ({
  airportID,
  airportName: airportID,
  airportLanguages: [],
  airportLatitude: 0,
  airportLongitude: 0,
});
/**
 * The format is the same for each code, so that currencies in these tests differ by code and
 * description alone.
 */
const currency = (code: string): CurrencyRecord => ({ code, description: code, format: '#,##0.00 ¤' });

/**
 * prepareCurrencies takes no favourites as an argument but asks getParam for them, so a test has
 * to bring them in through the store.
 */
const setParameter = (parameterKey: string, parameterValue: unknown) =>
  backend.store.dispatch(get_param_ok([{ parameterKey, parameterValue }]));

describe('choosing a route', () => {
  // The arrival has to come last: loadRouteCurrencies listens to setArrival but not to
  // setDeparture, and gives up while either end is missing.
  const chooseRoute = () => {
    backend.store.dispatch(setDeparture({ from: airport('DAD') }));
    backend.store.dispatch(setArrival({ to: airport('SGN') }));
  };

  test('resets the calendar of the pair and finds its route type', () => {
    const { store } = backend;
    store.dispatch(setCurrency({ currency: currency('USD') }));
    // The pairs are there before the route, so here it is the choice of the arrival that finds the
    // type.
    store.dispatch(getCityPairsSuccess([{ identifier: 'DAD-SGN', routeType: { identifier: 'DOM' } }]));
    store.dispatch(
      setCalendarAvailableDates({
        outboundCityPair: 'SGN-DAD',
        returnCityPair: 'DAD-SGN',
        outboundAvailableDates: ['2027-01-01'],
        returnAvailableDates: ['2027-01-02'],
        cacheTimestamp: '2026-03-01T01:00:00.000Z',
      }),
    );
    chooseRoute();
    // Both directions lose their dates, but only the chosen one, DAD-SGN, loses its timestamp;
    // that of SGN-DAD stays as it was set.
    expect(store.getState().main).toMatchObject({
      calendarAvailableDates: { 'DAD-SGN': [], 'SGN-DAD': [] },
      calendarCacheTimestamps: { 'DAD-SGN': null, 'SGN-DAD': '2026-03-01T01:00:00.000Z' },
      cityPairRouteTypeIdentifier: 'DOM',
    });
  });

  test('outlives another language, in which its airports have other names', () => {
    const { store } = backend;
    chooseRoute();
    // The new list holds SGN alone. DAD, which isn't in it, must keep its old name instead of
    // vanishing from the route.
    const list = [{ ...airport('SGN'), airportName: 'Sài Gòn' }];
    store.dispatch(airport_ok({ data: [{ title: '', key: '', list }] }));
    const { booking, main } = store.getState();
    // The route is held twice, in booking and in main, and both copies have to take the new name.
    const route = [booking.from, booking.to, main.bookingFrom, main.bookingTo];
    expect(route.map((place) => place?.airportName)).toEqual(['DAD', 'Sài Gòn', 'DAD', 'Sài Gòn']);
  });

  test('finds its route type also when the city pairs come later', () => {
    const { store } = backend;
    chooseRoute();
    // INT differs from the DOM of the first test, so a type left over from there couldn't pass for
    // the right one.
    store.dispatch(getCityPairsSuccess([{ identifier: 'DAD-SGN', routeType: { identifier: 'INT' } }]));
    expect(store.getState().main.cityPairRouteTypeIdentifier).toBe('INT');
  });

  // "had" is the currency before the route, "byTraveller" whether the traveller chose it, and
  // "stays" that same flag afterwards. With VND alone on sale and USD chosen, nothing matches, so
  // VND, the first, is set and the flag falls. With VND and USD on sale the chosen USD is found,
  // and loadRouteCurrencies returns without setting anything.
  test.each([
    { what: 'the only one', sold: ['VND'], had: 'USD', byTraveller: true, now: 'VND', stays: false },
    {
      what: "the traveller's own",
      sold: ['VND', 'USD'],
      had: 'USD',
      byTraveller: true,
      now: 'USD',
      stays: true,
    },
    { what: 'the first one', sold: ['VND', 'USD'], had: 'USD', byTraveller: false, now: 'VND', stays: false },
    {
      what: "the first one in place of the traveller's own, unsold",
      sold: ['VND', 'USD'],
      had: 'EUR',
      byTraveller: true,
      now: 'VND',
      stays: false,
    },
    {
      what: 'the old one for want of any',
      sold: [],
      had: 'USD',
      byTraveller: false,
      now: 'USD',
      stays: false,
    },
  ])('takes $what of the currencies sold there', async ({ sold, had, byTraveller, now, stays }) => {
    const { sandbox, store, until } = backend;
    // XXX stands for a list from before the route. If the list were empty from the start, the row
    // that sells nothing could pass before its answer had come.
    store.dispatch(currency_ok({ data: [currency('XXX')] }));
    store.dispatch(setCurrency({ currency: currency(had), currencySelectedByUser: byTraveller }));
    sandbox.answer({ path: '/mobile/currencies', body: { data: sold.map(currency) } });
    chooseRoute();
    await until(({ main, system }) => {
      expect(main.currencies.map(({ code }) => code)).toEqual(sold);
      expect(system).toMatchObject({ currency: { code: now }, currencySelectedByUser: stays });
    });
    expect(sandbox.requests('/mobile/currencies')[0]?.query).toEqual({ cityPair: 'DAD-SGN' });
  });

  it('leaves the currency alone that was chosen or searched with before they arrive', async () => {
    const { sandbox, store, until } = backend;
    store.dispatch(setCurrency({ currency: currency('USD') }));
    // The delay leaves time for the next choice. Setting EUR changes main.formatMoney, which
    // loadRouteCurrencies compares with the one from before its request.
    sandbox.answer({ path: '/mobile/currencies', body: { data: [currency('VND')] }, delayMs: 100 });
    chooseRoute();
    store.dispatch(setCurrency({ currency: currency('EUR') }));
    // The list is replaced all the same, even though EUR isn't in it; only the chosen currency is
    // left alone.
    await until(({ main }) => expect(main.currencies.map(({ code }) => code)).toEqual(['VND']));
    expect(store.getState().system.currency).toMatchObject({ code: 'EUR' });
  });

  it('keeps its currencies when those of the country come late', async () => {
    const { sandbox, store, until } = backend;
    // Some currencies must be known already, since loadCurrencies takes even a late answer when
    // the list is still empty.
    store.dispatch(currency_ok({ data: [currency('USD')] }));
    // Both requests go to the same path and differ in their query, so the answers are told apart
    // by its parameter names.
    sandbox.answer({ path: /countryCode/, body: { data: [currency('EUR')] }, delayMs: 100 });
    sandbox.answer({ path: /cityPair/, body: { data: [currency('VND')] } });
    const late = store.dispatch(fetchCurrency({ countryCode: 'VN' }));
    chooseRoute();
    await until(({ main }) => expect(main.currencies.map(({ code }) => code)).toEqual(['VND']));
    // The country's answer comes after the route's. Without waiting for it the test would end
    // before the late list had a chance to replace VND.
    await answerTo(late);
    expect(store.getState().main.currencies.map(({ code }) => code)).toEqual(['VND']);
  });
});

test.each([
  ['for which the airline lists no currency', { body: { data: [] } }],
  ['that the airline doesn’t know', { status: 404, body: { message: 'UnknownCountry' } }],
])('a country %s has the currencies of all others', async (_, answer) => {
  const { sandbox, store, until } = backend;
  // The pattern fits the request for IS alone. The second request, which names no country, gets
  // past it and receives the sandbox's own list.
  sandbox.answer({ path: /countryCode=IS/, ...answer });
  store.dispatch(fetchCurrency({ countryCode: 'IS' }));
  await until(({ main }) => expect(main.currencies.length).toBeGreaterThan(1));
  // The 404 is no outage, so noneIfRefused turns it into an empty list, and no failure of the
  // start may be reported.
  expect(startUpLoadFailed(store.getState())).toBe(false);
});

// LAK is missing from the list in each row; what differs is who chose it and what the list stands
// for. Without isOfCountry or cityPair the list is that of all countries, which doesn't prove that
// LAK can't be had.
test.each([
  ['stays while only those of all countries are known', true, {}, 'LAK'],
  ['is given up where it isn’t sold', true, { isOfCountry: true }, undefined],
  ['is given up on a route without it', true, { cityPair: 'DAD-SGN' }, undefined],
  ['is given up when the app has chosen it', false, {}, undefined],
])('a currency that isn’t listed %s', (_, currencySelectedByUser, list, kept) => {
  const { store } = backend;
  store.dispatch(setCurrency({ currency: currency('LAK'), currencySelectedByUser }));
  store.dispatch(currency_ok({ data: [currency('USD')], ...list }));
  expect(keptCurrency(store.getState())?.code).toBe(kept);
});

test('several flights have the currencies of the country again, and one route its own', async () => {
  const { sandbox, store, until } = backend;
  // The whole list is compared, so currencies of the country mixed with those of the route would
  // fail. Each step waits for its list, as the next one depends on the state it leaves.
  const offers = (code: string) =>
    until(({ main }) => expect(main.currencies.map((offered) => offered.code)).toEqual([code]));
  sandbox.answer({ path: /countryCode=DE/, body: { data: [currency('EUR')] } });
  sandbox.answer({ path: /cityPair/, body: { data: [currency('VND')] } });
  store.dispatch(fetchCurrency({ countryCode: 'DE' }));
  await offers('EUR');
  store.dispatch(setDeparture({ from: airport('DAD') }));
  store.dispatch(setArrival({ to: airport('SGN') }));
  await offers('VND');
  // The airports stay chosen, but routeOf gives no route for several flights. That is why the
  // country's answer isn't dropped here, as it would be on a single route.
  store.dispatch(setBookingType({ type: BookingType.MultiCity }));
  await offers('EUR');
  // Back on a single route, the list in the state is the country's, so the pair doesn't count as
  // known and its currencies are asked for again.
  store.dispatch(setBookingType({ type: BookingType.RoundTrip }));
  await offers('VND');
});

// In the first case the airports are swapped while the answer is on its way. The key is sorted,
// DAD-SGN both ways, so the answer still fits. In the second the request fails, no pair is noted
// as known, and the next change of the booking type asks again.
test.each([
  [
    'after its airports have changed places',
    { delayMs: 50 },
    () => setTrip({ from: airport('SGN'), to: airport('DAD') }),
  ],
  ['after a lost request', { status: 500, times: 1 }, () => setBookingType({ type: BookingType.OneWay })],
])('a route is sold in its own currency %s', async (_, answer, next) => {
  const { sandbox, store, until } = backend;
  const sold = { data: [currency('VND')] };
  store.dispatch(currency_ok({ data: [currency('USD')] }));
  sandbox.answer({ path: /cityPair/, body: sold });
  // The answer set last is used first. With times: 1 it is spent after one request, and the plain
  // answer above serves the repeated one.
  sandbox.answer({ path: /cityPair/, body: sold, ...answer });
  store.dispatch(setDeparture({ from: airport('DAD') }));
  const asked = store.dispatch(setArrival({ to: airport('SGN') }));
  // The failure must be over before the next attempt, whereas the swap must happen before the
  // delayed answer arrives.
  if ('status' in answer) await answerTo(asked);
  store.dispatch(next());
  await until(({ system }) => expect(system.currency).toMatchObject({ code: 'VND' }));
});

test('a currency chosen by hand is there again on the next route that is sold in it', async () => {
  const { sandbox, store } = backend;
  // Waiting for the end of the request makes the returned state the one after the route's
  // currencies have been applied.
  const chooseRoute = async (to: string, ...sold: string[]) => {
    sandbox.answer({ path: /cityPair/, body: { data: sold.map(currency) } });
    store.dispatch(setDeparture({ from: airport('DAD') }));
    await answerTo(store.dispatch(setArrival({ to: airport(to) })));
    return store.getState().system;
  };
  // isPicked marks a choice by hand. The currency that loadRouteCurrencies sets comes without it,
  // even when currencySelectedByUser is true.
  const pick = (code: string) =>
    store.dispatch(setCurrency({ currency: currency(code), currencySelectedByUser: true, isPicked: true }));
  await chooseRoute('SGN', 'VND', 'EUR');
  pick('EUR');
  expect(await chooseRoute('BKK', 'THB')).toMatchObject({ currency: { code: 'THB' } });
  // EUR isn't sold here either, so the first one, THB, is taken. The earlier pick must survive two
  // such routes.
  expect(await chooseRoute('HAN', 'THB', 'VND')).toMatchObject({ currency: { code: 'THB' } });
  const again = { currency: { code: 'EUR' }, currencySelectedByUser: true };
  // THB is current and on sale, and VND is first in the list, yet EUR wins because it was picked
  // by hand.
  expect(await chooseRoute('SGN', 'VND', 'THB', 'EUR')).toMatchObject(again);
  // Whoever confirms what the app has chosen has chosen it, too.
  await chooseRoute('BKK', 'THB');
  // THB is already the current currency, so this pick changes no price, but it takes the place of
  // EUR as the traveller's choice.
  pick('THB');
  expect(await chooseRoute('SGN', 'VND', 'THB', 'EUR')).toMatchObject({ currency: { code: 'THB' } });
});

test('a connection lost while the language or the route changes takes nothing from the search form', async () => {
  const { sandbox, store, until } = backend;
  store.dispatch(setLang({ language: 'en-US' }));
  // The airports must have arrived before the connection is lost, or there would be nothing that
  // could be taken away.
  await until(({ booking }) => expect(booking.departures[0]?.list.length).toBeGreaterThan(0));
  store.dispatch(currency_ok({ data: [currency('USD')] }));

  sandbox.answer({ path: /airports|currencies/, status: 500 });
  store.dispatch(setLang({ language: 'vi-VN' }));
  store.dispatch(setDeparture({ from: airport('DAD') }));
  store.dispatch(setArrival({ to: airport('SGN') }));
  // The two requests run independently, so their failures may be noted in either order.
  await until(({ main }) =>
    expect(main.message).toMatch(/AIR_PORT_FAIL.*CURRENCY_FAIL|CURRENCY_FAIL.*AIR_PORT/),
  );
  const { booking, main } = store.getState();
  expect([booking.departures.length, main.currencies.length]).toEqual([1, 1]);
});

test('countries and classes stay when those of another backend can’t be had', async () => {
  const { sandbox, store } = backend;
  const lists = () => [store.getState().main.countries.length, store.getState().main.cabinClasses?.length];
  await answerTo(store.dispatch(getCountries()));
  await answerTo(store.dispatch(getCabinClasses()));
  const known = lists();
  // Two empty lists would also be equal afterwards, so the lists must hold something before the
  // backend fails.
  expect(known).not.toContain(0);
  sandbox.answer({ path: /countries|cabinClasses/, status: 500 });
  await answerTo(store.dispatch(getCountries()));
  await answerTo(store.dispatch(getCabinClasses()));
  expect(lists()).toEqual(known);
});

test('favourites come first, other countries by first letter only', () => {
  setParameter('order_currency', ['EUR', 'LAK']);
  // Codes are compared in capitals but returned as received: "eur" gets place 0, LAK 1, and USD,
  // which is no favourite, 2, the length of the list.
  const codes = prepareCurrencies(['USD', 'LAK', 'eur'].map(currency)).map(({ code }) => code);
  expect(codes).toEqual(['eur', 'LAK', 'USD']);

  setParameter('order_country', ['LAO']);
  const countries = [
    { code: 'VNM', name: 'Viet Nam' },
    { code: 'VUT', name: 'Vanuatu' },
    { code: 'EGY', name: 'Ai Cập' },
    { code: 'AUT', name: 'Áo' },
    { code: 'AZE', name: 'Azerbaijan' },
    { code: 'LAO', name: 'Laos' },
  ];
  // After the favourite LAO come the names in A, then those in V, with Á counted as A. Within a
  // letter the received order stays, so Viet Nam is before Vanuatu.
  const order = ['LAO', 'EGY', 'AUT', 'AZE', 'VNM', 'VUT'];
  expect(sortCountries(countries).map(({ code }) => code)).toEqual(order);
});

// The backend sends W as well, which no row offers. The last row has the option on, but one class
// alone gets no "all".
test.each([
  { offered: 'Y,C', enabled: true, codes: ['all', 'Y', 'C'] },
  { offered: 'Y,C', enabled: false, codes: ['Y', 'C'] },
  { offered: 'C', enabled: true, codes: ['C'] },
])('cabin classes of "$offered"', async ({ offered, enabled, codes }) => {
  // App is one object shared by the tests here, so its former values are kept and put back at the
  // end.
  const { CabinClass, configsCabinClassSelector } = App;
  Object.assign(App, {
    CabinClass: offered,
    configsCabinClassSelector: { ...configsCabinClassSelector, enabled, allCabinClassesOptionEnabled: true },
  });
  backend.sandbox.answer({
    path: '/RESTv1/cabinClasses',
    body: [{ code: 'Y' }, { code: 'C' }, { code: 'W' }],
  });
  backend.store.dispatch(requestAppBoot());
  await backend.until(({ main }) => expect(main.cabinClasses?.map(({ code }) => code)).toEqual(codes));
  Object.assign(App, { CabinClass, configsCabinClassSelector });
});

// Missing parts of a version count as zero: 2.1.0 reaches the minimum 2.1, and 3.0.1 is already
// above the maximum 3. A limit or an app version that can't be read as a version shuts nothing
// out.
test.each([
  { app: '2.0.9', min: '2.1', max: undefined, kept: false },
  { app: '2.1.0', min: '2.1', max: undefined, kept: true },
  { app: '3.0.1', min: undefined, max: '3', kept: false },
  { app: '2.1.0', min: 'soon', max: undefined, kept: true },
  { app: 'a development build', min: '2.1', max: undefined, kept: true },
])('version $app keeps a module for $min to $max: $kept', ({ app, min, max, kept }) => {
  const module = {
    moduleId: 1,
    moduleTitleCode: 'Banner',
    moduleSize: 0,
    moduleTitleSystem: 0 as const,
    minAppVersion: min,
    maxAppVersion: max,
  };
  // The page itself remains when its only module is dropped, with an empty list.
  const [page] = pagesFor(app, [{ pageCode: 'P', showAllGroupPages: [module] }]);
  expect(page?.showAllGroupPages).toHaveLength(kept ? 1 : 0);
});

test.each([undefined, null, {}, { id: null, contents: [{ title: '' }] }])(
  'a post whose article is gone (%j) leaves no empty place, and a group without one keeps what stands in it',
  async (article) => {
    const { sandbox } = backend;
    // A post from the sandbox serves as the model, so that nothing but the article is out of order
    // in the answers below.
    const [post] = (await (await fetch(`${sandbox.url}/mobile/modules/Page_Home-1/posts`)).json()).data;
    sandbox.answer({ path: /\/posts$/, body: { data: [{ ...post, article }, post] }, times: 1 });
    expect(await fetchModulePosts('Page_Home-1')).toHaveLength(1);

    // The group has lost its own article but holds a sound post, so it must stay, with exactly
    // that one child.
    const group = { ...post, article, nestedModulePosts: [post] };
    sandbox.answer({ path: /\/posts$/, body: { data: [group] }, times: 1 });
    expect(await fetchModulePosts('Page_Home-1')).toMatchObject([{ modulePostChild: [{}] }]);
  },
);

// MyBooking falls because feature_mmb is off. The parameter that would switch off CheckIn is
// deleted, so it neither appears in the result nor touches its tab, and FlightStatus has no
// parameter here.
test('no tab leads to a feature that is off, and a deleted parameter is none', () => {
  const parameter = (key: string, value: unknown) => ({ key, value, name: key, type: 2, createdAt: '' });
  const tabs = { MyBooking: true, CheckIn: true, FlightStatus: true };
  const received = [
    parameter('feature_mmb', { enabled: false }),
    { ...parameter('feature_oci', { enabled: false }), deletedAt: '2026-01-01' },
    parameter('feature_extra_bottom_tabs', { enabled: true, tabs }),
  ];
  expect(toRemoteParameters(received).map(({ parameterValue }) => parameterValue)).toEqual([
    { enabled: false },
    { enabled: true, tabs: { ...tabs, MyBooking: false } },
  ]);
});

describe('with the older backend', () => {
  beforeEach(() => {
    App.serverlessEnabled = false;
  });

  test('requests take their older form, codes stay one path segment', async () => {
    const { sandbox, store } = backend;
    sandbox.answer({ path: /^\/api\/country/, body: { data: [{ code: 'A/B', name: 'A province' }] } });
    // The slash in the code would otherwise split the path into one segment more. It is encoded in
    // the request only; the state keeps the provinces under the plain "V/N".
    await answerTo(store.dispatch(getProvince({ countryCode: 'V/N' })));
    expect(store.getState().main.provinces['V/N']).toHaveLength(1);
    expect(sandbox.requests(/provinces/)[0]?.path).toBe('/api/country/V%2FN/provinces');
    expect(sandbox.requests(/^\/mobile/)).toEqual([]);
  });
});
