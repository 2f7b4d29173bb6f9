import { sumBy } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import {
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenSuccess,
  getProcessingFee,
  pay_to_fly,
} from '@/state/payment/actions';
import { keepCode, movePayment } from '@/state/payment/movePayment';
import { type PaymentPurpose, paymentInPlay, paymentMoved } from '@/state/payment/records';
import { payWith, prepareBooking } from '@/state/payment/testBooking';
import { connectTestBackend } from '@/state/testBackend';
import { readAgain } from '@/state/trip/readAgain';
import { describePayment, expectMoney, watchPayment } from './lateMoney';
import { payAction } from './paymentRequest';
import { findBooking, openBooking, wish } from './testTrip';

const backend = await connectTestBackend();

const criteria = { ThirdParty: { ClientIP: '127.0.0.1' } };
const ways = {
  'the bank’s QR code': { identifier: 'PL30', kind: 'qr_code' },
  'a gateway': { identifier: 'MAYA', kind: 'payment_external_3rd_party' },
  'a counter': { identifier: '2C2POTC', kind: 'payment_external_3rd_party' },
} as const;
type Way = keyof typeof ways;

/** Up to the moment when the traveller stands before the provider's page; gives back what they pay from. */
async function begin(purpose: PaymentPurpose, { identifier, kind }: (typeof ways)[Way]) {
  const method = { key: `payment-method-${identifier.toLowerCase()}`, identifier, description: identifier };
  if (purpose === 'trip') {
    const { store } = backend;
    await answerTo(store.dispatch(getParams()));
    const { withPayments } = await prepareBooking(kind);
    await answerTo(store.dispatch(getProcessingFee(withPayments(payWith(method, criteria)))));
    const total = store.getState().payment.totalQuotation ?? 0;
    await answerTo(store.dispatch(pay_to_fly(withPayments(payWith(method, criteria, total)))));
    return store;
  }
  const isBag = purpose === 'extras';
  const { store, held } = await openBooking(backend, isBag ? { fare: 'Light' } : { status: 'held' });
  if (isBag) await wish(store, held, 'bag-20');
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind, method, criteria };
  await answerTo(store.dispatch(payAction(store.getState(), choice)));
  return store;
}

/** The page on which the traveller pays, or gets their code. */
async function openPage(store: Awaited<ReturnType<typeof begin>>, { identifier }: (typeof ways)[Way]) {
  const begun = store.getState().payment.payment;
  if (!begun) throw new Error('Nothing was begun');
  if (begun.data.redirect_url) return begun.data.redirect_url;
  const request = getExternal3rdPartyPaymentToken({ ...begun, paymentMethodIdentifier: identifier });
  const answer = await answerTo(store.dispatch(request));
  if (!answer || !getExternal3rdPartyPaymentTokenSuccess.match(answer)) throw new Error('No page has opened');
  keepCode(store, identifier, answer.payload);
  return answer.payload.webPaymentUrl ?? '';
}

const press = (page: string, answer: string) =>
  fetch(page, { method: 'POST', body: new URLSearchParams({ answer }).toString(), redirect: 'manual' });

