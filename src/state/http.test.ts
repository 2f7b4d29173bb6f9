import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test, vi } from 'vitest';
import { translate } from '@/app/core/translation';
import { getHistoryFlight } from './auth/actions';
import { answerTo, isFailure } from './effects';
import { search_flight_status } from './flightStatus/actions';
import { fetchPayment } from './payment/actions';
import { getAncillary } from './service/actions';
import { chooseFlight } from './sharedActions';
import { connectTestBackend } from './testBackend';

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
  ['/mobile/ancillaryOptions', {}, getAncillary({ key: 'fare', keyTrip: 'departureFlight' } as never)],
  [
    '/mobile/flightStatuses',
    { data: null },
    search_flight_status({ FlightCode: 'MQ112', Departure: '2026-12-22' }),
  ],
  ['/mobile/paymentMethods', {}, fetchPayment({ bookingKeyDeparture: 'fare' })],
  ['/mobile/users/trips', {}, getHistoryFlight()],
  ['/RESTv1/travelOptions', { data: null }, flights],
])('an answer of %s without its list is a failure, not an empty list', async (path, body, action) => {
  backend.sandbox.answer({ path, body, times: 1 });
  expect(isFailure(await answerTo(backend.store.dispatch(action)))).toBe(true);
  const { modal } = backend.store.getState().modal;
  if (modal.status) expect(modal.content).toBe(translate('load_data_fail'));
});
