/*
 * Holds the request layer to how it takes what a backend may answer: lists that are none, empty
 * answers, refusals with status 200, unusable records, a busy backend, slow lines and silence.
 * Most tests set an answer in the sandbox, dispatch an action, wait with answerTo, and then judge
 * the answer with isFailure or look at the state. The tests about time do without the sandbox's
 * answers: one starts a server of its own, the other replaces the clients' adapters.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { UnknownAction } from '@reduxjs/toolkit';
import axios, { AxiosError, type AxiosRequestConfig } from 'axios';
import { omit } from 'es-toolkit';
import { expect, onTestFinished, test, vi } from 'vitest';
import { backendClients } from '@/core/backends/clients';
import { translate } from '@/core/texts/translation';
import { getHistoryFlight, getProfile, updateProfile } from './auth/actions';
import { check_in_reservation } from './checkIn/actions';
import { fetch_destination_request } from './destination/actions';
import { answerTo, isFailure } from './effects';
import { search_flight_status } from './flightStatus/actions';
import { fetching } from './http';
import { get_reservation, sendMailTrip } from './myBooking/actions';
import { fetchPayment } from './payment/actions';
import type { RootState } from './rootState';
import { getAncillary, getInsurance, getServiceRequests } from './service/actions';
import { chooseFlight } from './sharedActions';
import { getNotifications } from './system/actions';
import { configureServerless } from './system/configureServerless';
import { actAs, connectTestBackend } from './testBackend';

const backend = await connectTestBackend();
vi.spyOn(console, 'warn').mockImplementation(() => undefined);

/**
 * Thirty days from the moment of the run, in milliseconds, so the date of the flight never falls
 * into the past.
 */
const day = Date.now() + 30 * 86_400_000;
/**
 * The cast lets the action carry only the fields written here. Several tests below dispatch this
 * same search.
 */
const flights = chooseFlight({
  from: { airportID: 'DAD' },
  to: { airportID: 'SGN' },
  pax: { adult: 1 },
  type: 'OneWay',
  dateStart: day,
  currency: { code: 'USD', format: '$#,##0.00' },
  cabinClass: 'Y,C',
} as unknown as Parameters<typeof chooseFlight>[0]);

test.each<[string, unknown, UnknownAction]>([
  [
    '/mobile/ancillaryOptions',
    { data: 'closed' },
    getAncillary({ key: 'fare', keyTrip: 'departureFlight' } as never),
  ],
  [
    '/mobile/flightStatuses',
    { data: { total: 0 } },
    search_flight_status({ FlightCode: 'MQ112', Departure: '2026-12-22' }),
  ],
  ['/mobile/paymentMethods', { data: 'closed' }, fetchPayment({ bookingKeyDeparture: 'fare' })],
  ['/mobile/users/trips', '<html>Log in to this network</html>', getHistoryFlight()],
  ['/RESTv1/travelOptions', { total: 0 }, flights],
])('an answer of %s that is no list is a failure, not an empty list', async (path, body, action) => {
  backend.sandbox.answer({ path, body, times: 1 });
  // What counts is that the action ends in failure. Taken for an empty list, the same body would
  // tell the user that there is nothing, although nobody has said so.
  expect(isFailure(await answerTo(backend.store.dispatch(action)))).toBe(true);
  const { modal } = backend.store.getState().modal;
  // The message is compared only where a modal is open, as a failure may also pass without one.
  if (modal.status) expect(modal.content).toBe(translate('load_data_fail'));
});

test.each(['/RESTv1/departures', '/mobile/users/trips', '/restv1/serviceRequests', '/RESTv1/travelOptions'])(
  'an answer of %s with nothing in it is an empty list',
  async (path) => {
    const { sandbox, store } = backend;
    const { locator: reservation } = sandbox.book({ days: [1] });
    const names = { reservation, lastName: 'TRAN', firstName: '' };
    // All four actions are built, but only the one that belongs to the path is dispatched.
    const asked: Record<string, UnknownAction> = {
      '/RESTv1/departures': check_in_reservation({ ...names, typeCall: 'CheckInMoreAncillary' }),
      '/mobile/users/trips': getHistoryFlight(),
      '/restv1/serviceRequests': getServiceRequests(),
      '/RESTv1/travelOptions': flights,
    };
    sandbox.answer({ path, body: '' });
    const answer = await answerTo(store.dispatch(asked[path] as UnknownAction));
    // For the three paths that don't end in "Options" the expected value is false, so no modal may
    // be open. For the search it is the text that no flight was found.
    const { modal } = store.getState().modal;
    // A search for flights has to find some, while any other list may be empty.
    expect(modal.status && modal.content).toBe(path.endsWith('Options') && translate('flight_not_found'));
    // The same split again: only the search for flights fails over an empty answer.
    expect(isFailure(answer)).toBe(path.endsWith('Options'));
  },
);

