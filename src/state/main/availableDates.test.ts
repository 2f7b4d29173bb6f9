import { afterEach, expect, test, vi } from 'vitest';
import type { AirportRecord } from '@/core/records/reference';
import { fetchMultiCityBookingAvailableDates, setTrip } from '../booking/actions';
import { getFetchFlightCheap } from '../booking/lowestFares';
import type { FlightSearchCriteria } from '../booking/types';
import { answerTo } from '../effects';
import { setArrivalMyBooking, setDepartureMyBooking } from '../myBooking/actions';
import { setCurrency } from '../sharedActions';
import { connectTestBackend } from '../testBackend';

const backend = await connectTestBackend();

const DATES = '/mobile/travelOptions/availableDates';
const airport = (airportID: string) => ({ airportID }) as AirportRecord;
const usd = { currency: { code: 'USD', format: '$#,##0.00' } };
const trip = { from: airport('DAD'), to: airport('SGN') };

afterEach(() => {
  vi.useRealTimers();
});

test('choosing a route loads the days and fares of both directions', async () => {
  const { sandbox, store, until } = backend;
  const baseFares = { '2027-05-31': 50, '2027-06-01': 40, '2027-06-02': 45 };
  sandbox.answer({ path: DATES, body: { data: { availableDates: Object.keys(baseFares), baseFares } } });
  store.dispatch(setCurrency(usd));
  store.dispatch(setTrip(trip));
  await until(({ main }) => {
    expect(main).toMatchObject({
      calendarPairsLoading: { 'DAD-SGN': false },
      calendarAvailableDates: { 'DAD-SGN': Object.keys(baseFares), 'SGN-DAD': Object.keys(baseFares) },
      calendarBaseFares: { 'SGN-DAD': baseFares },
    });
  });
  const asked = sandbox.requests(DATES);
  // Both directions are asked for at once, and either may arrive first.
  expect(asked.map(({ query }) => query.cityPair).sort()).toEqual(['DAD-SGN', 'SGN-DAD']);

  sandbox.reset();
  await answerTo(store.dispatch(setCurrency(usd)));
  expect(sandbox.requests(DATES)).toEqual([]);
});

test('another origin for a booked flight brings the days from there', async () => {
  const { store, until } = backend;
  store.dispatch(setCurrency(usd));
  store.dispatch(setArrivalMyBooking({ to: trip.to }));
  store.dispatch(setDepartureMyBooking({ from: airport('HAN') }));
  await until(({ main }) => expect(main.calendarAvailableDates['HAN-SGN']?.length).toBeGreaterThan(0));
});

test('a lookup that was overtaken neither ends the wait for the new route nor brings back old fares', async () => {
  const { sandbox, store, until } = backend;
  const fares = (fare: number) => ({ data: { availableDates: [], baseFares: { '2027-05-31': fare } } });
  const answered = (pattern: RegExp) =>
    until(() => expect(sandbox.requests(pattern).map(({ status }) => status)).toEqual([200, 200]));
  store.dispatch(setCurrency(usd));

  const toHanoi = { from: trip.from, to: airport('HAN') };
  const answerForHanoi = sandbox.hold(/HAN/);
  store.dispatch(setTrip(trip));
  store.dispatch(setTrip(toHanoi));
  await until(({ main }) => expect(main.calendarAvailableDates['DAD-SGN']?.length).toBeGreaterThan(0));
  expect(store.getState().main.calendarPairsLoading['DAD-HAN']).toBe(true);
  answerForHanoi();
  await until(({ main }) => expect(main.calendarPairsLoading['DAD-HAN']).toBe(false));
  expect(store.getState().main.calendarAvailableDates['DAD-HAN']?.length).toBeGreaterThan(0);

  sandbox.answer({ path: /currency=USD/, delayMs: 200, body: fares(50) });
  sandbox.answer({ path: /currency=VND/, body: fares(900_000) });
  const late = store.dispatch(setTrip(trip));
  store.dispatch(setCurrency({ currency: { code: 'VND', format: '#,##0 ₫' } }));
  await answered(/currency=VND/);
  await answerTo(late);
  expect(store.getState().main).toMatchObject({
    calendarBaseFares: { 'DAD-SGN': { '2027-05-31': 900_000 } },
    calendarCurrencies: { 'DAD-SGN': 'VND', 'SGN-DAD': 'VND' },
  });
});

test('each route waits for its own days', async () => {
  const { sandbox, store, until } = backend;
  const ask = (to: string) =>
    store.dispatch(
      fetchMultiCityBookingAvailableDates({
        key: to,
        cabinClass: null,
        departureAirport: trip.from,
        arrivalAirport: airport(to),
      }),
    );
  store.dispatch(setCurrency(usd));
  const answerForSaigon = sandbox.hold(/SGN/);
  ask('SGN');
  await answerTo(ask('HAN'));
  expect(store.getState().main).toMatchObject({
    calendarPairsLoading: { 'DAD-SGN': true, 'DAD-HAN': false },
  });
  answerForSaigon();
  await until(({ main }) => expect(main.calendarPairsLoading['DAD-SGN']).toBe(false));
  expect(store.getState().main.calendarAvailableDates['DAD-SGN']?.length).toBeGreaterThan(0);
});

