/*
 * Changes bookings, payments and a profile while `lateMs` is 4000, and checks that look-ups show
 * the old records until then, though changes already work on the present ones. The clock is moved
 * by hand, so the order of steps and the sums of milliseconds decide what each look may see.
 */
import { expect, test, vi } from 'vitest';
import { connect, methods, payWith, sum } from '../testClient';

const client = connect();
const { call, ok } = client;

const pass = (ms: number) => vi.setSystemTime(Date.now() + ms);

test('what was paid shows later, with the steps on the way, and can be neither paid twice nor lost', async () => {
  client.sandbox.setManners({ lateMs: 4000 });
  const { key, locator } = client.sandbox.book({ status: 'held' });
  const isHeld = async () =>
    (await ok('GET', `/mobile/reservations?reservationLocator=${locator}`)).bookingInformation.hold !== null;
  const due = sum((await ok('GET', `/RESTv1/reservations/${key}`)).charges);
  const [transaction] = payWith(methods.maya, { ThirdParty: {} }, due);
  const pay = () => call('POST', `/RESTv1/reservations/${key}/paymentTransactions`, transaction);
  const { paymentId } = (await pay()).body.velaMetadata.externalPayment;
  const step = async () => (await ok('GET', `/externalPayments/${paymentId}`)).paymentStep;

  expect(await step()).toBe('New');
  pass(5000);
  expect(await step()).toBe('Initialized');
  await call('POST', `/pay/${paymentId}`, { answer: 'pay' }, true);
  expect([await step(), await isHeld()]).toEqual(['Initialized', true]);
  // Paying again is a change and meets the present records, so it is refused although look-ups
  // still show the booking as held.
  expect((await pay()).status).toBe(409);
  // At 2500 ms the look back by 4000 still finds "Initialized", but the one by half of that finds
  // "Paid"; together they give "Authorized".
  pass(2500);
  expect([await step(), await isHeld()]).toEqual(['Authorized', true]);
  // 2500 and 1500 make exactly 4000, which is enough: a past record counts only while it is
  // younger than `lateMs`.
  pass(1500);
  expect([await step(), await isHeld()]).toEqual(['Paid', false]);
});

test('a new booking is found later, and one that has ended not any more, as each airline says it', async () => {
  client.sandbox.setManners({ lateMs: 4000, endedAreGone: true });
  const { key } = client.sandbox.book({ status: 'held' });
  const look = () => call('GET', `/RESTv1/reservations/${key}`);
  const { cancellationToken } = (await look()).body.extraData;
  await call('PUT', '/mobile/reservations/cancel', { cancellationToken, reason: '' });
  expect((await look()).status).toBe(200);
  pass(4000);
  expect((await look()).status).toBe(404);
  // `endedAreGone` has to stay in force here, or the cancelled booking would be found again.
  client.sandbox.setManners({ unknownBooking: 'refused' });
  expect((await look()).status).toBe(400);
  client.sandbox.setManners({ unknownBooking: 'empty' });
  expect(await look()).toMatchObject({ status: 200, body: null });
});

test('the answer to a change of the profile shows it, the profile itself later', async () => {
  client.sandbox.setManners({ lateMs: 4000 });
  const { email } = await client.sandbox.account();
  const ask = async (method: string, path: string, body?: object) => {
    const headers = { authorization: `Bearer older-${email}` };
    // Without a body `JSON.stringify` gives undefined, so the GET requests carry none, which
    // `fetch` would reject.
    const answer = await fetch(client.sandbox.url + path, { method, headers, body: JSON.stringify(body) });
    return (await answer.json()).data.reservationProfile.firstName;
  };
  expect(await ask('PUT', '/mobile/users/updateProfile', { firstName: 'Mai' })).toBe('Mai');
  expect(await ask('GET', '/mobile/users/profile')).toBe('Lan');
  pass(4000);
  expect(await ask('GET', '/mobile/users/profile')).toBe('Mai');
});
