/*
 * Checks how the backend's flight records become the flights shown. Some tests call flightsOf on
 * records built by hand, the others dispatch a search or a refresh to the store of a test backend
 * and look at the requests that arrived, the list in the state or the message told. The small
 * builders at the top make the records for both kinds. An answer has to be set in the sandbox
 * before the action that is to receive it.
 */
import { expect, test } from 'vitest';
import {
  type FlightStatusLeg,
  type FlightStatusRecord,
  readFlightStatus,
} from '@/core/records/flightStatuses';
import { readRecords } from '@/core/records/reading';
import { answerTo } from '../effects';
import { connectTestBackend } from '../testBackend';
import { refresh_flight_status, search_flight_status } from './actions';
import { flightsOf } from './flights';
import type { FlightStatusQuery } from './types';

const backend = await connectTestBackend();

/**
 * Wall time and instant carry the same hour, so slice(11, 13) reads "01" from either form.
 */
const end = (code: string, hour: string) => ({
  airport: { code, name: `City of ${code}` },
  localEstimatedTime: `2026-12-22 ${hour}:00:00`,
  estimatedTime: `2026-12-22T${hour}:00:00Z`,
});
const planned = (hour: string) => ({
  scheduledTime: `2026-12-22T${hour}:00:00Z`,
  localScheduledTime: `2026-12-22 ${hour}:00:00`,
});

/**
 * Estimate and plan agree and there are no delays. A test that needs a difference spreads the leg
 * and replaces that part.
 */
const leg = (from: string, left: string, to: string, landed: string): FlightStatusLeg => ({
  departure: end(from, left),
  arrival: end(to, landed),
  flightLeg: { departure: planned(left), arrival: planned(landed) },
  delays: [],
});

const flight = (flightNumber: string, ...legs: FlightStatusLeg[]): FlightStatusRecord => ({
  airlineCode: { code: 'MQ' },
  flightNumber,
  legs,
});

/**
 * Six different hours, 01 to 06, so that an hour alone tells which end of which leg was taken.
 */
const threeLegs = flight(
  '900',
  leg('AAA', '01', 'BBB', '02'),
  leg('BBB', '03', 'CCC', '04'),
  leg('CCC', '05', 'DDD', '06'),
);

// From BBB to DDD the first leg is cut off, which leaves 03 to 06. Without any airport all the
// legs count, 01 to 06. With CCC alone no leg matches the missing origin, so the flight counts
// from its first leg and ends where it reaches CCC, 01 to 04.
test.each([
  ['B to D', { Origin: 'BBB', Destination: 'DDD' }, ['BBB', 'DDD', '03', '06']],
  ['by number', { Origin: '', Destination: '' }, ['AAA', 'DDD', '01', '06']],
  ['to C', { Destination: 'CCC' }, ['AAA', 'CCC', '01', '04']],
])('a flight with stops, searched %s, shows the ends that were meant', (_, route, ends) => {
  const [found] = flightsOf([threeLegs], route);
  expect([
    found?.departureCode,
    found?.arrivalCode,
    found?.departureScheduledTime.slice(11, 13),
    found?.arrivalScheduledTime.slice(11, 13),
  ]).toEqual(ends);
});

// The flight by way of BBB counts as well, since its first leg serves the route. By take-off the
// order is 01, 07, 09, whatever the order received, and the one that lands at CCC drops out.
test('flights that miss the route are left out, the others stand by their take-off', () => {
  const late = flight('2', leg('AAA', '09', 'BBB', '10'));
  const early = flight('1', leg('AAA', '07', 'BBB', '08'));
  const elsewhere = flight('3', leg('AAA', '06', 'CCC', '07'));
  const route = { Origin: 'AAA', Destination: 'BBB' };
  expect(flightsOf([late, elsewhere, early, threeLegs], route).map(({ ident }) => ident)).toEqual([
    'MQ900',
    'MQ1',
    'MQ2',
  ]);
  // No leg leaves DDD, so the search for the landing starts at the first leg, and none of the
  // three lands at AAA. Direction counts: a flight from AAA to DDD doesn't serve the way back.
  expect(flightsOf([threeLegs], { Origin: 'DDD', Destination: 'AAA' })).toEqual([]);
});