test('a route has its days, without fares, also in a currency that it isn’t sold in', async () => {
  const { sandbox, store } = backend;
  sandbox.answer({ path: /availableDates.*currency=KWD/, status: 400, body: { message: 'KWD isn’t sold' } });
  store.dispatch(setCurrency({ currency: { code: 'KWD', format: '#,##0.000 KWD' } }));
  const pair = { key: '', cabinClass: null, departureAirport: trip.from, arrivalAirport: trip.to };
  await answerTo(store.dispatch(fetchMultiCityBookingAvailableDates(pair)));
  const { calendarAvailableDates, calendarCurrencies } = store.getState().main;
  expect(calendarAvailableDates['DAD-SGN']?.length).toBeGreaterThan(0);
  expect(calendarCurrencies['DAD-SGN']).not.toBe('KWD');
});

const COLLECTING = 'travel_options_available_dates_fetching';

test.each([
  ['that it is out of service', { status: 503, body: { message: COLLECTING } }],
  ['so beside nothing', { body: { data: { availableDates: [] }, message: COLLECTING } }],
  ['so in place of the days', { body: { data: COLLECTING } }],
])('waits while the backend is still collecting the fares, and says %s', async (_, collecting) => {
  const { sandbox, store, until } = backend;
  store.dispatch(setCurrency(usd));
  sandbox.answer({ path: DATES, times: 4, ...collecting });
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  store.dispatch(setTrip(trip));
  for (const attempts of [1, 2]) {
    await until(() => {
      vi.advanceTimersByTime(1000);
      const answered = sandbox.requests(DATES).filter(({ status }) => status);
      expect(answered.length).toBeGreaterThanOrEqual(2 * attempts);
    });
    expect(store.getState().main.calendarPairsLoading['DAD-SGN']).toBe(true);
  }
  await until(({ main }) => {
    vi.advanceTimersByTime(1000);
    expect(main.calendarAvailableDates['DAD-SGN']?.length).toBeGreaterThan(0);
  });
  expect(sandbox.requests(DATES)).toHaveLength(6);
});

test.each([
  ['as soon as they are there', 'atFirst', 2],
  ['in the end where the airline always says that it still collects their fares', true, 3],
] as const)('the calendar has all days %s', async (_, collectsFares, tries) => {
  const { sandbox, store, until } = backend;
  store.dispatch(setCurrency(usd));
  sandbox.setManners({ collectsFares });
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  store.dispatch(setTrip(trip));
  await until(({ main }) => {
    vi.advanceTimersByTime(1000);
    expect(main.calendarAvailableDates['DAD-SGN']?.length).toBeGreaterThan(300);
  });
  expect(sandbox.requests(DATES)).toHaveLength(2 * tries);
});

test('days that came while the airline still collects stay when nobody answers the next question', async () => {
  const { sandbox, store, until } = backend;
  store.dispatch(setCurrency(usd));
  sandbox.setManners({ collectsFares: true });
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  store.dispatch(setTrip(trip));
  await until(() => expect(sandbox.requests(DATES).filter(({ status }) => status)).toHaveLength(2));
  sandbox.answer({ path: DATES, status: 500 });
  await until(({ main }) => {
    vi.advanceTimersByTime(1000);
    expect(main.calendarAvailableDates['DAD-SGN']?.length).toBeGreaterThan(300);
  });
});

test('a route without days is one, whatever is said beside it', async () => {
  const { sandbox, store } = backend;
  store.dispatch(setCurrency(usd));
  sandbox.answer({ path: DATES, body: { data: null, message: 'No data found' } });
  await answerTo(store.dispatch(setTrip(trip)));
  expect(sandbox.requests(DATES)).toHaveLength(2);
  expect(store.getState().main.calendarAvailableDates['DAD-SGN']).toEqual([]);
});

const fetchMonth = () =>
  getFetchFlightCheap(
    { dateTime: '02-2027', dateFetch: '2027-02-10' },
    {
      ...trip,
      ...usd,
      cabinClass: 'C',
      pax: { adult: 1, infant: 1 },
      promoCode: null,
    } as unknown as FlightSearchCriteria,
    airport('HAN'),
  );

test('the lowest fares of a month come with its cheapest, or with what went wrong', async () => {
  const { sandbox } = backend;
  const found = await fetchMonth().promise;
  const totals = found.data['02-2027']?.map(({ totalAmount }) => totalAmount) ?? [];
  expect(totals).toHaveLength(19);
  expect(found.cheapestData).toEqual({ '02-2027': Math.min(...totals) });
  expect(sandbox.requests('/mobile/lowFareOptions')[0]?.query).toEqual({
    cityPair: 'HAN-SGN',
    departure: '2027-02-10',
    currency: 'USD',
    cabinClasses: 'C',
    daysAfterDeparture: '18',
    adultCount: '1',
    infantCount: '1',
  });

  const { promise, cancelRequest } = fetchMonth();
  cancelRequest();
  expect(await promise).toEqual({ data: { '02-2027': null }, cheapestData: { '02-2027': -2 } });
});

test('each day of a month shows once, in order, with the lowest fare that can be had', async () => {
  const fare = (departureDate: string, baseAmount: number, seats = {}) => ({
    departureDate,
    fareOption: { fareCharges: [{ currencyAmounts: [{ baseAmount, discountAmount: 0 }] }], ...seats },
  });
  const dearer = [fare('2027-02-12', 90), fare('2027-02-11', 80), fare('2027-02-12', 70)];
  const gone = [
    fare('2027-02-12', 50, { fareValidity: { soldOut: true } }),
    fare('2027-02-11', 50, { availability: 0 }),
  ];
  const body = { data: [...dearer, ...gone] };
  backend.sandbox.answer({ path: '/mobile/lowFareOptions', times: 1, body });
  const { data } = await fetchMonth().promise;
  expect(data['02-2027']).toMatchObject([
    { departureDate: '2027-02-11', totalAmount: 80 },
    { departureDate: '2027-02-12', totalAmount: 70 },
  ]);
});
