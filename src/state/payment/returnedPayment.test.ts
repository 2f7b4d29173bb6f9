/*
 * Plays through what happens to a booking after a traveller has left the page of a bank, with the
 * real store and a sandbox backend. Before each test a booking is made and loaded, and a bag for
 * 12 USD is added whose payment is begun but not settled. The tests then differ in what the store
 * is told and how the backend answers, and call the settling functions. `bags` reads what the
 * backend holds and `shown` what the store holds, so the two can be compared.
 */
import { beforeEach, expect, test } from 'vitest';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { answerTo } from '../effects';
import { getParams } from '../main/actions';
import { get_reservation } from '../myBooking/actions';
import { connectTestBackend } from '../testBackend';
import { storeOf } from '../trip/openTrips';
import { paymentMayBeMade, paymentReservationAddAncillary } from './actions';
import { settleReservation, takeOutUnpaidExtras } from './returnedPayment';

const backend = await connectTestBackend();
let store: ReturnType<typeof storeOf>;

const present = () => backend.sandbox.reservations()[0];
const bags = () => present()?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key);
const shown = () => store.getState().myBooking.reservation;

/** A bag for a paid booking, to be paid on the page of a bank; gives back what then happens there. */
async function buyBag() {
  await answerTo(backend.store.dispatch(getParams()));
  const { locator } = backend.sandbox.book({ fare: 'Light' });
  store = storeOf(backend.store, 'MyFlight');
  const lookup = { reservation: locator, lastName: 'Tran', firstName: '', typeCall: TYPE_CALL.MY_BOOKING };
  await answerTo(store.dispatch(get_reservation(lookup)));
  const held = shown();
  if (!held) throw new Error('The booking wasn’t found');
  const bag = {
    purchaseKey: `${held.bookingKey}:bag-20:DAD-SGN`,
    passenger: { index: 1 },
    journey: { index: 1 },
  };
  const payment = {
    paymentMethod: { key: 'payment-method-pl30', identifier: 'PL30', description: 'Bank' },
    paymentMethodCriteria: { ThirdParty: { ClientIP: '127.0.0.1' } },
    currencyAmounts: [{ totalAmount: 12, currency: { code: 'USD' } }],
  };
  await answerTo(
    store.dispatch(
      paymentReservationAddAncillary({
        reservationKey: held.key,
        reservationCode: held.locator,
        typePayment: 'qr_code',
        PaymentType: App.paymentType.qr_code,
        paymentTransactions: [payment],
        Ancillaries: [bag],
        handlingAncillary: [bag],
        handlingSeat: [],
        oldAncillary: [],
        oldSeat: [],
        passengers: held.passengers,
      }),
    ),
  );
  const page = store.getState().payment.payment?.data.redirect_url ?? '';
  // The bank's answer is sent only when a test calls this, so settling can be tried before and
  // after it. With `manual`, fetch doesn't follow a redirect from the bank's page.
  return (answer: string) =>
    fetch(page, { method: 'POST', body: new URLSearchParams({ answer }).toString(), redirect: 'manual' });
}

let answer: Awaited<ReturnType<typeof buyBag>>;
beforeEach(async () => {
  answer = await buyBag();
  // The bag is in the booking before its payment is settled, while the store still shows 0 owed.
  // Settling compares with that 0: a refreshed 12 means `owed`.
  expect(bags()).toEqual(['bag-20']);
});

test('a bag whose payment was given up is taken out again, and nothing is owed', async () => {
  store.dispatch(paymentMayBeMade(false));
  expect(await settleReservation(store)).toBe('payable');
  expect(bags()).toEqual([]);
  expect(shown()).toMatchObject({ remainingAmount: 0, ancillaryPurchases: [] });
});

test('while the money may come the bag stays, and is owed; once it has, all is paid', async () => {
  expect(await settleReservation(store)).toBe('owed');
  expect(bags()).toEqual(['bag-20']);
  expect(shown()?.remainingAmount).toBe(12);
  await answer('stay');
  // This ends at the paid check, before any amounts are compared. The store already holds 12 from
  // the first settling, so an unchanged 12 would now give `payable`.
  expect(await settleReservation(store)).toBe('paid');
  expect(store.getState().payment.payment).toMatchObject({ isBooking: false, data: { remainingAmount: 0 } });
});

test('who doesn’t want to pay for it any more takes it out', async () => {
  await settleReservation(store);
  // Unlike settling, this doesn't ask whether the money may still come.
  expect(await takeOutUnpaidExtras(store)).toBe(true);
  expect(bags()).toEqual([]);
  expect(shown()?.remainingAmount).toBe(0);
});

test('what can’t be taken out shows as owed', async () => {
  store.dispatch(paymentMayBeMade(false));
  // The bag stays because its removal fails, and the refresh afterwards brings the 12 into the
  // store.
  backend.sandbox.answer({ path: /changeSeatsAndAncillaries$/, status: 500 });
  expect(await settleReservation(store)).toBe('owed');
  expect(shown()?.remainingAmount).toBe(12);
});

test('a booking that can’t be read again is marked so, and read as soon as possible', async () => {
  // Settling asks for the booking's details and then refreshes it, so both requests have to fail.
  backend.sandbox.answer({ path: '/mobile/reservations', method: 'GET', drop: true, times: 2 });
  await settleReservation(store);
  expect(store.getState().myBooking).toMatchObject({ isOutdated: true, reservation: { remainingAmount: 0 } });
  // The failed refresh kept the earlier 0, so this one still finds 12 > 0.
  expect(await settleReservation(store)).toBe('owed');
  expect(store.getState().myBooking.isOutdated).toBe(false);
});
