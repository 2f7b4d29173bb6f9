/*
 * Runs the reservation effects against a sandbox backend, then checks what they left in the store
 * or which requests the sandbox received. Most tests book a trip in the sandbox and look it up
 * through the real action; answers planted beforehand stand for cancelled flights, refusals and
 * delays. An answer has to be planted before the dispatch it is meant for. The searches for other
 * flights build on a looked-up journey, because they need its keys and its day.
 */
import { describe, expect, test } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { addDays, today } from '@/core/dates';
import { flightDay } from '../booking/flightTimes';
import { answerTo } from '../effects';
import { getParams } from '../main/actions';
import { connectTestBackend } from '../testBackend';
import {
  get_reservation,
  get_reservation_detail_history,
  searchFlightEdit,
  sendMailTrip,
  setEditFlight,
} from './actions';
import { whyNoFlights } from './barriers';

const backend = await connectTestBackend();

/**
 * Resolves once the effect has answered, so the state can be read right after it. The payload
 * carries a lastName, which sends it down the search by name and not the one for own trips.
 */
const lookup = (locator: string, lastName = 'TRAN') =>
  answerTo(
    backend.store.dispatch(
      get_reservation({ reservation: locator, lastName, firstName: '', typeCall: 'MyBooking' }),
    ),
  );
/**
 * Reads the store afresh on each call. To compare before and after, keep the result in a variable.
 */
const found = () => backend.store.getState().myBooking.reservation;

test('a booking is found by code and surname, with what is still due', async () => {
  const { locator } = backend.sandbox.book({ route: 'DAD-SGN-DAD', status: 'held' });
  await lookup(locator);
  expect(found()).toMatchObject({ locator, typeCall: 'MyBooking', isMmbAllowed: true });
  expect(found()?.journeys).toHaveLength(2);
  // Nothing has been paid for a held booking, so the whole total is still due.
  expect(found()?.remainingAmount).toBe(found()?.totalAmount);
  expect(found()?.journeys.map(({ isJourneyCancelled }) => isJourneyCancelled)).toEqual([false, false]);
});

test('another surname finds nothing, and what was open stays as it is', async () => {
  const { locator } = backend.sandbox.book();
  await lookup(locator);
  const before = found();
  await lookup(locator, 'NGUYEN');
  // Compares identity: even an equal copy put in its place would fail here.
  expect(found()).toBe(before);
  expect(backend.store.getState().modal.modal.status).toBe(true);
});

test('a flight that doesn’t take place cancels its journey; three journeys make a tour', async () => {
  const { locator } = backend.sandbox.book({ route: 'DAD-SGN-HAN-DAD' });
  // One request uses this answer up, so just one of the three journeys loses its flight.
  backend.sandbox.answer({
    path: '/RESTv1/flightStatuses',
    times: 1,
    body: [{ legs: [{ flightLegStatus: { cancelled: true } }] }],
  });
  // Whether a fare can be changed isn't worth a failed lookup.
  backend.sandbox.answer({ path: /\/journeys\/.*\/status/, status: 500 });
  await lookup(locator);
  // A journey whose flight is cancelled stays in the list, so three are still counted. Only those
  // cancelled in the reservation itself are dropped before that.
  expect(found()?.typeCall).toBe('MultiCityMyBooking');
  expect(found()?.journeys.filter(({ isJourneyCancelled }) => isJourneyCancelled)).toHaveLength(1);
});

test('a cancelled flight is found where flights are known by four digits', async () => {
  const { locator } = backend.sandbox.book();
  const cancelled = [{ legs: [{ flightLegStatus: { cancelled: true } }] }];
  // An empty answer to the first spelling of the flight number makes the search go on to the next
  // one. The pattern below matches numbers filled up with a zero, such as 0123.
  backend.sandbox.answer({ path: '/RESTv1/flightStatuses', body: [] });
  backend.sandbox.answer({ path: /flightStatuses.*flightNumber=0\d{3}/, body: cancelled });
  await lookup(locator);
  expect(found()?.journeys[0]?.isJourneyCancelled).toBe(true);
});