/** An airline that says something beside whatever it answers. */
test.each<[string, object, boolean]>([
  ['/mobile/ancillaryOptions', { data: [], message: 'No data found' }, true],
  ['/mobile/ancillaryOptions', { data: null, message: 'Fare sells no extras', statusCode: 200 }, true],
  ['/mobile/ancillaryOptions', { data: [], message: 'Closed', statusCode: 503 }, false],
  ['/mobile/ancillaryOptions', { data: null, error: { reason: 'Closed' } }, false],
  ['/mobile/users/updateProfile', { data: null, message: 'Done' }, true],
  ['/mobile/users/updateProfile', { message: 'Profile updated', error: null }, true],
  ['/mobile/users/updateProfile', { data: null, error: { reason: 'NameLocked' } }, false],
])('%s with %j is done, or there is none: %s', async (path, body, isFine) => {
  // In the rows above, a message beside an empty list or null does no harm by itself. A status
  // code of 503 or an error with a reason makes it a failure, while "error: null" doesn't.
  const { sandbox, store } = backend;
  const { email } = await sandbox.account();
  actAs(email);
  await answerTo(store.dispatch(getProfile()));
  sandbox.answer({ path, body, times: 1 });
  const asked: Record<string, UnknownAction> = {
    '/mobile/ancillaryOptions': getAncillary({ key: 'fare', keyTrip: 'departureFlight' } as never),
    '/mobile/users/updateProfile': updateProfile({ before: {}, after: { postalCode: '550000' } }),
  };
  const answer = await answerTo(store.dispatch(asked[path] as UnknownAction));
  // Done means two things: the answer is no failure, and its type has OK or SUCCESS in it. If no
  // action comes back, the type reads as an empty text, which doesn't match, so that counts as not
  // done.
  expect(isFailure(answer) || !/OK|SUCCESS/i.test(answer?.type ?? '')).toBe(!isFine);
});

// Where a refusal has both a message and a reason, the reason is told, as the second row shows.
// "Success" explains nothing to somebody whose booking is missing, so the general text takes its
// place.
test.each([
  [{ data: null, message: 'No such booking.' }, 'No such booking.'],
  [
    { data: null, message: 'ReservationNotFound', statusCode: '404', error: { reason: 'No such booking.' } },
    'No such booking.',
  ],
  [{ data: null, message: 'Success' }, undefined],
])('a refusal with status 200 says why: %j', async (body, said) => {
  const { sandbox, store } = backend;
  sandbox.answer({ path: '/mobile/reservations', body });
  const look = get_reservation({
    reservation: 'ABC123',
    lastName: 'TRAN',
    firstName: '',
    typeCall: 'MyBooking',
  });
  expect(isFailure(await answerTo(store.dispatch(look)))).toBe(true);
  expect(store.getState().modal.modal.content).toBe(said ?? translate('error_try_again'));
});

const place = { departureAirport: 'DAD', currencyCode: 'USD', tripType: 0 } as const;

// The last entry of each row picks what is compared between two readings. The flights go without
// readAt, which is set from the clock at each reading and would differ though the flights are the
// same.
test.each<[string, UnknownAction, (state: RootState) => unknown[]]>([
  ['/mobile/destinations', fetch_destination_request(place), ({ destination }) => destination.data],
  [
    '/mobile/flightStatuses',
    search_flight_status({ FlightCode: '', Departure: '2026-12-22', Origin: 'DAD', Destination: 'SGN' }),
    ({ flightStatus }) => flightStatus.flightStatus.map((flight) => omit(flight, ['readAt'])),
  ],
  [
    '/mobile/pushNotifications',
    getNotifications({ playerId: 'p', page: 1, limit: 15 }),
    ({ system }) =>
      system.notifications.flatMap(({ data }) => data.map(({ notificationId }) => notificationId)),
  ],
  ['/mobile/users/trips', getHistoryFlight(), ({ auth }) => auth.historyFlight],
])('records of %s that nobody can use cost themselves alone', async (path, action, shown) => {
  const { sandbox, store } = backend;
  const { email } = await sandbox.account();
  sandbox.book({ owner: email });
  actAs(email);
  await answerTo(store.dispatch(action));
  // The app's own last request supplies the query, so the records fetched below are those the
  // action has just read.
  const asked = sandbox.requests(path).at(-1);
  const { Authorization } = backendClients.sls.defaults.headers.common;
  const url = `${sandbox.url}${path}?${new URLSearchParams(asked?.query as Record<string, string>)}`;
  // Fetched past the app's clients to get the records as the backend sends them, before any
  // reading has dropped or changed something.
  const { data } = await (await fetch(url, { headers: { Authorization: String(Authorization) } })).json();
  const all = shown(store.getState());
  // Without this the comparison at the end would also hold if both readings had found nothing.
  expect(all).not.toEqual([]);

  // Has every field name of a real record, but a number as each value. That gets past a check for
  // missing fields and fails only where types are looked at.
  const wrong = Object.fromEntries(Object.keys(data[0]).map((name) => [name, 704]));
  // The unusable records stand in front, so a reader that stops at the first bad one would lose
  // the good ones behind it.
  sandbox.answer({ path, body: { data: [null, {}, wrong, ...data] } });
  await answerTo(store.dispatch(action));
  expect(shown(store.getState())).toEqual(all);
});