test('where no estimate is known the planned time stands, and a flight without any costs itself alone', () => {
  const { airport } = end('AAA', '09');
  // The two hours differ on purpose: the instant has to come out as offTime and the wall time as
  // the text shown. If they were mixed up, the text would say 02:00.
  const instants = { scheduledTime: '2026-12-22T02:00:00Z', localScheduledTime: '2026-12-22 09:00:00' };
  const asPlanned: FlightStatusLeg = {
    ...leg('AAA', '09', 'BBB', '10'),
    departure: { airport },
    flightLeg: { departure: instants },
  };
  // The last of these has airports but neither an estimate nor a plan for its departure, so
  // timesOf throws for it. That error has to stay with the one record and not end the whole list.
  const broken = [{}, { legs: [{}] }, flight('3', { ...asPlanned, flightLeg: {} })];
  // The zero of "0118" has to go while the record is read, because flightsOf joins airline and
  // number just as it gets them.
  const received = [...broken, flight('0118', asPlanned)];
  const found = flightsOf(readRecords(received, readFlightStatus), {});
  expect(found).toMatchObject([
    {
      ident: 'MQ118',
      offTime: '2026-12-22T02:00:00.000Z',
      departureTime: 'Tue 09:00',
      isCancelled: false,
    },
  ]);
});

test('a flight is cancelled where one of the flown legs is', () => {
  const [first, second, third] = threeLegs.legs as [FlightStatusLeg, FlightStatusLeg, FlightStatusLeg];
  // Only the middle leg, BBB to CCC, is cancelled. Who leaves at BBB or boards at CCC isn't
  // touched by it, but who flies from AAA to CCC is.
  const record = flight('900', first, { ...second, flightLegStatus: { cancelled: true } }, third);
  const isCancelled = (Origin: string, Destination: string) =>
    flightsOf([record], { Origin, Destination })[0]?.isCancelled;
  expect([isCancelled('AAA', 'BBB'), isCancelled('AAA', 'CCC'), isCancelled('CCC', 'DDD')]).toEqual([
    false,
    true,
    false,
  ]);
});

test('only delays of the leaving end make it late, all together', () => {
  const delay = (departure: boolean, delayMinutes: number) => ({
    delayApplicability: { departure, arrival: !departure },
    delayMinutes,
  });
  // Departure delays add up, 10 + 15 = 25, and the 5 minutes of the landing are counted apart.
  const delayed = {
    ...leg('AAA', '09', 'BBB', '10'),
    delays: [delay(true, 10), delay(true, 15), delay(false, 5)],
  };
  expect(flightsOf([flight('1', delayed)], {})[0]).toMatchObject({
    departureDelayMinutes: 25,
    isDepartureDelay: true,
    arrivalDelayMinutes: 5,
  });
});

// A number goes out first as it was typed, zero included. Of a pair of airports only the origin is
// asked for; the destination is compared afterwards, when flightsOf reads the answer. An airport
// of arrival is sent only where no origin is given.
test.each<[Partial<FlightStatusQuery>, Record<string, string>]>([
  [{ FlightCode: 'MQ118' }, { airlineCode: 'MQ', flightNumber: '118' }],
  [{ FlightCode: 'MQ0118' }, { airlineCode: 'MQ', flightNumber: '0118' }],
  [{ Origin: 'DAD', Destination: 'SGN' }, { departureAirport: 'DAD' }],
  [{ Destination: 'SGN' }, { arrivalAirport: 'SGN' }],
])('%j asks for %j', async (search, asked) => {
  const query = { FlightCode: '', Departure: '2026-12-22', ...search };
  backend.store.dispatch(search_flight_status(query));
  // Dispatching the search empties the list at once, so flights of an earlier search can't end
  // this wait too soon.
  await backend.until(({ flightStatus }) => expect(flightStatus.flightStatus).not.toEqual([]));
  // The first request is the one to look at, as a search by number may ask again with other
  // spellings.
  expect(backend.sandbox.requests('/mobile/flightStatuses')[0]?.query).toEqual({
    departure: '2026-12-22',
    ...asked,
  });
});