/** What the reservation system holds of it. */
function booked(purpose: PaymentPurpose) {
  const [reservation] = backend.sandbox.reservations();
  const bags = reservation?.ancillaryPurchases.filter(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20');
  const isThere =
    !reservation?.bookingInformation.cancellation && (purpose !== 'extras' || bags?.length === 1);
  const amount = (records: { currencyAmounts: { totalAmount: number }[] }[] = []) =>
    sumBy(records, ({ currencyAmounts }) => Math.round((currencyAmounts[0]?.totalAmount ?? 0) * 100));
  const isCharged = amount(reservation?.charges) === amount(reservation?.paymentTransactions);
  return { isThere, isCharged };
}

type News = NonNullable<Parameters<typeof movePayment>[2]>;
type Bank = 'has the money' | 'has refused' | 'has heard nothing';

const stories: [Bank, News][] = [
  ['has the money', 'left'],
  ['has the money', 'refused'],
  ['has the money', 'unwanted'],
  ['has refused', 'refused'],
  ['has heard nothing', 'left'],
  ['has heard nothing', 'unwanted'],
];

const purposes: PaymentPurpose[] = ['trip', 'extras', 'balance'];

const cases = (Object.keys(ways) as Way[]).flatMap((way) =>
  purposes.flatMap((purpose) => stories.map((story) => [way, purpose, ...story] as const)),
);

/** What the traveller reads when nothing has been paid and nothing can come any more. */
const lastWords: Partial<Record<PaymentPurpose, RegExp>> = {
  trip: /wasn’t paid, so it has ended/,
  extras: /is as it was before/,
};

test.each(cases)('%s, %s: the bank %s, and the payment is %s', async (way, purpose, bank, news) => {
  const store = await begin(purpose, ways[way]);
  const page = await openPage(store, ways[way]);
  if (bank !== 'has heard nothing') await press(page, bank === 'has the money' ? 'stay' : 'refuse');
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');

  const moved = await movePayment(payment, store, news);
  const words = describePayment(moved);
  const { isThere, isCharged } = booked(purpose);

  if (bank === 'has the money') {
    expect({ isThere, isCharged, words }).toEqual({
      isThere: true,
      isCharged: true,
      words: expect.stringMatching(/has arrived/),
    });
  } else if (news === 'left' && way !== 'a gateway') {
    // It may still be paid, and is kept for that.
    expect({ isThere, isCharged }).toEqual({ isThere: true, isCharged: false });
    if (purpose !== 'balance') expect(words).toMatch(/kept|isn’t paid|not all/i);
  } else {
    // A balance is owed as before.
    const isBalance = purpose === 'balance';
    expect({ isThere, words }).toEqual({
      isThere: isBalance,
      words: isBalance ? undefined : expect.stringMatching(lastWords[purpose] ?? /./),
    });
    if (purpose === 'extras') expect(isCharged).toBe(true);
  }
});

test('while nobody knows whether a request was done, a booking that looks as before proves nothing', async () => {
  const { store, held } = await openBooking(backend, { fare: 'Light' });
  await wish(store, held, 'bag-20');
  const method = { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' };
  const creditCard = {
    number: '4111111111111111',
    expiryMonth: 12,
    expiryYear: 39,
    verificationNumber: '987',
  };
  const choice = {
    typeCall: TYPE_CALL.MY_BOOKING,
    kind: 'international_debit_card' as const,
    method,
    criteria: { creditCard },
  };
  backend.sandbox.answer({ path: /changeSeatsAndAncillaries$/, drop: true });
  await answerTo(store.dispatch(payAction(store.getState(), choice)));
  await readAgain(store);
  const lost = paymentInPlay(store.getState());
  if (!lost) throw new Error('There is no payment');
  expect(await movePayment(lost, store, 'left')).toMatchObject({ stage: 'perhapsPaid' });

  const [attempt] = lost.attempts;
  const longAgo = { ...lost, attempts: [{ begun: (attempt?.begun ?? 0) - 3_600_000 }] };
  store.dispatch(paymentMoved(longAgo));
  const moved = await movePayment(longAgo, store, 'left');
  expect(describePayment(moved)).toMatch(/is as it was before/);
});

test.each([
  ['its own booking, wherever that was begun', true],
  ['another booking, which isn’t its own', false],
])('a payment page that is open when the money comes for %s', async (_, isOwn) => {
  const store = await begin('balance', ways['the bank’s QR code']);
  const bankPage = await openPage(store, ways['the bank’s QR code']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  const locator = isOwn ? payment.booking?.locator : backend.sandbox.book({ status: 'held' }).locator;
  const shown = await findBooking(backend, locator ?? '', 'InfoTripHistory');
  const goOn = vi.fn();
  const leave = expectMoney(shown.store, goOn);
  await press(bankPage, 'stay');
  await watchPayment(store, payment);
  leave();
  expect(goOn.mock.calls).toMatchObject(isOwn ? [[{ stage: 'paid' }]] : []);
  expect(shown.store.getState().payment.payment?.data.locator).toBe(isOwn ? locator : undefined);
});

test('whoever tries another way in vain can still pay with the code of before, or give the booking up', async () => {
  const first = await begin('trip', ways['a counter']);
  await openPage(first, ways['a counter']);
  const begun = paymentInPlay(first.getState());
  const { store, held } = await findBooking(backend, begun?.booking?.locator ?? '', 'InfoTripHistory');
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: ways['a gateway'].kind, criteria };
  const method = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };
  await answerTo(store.dispatch(payAction(store.getState(), { ...choice, method })));
  const second = paymentInPlay(store.getState());
  if (!second) throw new Error('There is no payment');
  const refused = await movePayment(second, store, 'refused');
  expect(refused).toMatchObject({ stage: 'open', booking: { locator: held.locator } });
  expect(describePayment(refused)).toMatch(/Pay with your code/);
  expect(await movePayment(refused, store, 'unwanted')).toMatchObject({ stage: 'givenBack' });
  expect(booked('trip').isThere).toBe(false);
});

test('who gives a payment up while the app looks after it has given it up', async () => {
  const store = await begin('extras', ways['a gateway']);
  await openPage(store, ways['a gateway']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  const [looked, givenUp] = await Promise.all([
    movePayment(payment, store),
    movePayment(payment, store, 'unwanted'),
  ]);
  expect([looked.stage, givenUp.stage]).toEqual(['open', 'givenBack']);
  expect(booked('extras').isThere).toBe(false);
});

test('a booking that the airline doesn’t know is waited for until its traveller gives it up', async () => {
  const store = await begin('trip', ways['a gateway']);
  await openPage(store, ways['a gateway']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  backend.sandbox.answer({ path: '/mobile/reservations', method: 'GET', status: 404 });
  expect(await movePayment(payment, store, 'left')).toMatchObject({ stage: 'open' });
  expect(await movePayment(payment, store, 'unwanted')).toMatchObject({ stage: 'givenBack' });
  expect(store.getState().payments).toEqual([]);
});
