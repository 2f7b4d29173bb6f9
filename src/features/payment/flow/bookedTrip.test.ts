/*
 * Checks when a trip or its extras count as paid, by asking the same sandbox airline through three
 * readers: the page hook `useBookedTrip`, `isPaid` on a loaded reservation, and `settlePayment` on
 * the stored record. Each test first buys something, then changes the clock, the airline's manners
 * or its answers, and reads the verdict again. The order matters, since the manners have to be set
 * before the purchase whose answers they shape.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { answerTo } from '@/state/effects';
import {
  getReservationDetails,
  getReservationDetailsSuccess,
  verificaitonTransactionID,
} from '@/state/payment/actions';
import { isPaid } from '@/state/payment/bookingState';
import { settlePayment } from '@/state/payment/settle';
import { connectTestBackend } from '@/state/testBackend';
import { inPage, navigation } from '../manners/testPages';
import { begin, chooseTrip, confirm, pass } from '../manners/testPurchases';
import { useBookedTrip } from './useBookedTrip';

const backend = await connectTestBackend();

beforeEach(() => {
  // Only `Date` is faked, so requests and timers run in real time while a test can still jump
  // ahead by days.
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true });
});
afterEach(() => {
  vi.useRealTimers();
});

const DAY_MS = 24 * 60 * 60 * 1000;

test.each([
  ['given up on the home page', { endedAreGone: true }],
  ['given up on the home page', { endedAreGone: true, unknownBooking: 'empty' } as const],
  ['not paid in time', { endedAreGone: true }],
  ['not paid in time', {}],
  ['not paid in time', { untimedHolds: true }],
])(
  'a trip can be paid in another way when the first try was %s, also where the airline knows nothing of it any more: %j',
  async (end, manners) => {
    backend.sandbox.setManners(manners);
    const trip = await chooseTrip(backend);
    const { store, typeCall } = trip;
    await confirm(trip, 'a gateway that pays');
    // The hook is wrapped into a function that can be asked again: the first call must say true,
    // the second false, with the same store in between.
    const isBooked = inPage(store, () => useBookedTrip(typeCall, navigation));
    expect(await isBooked()).toBe(true);

    // Here nothing is settled. Two days on the clock have to be enough for the hook to let the
    // trip go.
    if (end === 'not paid in time') pass(2 * DAY_MS);
    else {
      pass();
      for (const begun of store.getState().paymentRecords)
        await settlePayment(begun, backend.store, 'unwanted');
    }
    expect(await isBooked()).toBe(false);
  },
);

/**
 * Once this record with a total of 0 is listed, the booking no longer counts as paid, while an
 * empty list leaves it paid.
 */
const refusal = {
  key: 'refused',
  paymentMethod: { key: 'method', identifier: 'MAYA', description: 'Maya' },
  currencyAmounts: [{ totalAmount: 0, currency: { code: 'USD' } }],
};

test.each([
  ['a gateway that pays', 'lists nothing of the money yet', {}, [], true],
  ['a gateway that pays', 'lists a refusal', {}, [refusal], false],
  ['a QR code that pays', 'still looks at the booking', { lock: { isLocked: true } }, [], false],
] as const)(
  'a trip that is held no more, by %s, while the airline %s',
  async (way, _, says, listed, isBooked) => {
    const trip = await chooseTrip(backend);
    const { store } = trip;
    await confirm(trip, way);
    const [booking] = backend.sandbox.reservations();
    if (!booking) throw new Error('Nothing was booked');
    // `says` is spread last, so the third row adds its lock to a booking whose hold is gone.
    const bookingInformation = { ...booking.bookingInformation, hold: null, ...says };
    backend.sandbox.answer({
      path: '/mobile/reservations',
      body: { data: { ...booking, bookingInformation, paymentTransactions: listed } },
    });
    const [begun] = store.getState().paymentRecords;
    const { locator: reservationLocator } = booking;
    const answer = await answerTo(store.dispatch(getReservationDetails({ reservationLocator })));
    // If no answer came, the left side would be undefined rather than false, so the rows that
    // expect false would fail too.
    expect(answer && getReservationDetailsSuccess.match(answer) && isPaid(answer.payload.payment)).toBe(
      isBooked,
    );
    expect(begun && (await settlePayment(begun, store)).stage).toBe(isBooked ? 'paid' : 'open');
  },
);

test('extras that were paid by a QR code are done, also where the answers to payments leave the charges out', async () => {
  backend.sandbox.setManners({ unpriced: true });
  const place = await begin(backend, 'extras');
  const { store } = place;
  await confirm(place, 'a QR code that pays');
  const { redirect_url = '', transactionID = '' } = store.getState().payment.payment?.data ?? {};
  // The provider's form is posted as its page would do it. Its redirect isn't followed, since only
  // the payment itself matters here.
  await fetch(redirect_url, {
    method: 'POST',
    body: new URLSearchParams({ answer: 'pay' }),
    redirect: 'manual',
  });
  const question = { keySuccess: 'paymentSuccessQRCode', transactionID, SendMail: true } as const;
  await answerTo(store.dispatch(verificaitonTransactionID(question)));
  expect(store.getState().payment.payment).toSatisfy(isPaid);
});