// An empty list for "118" isn't the end of the search: the next spelling is tried until one brings
// flights. The flight found for "0118" still shows as MQ118.
test('a flight is found that its airline knows by four digits', async () => {
  const FOUR_DIGITS = /flightNumber=0118/;
  backend.sandbox.answer({ path: '/mobile/flightStatuses', body: { data: [] } });
  const known = { airlineCode: { code: 'MQ' }, flightNumber: '0118', legs: [leg('AAA', '09', 'BBB', '10')] };
  backend.sandbox.answer({ path: FOUR_DIGITS, body: { data: [known] } });
  backend.store.dispatch(search_flight_status({ FlightCode: 'MQ118', Departure: '2026-12-22' }));
  await backend.until(({ flightStatus }) =>
    expect(flightStatus.flightStatus.map(({ ident }) => ident)).toEqual(['MQ118']),
  );
});

test('the flights of the last search are read again; where nobody answers, they stay', async () => {
  const { sandbox, store } = backend;
  // Resolves when the effect has answered, so the state can be read right after it.
  const ask = (question: Parameters<typeof store.dispatch>[0]) => answerTo(store.dispatch(question));
  const landings = () => store.getState().flightStatus.flightStatus.map(({ inTime }) => inTime.slice(11, 13));
  // Each answer serves one request, so the hour in the list tells which reading it came from.
  const answer = (landed: string) =>
    sandbox.answer({
      path: '/mobile/flightStatuses',
      times: 1,
      body: { data: [flight('118', leg('AAA', '09', 'BBB', landed))] },
    });
  answer('10');
  await ask(search_flight_status({ FlightCode: 'MQ118', Departure: '2026-12-22' }));
  answer('12');
  await ask(refresh_flight_status());
  expect(landings()).toEqual(['12']);
  // The failure of a refresh has no case in the reducer, which is why the landing at 12 stays, and
  // no message may open either. A failed search would empty the list.
  sandbox.answer({ path: '/mobile/flightStatuses', status: 500 });
  await ask(refresh_flight_status());
  expect(landings()).toEqual(['12']);
  expect(store.getState().modal.modal.content).toBeFalsy();
});

// No leg leaves "TYO", so the flight is taken from its first leg, and the airport shown is the
// real one, NRT.
test('a flight from one of a city’s airports is found by the city', () => {
  const fromNarita = flight('5', leg('NRT', '01', 'DAD', '06'));
  expect(flightsOf([fromNarita], { Origin: 'TYO', Destination: 'DAD' })[0]?.departureCode).toBe('NRT');
});

// Only the first two characters count as the airline, which leaves "C118" as the number. The
// second request has the airline's letters in front of it. A request for "118" would bring another
// flight.
test('who types the airline’s longer code reads of no other flight', async () => {
  await answerTo(
    backend.store.dispatch(search_flight_status({ FlightCode: 'MQC118', Departure: '2026-12-22' })),
  );
  const asked = backend.sandbox.requests('/mobile/flightStatuses').map(({ query }) => query.flightNumber);
  expect(asked).toEqual(['C118', 'MQC118']);
});

// The first pattern matches no request, so each spelling finds nothing and the general message
// stands. A refusal of "MQ9" concerns a spelling that nobody typed, so it isn't told. Only the
// refusal of "9", the number as typed, replaces the general message.
test.each([
  ['is told', /none/, 'There is no such flight.'],
  ['is told where its number may have no letters', /flightNumber=MQ9/, 'There is no such flight.'],
  ['is told as the airline does that refuses what was typed', /flightNumber=9/, 'The day is too far ahead'],
])('a flight that doesn’t exist %s, and nothing of the last search stays', async (_, path, told) => {
  backend.sandbox.answer({ path, status: 400, body: { message: 'The day is too far ahead' } });
  await answerTo(
    backend.store.dispatch(search_flight_status({ FlightCode: 'MQ9', Departure: '2026-12-22' })),
  );
  expect(backend.store.getState().modal.modal.content).toBe(told);
  expect(backend.store.getState().flightStatus.flightStatus).toEqual([]);
});
