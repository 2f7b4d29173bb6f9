/*
 * Checks which payment methods the store offers after questions about one fare, two competing
 * fares or several legs. Each test plants answers in the sandbox, dispatches a fetch action and
 * waits in the offered helper until the expected keys are there and loading is over.
 */
import { expect, test } from 'vitest';
import { answerTo } from '../effects';
import { connectTestBackend } from '../testBackend';
import { fetchMultiCityBookingPaymentMethods, fetchPayment } from './actions';

const backend = await connectTestBackend();
const METHODS = '/mobile/paymentMethods';
const methods = (...keys: string[]) => ({ data: keys.map((key) => ({ key, identifier: key })) });
const offered = (keys: string[]) =>
  backend.until(({ main, payment }) => {
    expect(payment.methods.map(({ key }) => key)).toEqual(keys);
    expect(main.loading).toBe(false);
  });

test('one question brings the methods for both fares', async () => {
  const { sandbox, store } = backend;
  sandbox.answer({ path: METHODS, body: methods('card', 'later') });
  store.dispatch(fetchPayment({ bookingKeyDeparture: 'a&b' }));
  await offered(['card', 'later']);
  // One request is expected in all, with an empty return key because no arrival fare was given.
  expect(sandbox.requests(METHODS).map(({ query }) => query)).toEqual([
    { departureBookingKey: 'a&b', returnBookingKey: '' },
  ]);
});

test.each([
  ['an answer', { body: methods('later') }],
  ['a refusal', { status: 500 }],
])('the methods are those of the fare chosen last, whatever comes later: %s', async (_, late) => {
  const { sandbox, store } = backend;
  // The first fare answers 100 ms late, after the second. Its methods or its refusal must then
  // change nothing, and no message may open.
  sandbox.answer({ path: /Key=first/, delayMs: 100, ...late });
  sandbox.answer({ path: /Key=second/, body: methods('card') });
  const requests = ['first', 'second'].map((bookingKeyDeparture) =>
    store.dispatch(fetchPayment({ bookingKeyDeparture })),
  );
  await Promise.all(requests.map(answerTo));
  await offered(['card']);
  expect(store.getState().modal.modal.status).toBe(false);
});

test('each method of a multi-city trip is offered once; one refused leg leaves none', async () => {
  const { sandbox, store } = backend;
  sandbox.answer({ path: /Key=first/, body: methods('card', 'later') });
  sandbox.answer({ path: /Key=second/, body: methods('later', 'wallet') });
  store.dispatch(fetchMultiCityBookingPaymentMethods(['first', 'second']));
  await offered(['card', 'later', 'wallet']);

  // The second round starts with three methods in the store, so an empty list proves that the
  // refusal removed them.
  sandbox.answer({ path: /Key=second/, status: 500 });
  store.dispatch(fetchMultiCityBookingPaymentMethods(['first', 'second']));
  await offered([]);
});