test('a booking opens also where a flight’s number is refused with four digits', async () => {
  const { locator } = backend.sandbox.book();
  backend.sandbox.answer({ path: '/RESTv1/flightStatuses', body: [] });
  // A refusal is swallowed from the second spelling on. The same 400 for the first spelling would
  // make the whole lookup fail.
  backend.sandbox.answer({ path: /flightStatuses.*flightNumber=0\d{3}/, status: 400 });
  await lookup(locator);
  expect(found()?.locator).toBe(locator);
});

test('a past departure closes a booking that was looked up, not one of the own trips', async () => {
  const { locator } = backend.sandbox.book({ route: 'DAD-SGN-DAD', days: [-2, 4] });
  await lookup(locator);
  expect(found()?.journeys.map(({ deadline }) => deadline)).toEqual([true, false]);
  // Without a lastName this is sought as an own trip, and the view is built as history, where the
  // departure two days ago sets no deadline.
  const own = get_reservation_detail_history({ reservation: locator, typeCall: 'HistoryFlight' });
  await answerTo(backend.store.dispatch(own));
  expect(found()?.journeys.map(({ deadline }) => deadline)).toEqual([false, false]);
  expect(found()?.typeCall).toBe('HistoryFlight');
});

test('a trip that is flown opens also where the airline keeps no flights of it', async () => {
  const { locator } = backend.sandbox.book({ days: [-5] });
  const [booking] = backend.sandbox.reservations();
  // Journeys that are there but have no segments are the sign of a flown trip. Without segments no
  // flight status is asked for either.
  const journeys = booking?.journeys.map((journey) => ({ ...journey, segments: [] }));
  backend.sandbox.answer({ path: '/mobile/reservations', body: { data: { ...booking, journeys } } });
  await lookup(locator);
  expect(found()).toMatchObject({ locator, isFlown: true, remainingAmount: 0 });
});

test('the itinerary goes to the address that was typed', async () => {
  const { locator } = backend.sandbox.book();
  // The plus sign is the point: in a query string that leaves it unescaped it would be read as a
  // space.
  const email = 'lan+trips@marenne.example';
  await answerTo(backend.store.dispatch(sendMailTrip({ reservationCode: locator, email })));
  expect(backend.sandbox.requests('/mobile/reservations/emailItinerary')[0]?.body).toEqual({
    reservationLocator: locator,
    email,
  });
});