test('a backend that has no time just now is asked again, by fetching alone', async () => {
  const { sandbox } = backend;
  // Two refusals, then the usual answer: the client has to ask a third time to get status 200.
  sandbox.answer({ path: '/mobile/airports', status: 429, times: 2 });
  expect(await backendClients.sls.get('/mobile/airports')).toMatchObject({ status: 200 });
  // Set for one request only. A second attempt would get past it, so the rejection with 429 shows
  // that a post isn't repeated. Repeating one could do the same thing twice.
  sandbox.answer({ path: '/mobile/reservations', status: 429, times: 1 });
  await expect(backendClients.sls.post('/mobile/reservations', {})).rejects.toMatchObject({ status: 429 });
});

test.each([
  { line: 'slow', pauseMs: 300, arrives: true },
  { line: 'dead', pauseMs: 60_000, arrives: false },
])('an answer over a $line line is waited for: $arrives', async ({ pauseMs, arrives }) => {
  const server = createServer(async (_, response) => {
    // The quotes are sent too: they make the body JSON, which axios reads as the plain text
    // compared below.
    for (const piece of '"at last"') {
      response.write(piece);
      // Without unref the pause of a minute could keep the process alive after the test.
      await new Promise((resolve) => setTimeout(resolve, pauseMs).unref());
    }
    response.end();
  }).listen(0);
  const { port } = server.address() as AddressInfo;
  const answer = fetching(`http://localhost:${port}`, 1500)(axios.create());
  if (arrives) expect((await answer).data).toBe('at last');
  else await expect(answer).rejects.toMatchObject({ code: 'ERR_CANCELED' });
  // On the dead line the response is still being written, and close alone would wait for that
  // connection.
  server.closeAllConnections();
  server.close();
});

const lookUp = get_reservation({
  reservation: 'ABC123',
  lastName: 'TRAN',
  firstName: '',
  typeCall: 'MyBooking',
});

// The limit depends on what is asked: 10 seconds for an offer that the trip can do without, 30 for
// searches and look-ups, 90 for something that is to be done. The older API gets the same 30 for a
// search.
test.each<[what: string, seconds: number, UnknownAction, isOlder?: boolean]>([
  ['a search for flights', 30, flights],
  ['one that the older API is told', 30, flights, true],
  ['a look-up', 30, lookUp],
  ['an offer beside the trip', 10, getInsurance({ Data: {} } as never)],
  ['what is to be done', 90, sendMailTrip({ reservationCode: 'ABC123', email: 'lan@example.com' })],
])('%s gives up after %i seconds of silence', async (_, seconds, action, isOlder = false) => {
  configureServerless({ enabled: !isOlder, baseUrl: backend.sandbox.url });
  // Only these two are replaced, so a limit of 90 seconds passes at once while the rest of the
  // clock stays real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  // Resolves when a request has reached an adapter. Moving the time before that would miss timers
  // not yet set.
  const asked = new Promise<void>((resolve) => {
    // Stands in for a line on which nothing arrives. It has to heed both the abort signal and the
    // timeout of the request, as a limit may be set by either; an adapter that ignored them would
    // leave the request open for good.
    const neverAnswer = ({ signal, timeout }: AxiosRequestConfig) =>
      new Promise<never>((_, reject) => {
        const giveUp = () => reject(new AxiosError('', AxiosError.ECONNABORTED));
        signal?.addEventListener?.('abort', giveUp);
        if (timeout) setTimeout(giveUp, timeout);
        resolve();
      });
    // Each client gets it, as the actions in the table don't all go through the same one. The
    // adapters are put back after each row, even one that fails.
    for (const client of Object.values(backendClients)) {
      const { adapter } = client.defaults;
      client.defaults.adapter = neverAnswer;
      onTestFinished(() => void Object.assign(client.defaults, { adapter }));
    }
  });
  const isOver = vi.fn();
  const answer = answerTo(backend.store.dispatch(action)).then(isOver);
  await asked;
  // One millisecond short of the limit, 29,999 for 30 seconds, the action must still be waiting.
  // The next millisecond has to end it, which catches a limit that is too short as well as one
  // that is too long.
  await vi.advanceTimersByTimeAsync(seconds * 1000 - 1);
  expect(isOver).not.toBeCalled();
  await vi.advanceTimersByTimeAsync(1);
  // If the request hasn't given up by now, this never resolves and the test runs into its own time
  // limit.
  await answer;
});
