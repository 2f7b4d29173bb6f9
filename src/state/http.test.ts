import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { UnknownAction } from '@reduxjs/toolkit';
import axios from 'axios';
import { expect, test, vi } from 'vitest';
import { backendClients } from '@/app/core/clients';
import { translate } from '@/app/core/translation';
import { getHistoryFlight } from './auth/actions';
import { fetch_destination_request } from './destination/actions';
import { answerTo, isFailure } from './effects';
import { search_flight_status } from './flightStatus/actions';
import { reading } from './http';
import { fetchPayment } from './payment/actions';
import type { RootState } from './rootState';
import { getAncillary } from './service/actions';
import { chooseFlight } from './sharedActions';
import { getNotifications } from './system/actions';
import { actAs, connectTestBackend } from './testBackend';

const backend = await connectTestBackend();
vi.spyOn(console, 'warn').mockImplementation(() => undefined);

const day = Date.now() + 30 * 86_400_000;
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
  ['/RESTv1/travelOptions', { data: null }, flights],
])('an answer of %s that is no list is a failure, not an empty list', async (path, body, action) => {
  backend.sandbox.answer({ path, body, times: 1 });
  expect(isFailure(await answerTo(backend.store.dispatch(action)))).toBe(true);
  const { modal } = backend.store.getState().modal;
  if (modal.status) expect(modal.content).toBe(translate('load_data_fail'));
});

const place = { departureAirport: 'DAD', currencyCode: 'USD', tripType: 0 } as const;

test.each<[string, UnknownAction, (state: RootState) => unknown[]]>([
  ['/mobile/destinations', fetch_destination_request(place), ({ destination }) => destination.data],
  [
    '/mobile/flightStatuses',
    search_flight_status({ FlightCode: '', Departure: '2026-12-22', Origin: 'DAD', Destination: 'SGN' }),
    ({ flightStatus }) => flightStatus.flightStatus,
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
  const asked = sandbox.requests(path).at(-1);
  const { Authorization } = backendClients.sls.defaults.headers.common;
  const url = `${sandbox.url}${path}?${new URLSearchParams(asked?.query as Record<string, string>)}`;
  const { data } = await (await fetch(url, { headers: { Authorization: String(Authorization) } })).json();
  const all = shown(store.getState());
  expect(all).not.toEqual([]);

  const wrong = Object.fromEntries(Object.keys(data[0]).map((name) => [name, 704]));
  sandbox.answer({ path, body: { data: [null, {}, wrong, ...data] } });
  await answerTo(store.dispatch(action));
  expect(shown(store.getState())).toEqual(all);
});

test.each([
  { line: 'slow', pauseMs: 300, arrives: true },
  { line: 'dead', pauseMs: 60_000, arrives: false },
])('an answer over a $line line is waited for: $arrives', async ({ pauseMs, arrives }) => {
  const server = createServer(async (_, response) => {
    for (const piece of '"at last"') {
      response.write(piece);
      await new Promise((resolve) => setTimeout(resolve, pauseMs).unref());
    }
    response.end();
  }).listen(0);
  const { port } = server.address() as AddressInfo;
  const answer = reading(`http://localhost:${port}`, 1500)(axios.create());
  if (arrives) expect((await answer).data).toBe('at last');
  else await expect(answer).rejects.toMatchObject({ code: 'ERR_CANCELED' });
  server.closeAllConnections();
  server.close();
});