test('keys reach the question whether a flight can be changed with all their signs', async () => {
  const { locator } = backend.sandbox.book();
  const [record] = backend.sandbox.reservations();
  backend.sandbox.answer({ path: '/mobile/reservations', body: { data: { ...record, key: 'A/1+==' } } });
  await lookup(locator);
  const [question] = backend.sandbox.requests(/^\/reservations\//);
  // The path splits into an empty piece, "reservations" and the key, hence index 2. The key has to
  // arrive as A%2F1%2B%3D%3D; with its slash unescaped, the piece would be just "A".
  expect(question?.path.split('/')[2]).toBe(encodeURIComponent('A/1+=='));
});

describe('the flights that a journey can be moved to', () => {
  // Gives the payload of a first search: from one day before the journey to three days after it,
  // with one request for each of the two cabin classes.
  async function lookUpJourney() {
    await answerTo(backend.store.dispatch(getParams()));
    const { locator } = backend.sandbox.book({ route: 'DAD-SGN' });
    await lookup(locator);
    const [journey] = found()?.journeys ?? [];
    return {
      cityPair: 'DAD-SGN',
      dateStart: journey ? flightDay(journey.departure) : today(),
      daysBeforeDeparture: 1,
      daysAfterDeparture: 3,
      cabinClass: 'Y,C',
      reservationKey: found()?.key ?? '',
      journeyKey: journey?.key ?? '',
      pax: { adult: 1 },
    };
  }
  const calendar = () => backend.store.getState().myBooking.travelOptions;

  test('come with their prices by day', async () => {
    await answerTo(backend.store.dispatch(searchFlightEdit(await lookUpJourney())));
    expect(Object.values(calendar()?.data ?? {}).some((flights) => flights?.length)).toBe(true);
  });

  test('are those of the last search, also when further days of the one before arrive', async () => {
    const search = await lookUpJourney();
    const { dispatch } = backend.store;
    await answerTo(dispatch(searchFlightEdit(search)));
    backend.sandbox.answer({ path: /cityPair=DAD-SGN/, delayMs: 100 });
    const dateStart = addDays(search.dateStart, 20);
    // Left running on purpose. The delay holds its answer back until the next search, which is no
    // loadMore, has replaced the list it belongs to.
    const late = dispatch(searchFlightEdit({ ...search, dateStart, loadMore: true }));
    await answerTo(dispatch(searchFlightEdit({ ...search, cityPair: 'DAD-HAN' })));
    const listed = calendar();
    await answerTo(late);
    // Without this check, two undefined calendars would pass as the same one.
    expect(listed).toBeDefined();
    expect(calendar()).toBe(listed);
  });

  test('say of a later day without any that it has none, and of one that couldn’t be loaded nothing', async () => {
    const search = await lookUpJourney();
    const { dispatch } = backend.store;
    await answerTo(dispatch(searchFlightEdit(search)));
    const dateStart = addDays(search.dateStart, 10);
    const flightsOfDay = () => calendar()?.data[dateStart];
    const loadDay = () => answerTo(dispatch(searchFlightEdit({ ...search, dateStart, loadMore: true })));
    backend.sandbox.answer({ path: /cityPair=DAD-SGN/, status: 500 });
    await loadDay();
    // Null stands for a day about which nothing is known, an empty list for a day known to have no
    // flights. After a failure the day has to stay null, so that it isn't shown as empty.
    expect(flightsOfDay()).toBeNull();
    // Planted for the same path as the 500 above; the later answer wins.
    backend.sandbox.answer({ path: /cityPair=DAD-SGN/, body: [] });
    await loadDay();
    expect(flightsOfDay()).toEqual([]);
    expect(Object.values(calendar()?.data ?? {}).some((flights) => flights?.length)).toBe(true);
  });

  test('are asked for once for each of the further days, also where the last of these have none', async () => {
    const search = await lookUpJourney();
    const { dispatch } = backend.store;
    await answerTo(dispatch(searchFlightEdit(search)));
    const dateStart = addDays(search.dateStart, 10);
    // Fetched before the answer is planted, to get real flights of the first further day alone.
    // The search then receives these for its whole span.
    const { data } = await backendClients.velaApi.get('/RESTv1/travelOptions', {
      params: { cityPair: 'DAD-SGN', departure: dateStart },
    });
    backend.sandbox.answer({ path: /cityPair=DAD-SGN/, body: data });
    await answerTo(dispatch(searchFlightEdit({ ...search, dateStart, loadMore: true })));
    // The search covers dateStart and three days after it. Day 0 has flights, days 1 and 3 are
    // known to be empty, and day 4 lies outside and stays null.
    const flights = [0, 1, 3, 4].map((days) => calendar()?.data[addDays(dateStart, days)]);
    expect(flights).toEqual([expect.arrayContaining([expect.anything()]), [], [], null]);
  });

  test('are shut out by the day of the flight home, unless that is cancelled', async () => {
    const { locator } = backend.sandbox.book({ route: 'DAD-SGN-DAD', days: [10, 12] });
    // The flight home leaves on day 12, and a barrier after the journey shuts out its own day and
    // all later ones, so day 13 is blocked.
    const later = addDays(today(), 13);
    // Looks the booking up again each time, since a cancellation reaches the state only with a new
    // lookup. The outbound journey is the one being changed.
    async function reasonFor() {
      await lookup(locator);
      backend.store.dispatch(setEditFlight(found()?.journeys[0]));
      return whyNoFlights(backend.store.getState().myBooking, later);
    }
    expect(await reasonFor()).toBeDefined();
    // The day in the pattern limits the cancellation to the flight home; the outbound on day 10
    // keeps its status.
    backend.sandbox.answer({
      path: new RegExp(`/flightStatuses.*${addDays(today(), 12)}`),
      body: [{ legs: [{ flightLegStatus: { cancelled: true } }] }],
    });
    expect(await reasonFor()).toBeUndefined();
  });
});
