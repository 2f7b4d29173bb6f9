/*
 * Plays payments through whose money, refusal or answer comes late or not at all, against a
 * sandbox airline with its gateways. `begin` takes a purchase up to the provider's page,
 * `openPage` finds that page, `press` answers on it, and `end` or `settlePayment` closes the
 * attempt as the app's pages would. The tests then compare three things: the stage of the payment
 * record, the words the traveller reads, and what the sandbox holds. Time is part of each story,
 * so the clock has to be moved between these steps and not before them.
 */
import { sumBy } from 'es-toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TYPE_CALL } from '@/core/constants/enums';
import type { PaymentMethodRecord } from '@/core/records/payments';
import type { SeatCell } from '@/core/records/services';
import { setVisibleModal } from '@/core/rootActions';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import {
  clearPayment,
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenSuccess,
  getProcessingFee,
  getReservationDetails,
  pay_to_fly,
  paymentAurel,
} from '@/state/payment/actions';
import { bankFormOf } from '@/state/payment/answered';
import { beginPayment } from '@/state/payment/begin';
import { earlierRisks, type RequestSubject, subjectOfRequest } from '@/state/payment/earlier';
import { isBegun, isRefused } from '@/state/payment/gateways/atGateways';
import type { PaymentKind } from '@/state/payment/kinds';
import {
  codeOf,
  keptPayments,
  mayBePaid,
  paymentInPlay,
  paymentMoved,
  paymentRecordsReducer,
  paymentsRestored,
  shownPayments,
} from '@/state/payment/records';
import { hearOfPaid, refusePayment } from '@/state/payment/saidByProviders';
import { settlePayment } from '@/state/payment/settle';
import { payWith, prepareBooking } from '@/state/payment/testBooking';
import type { PaymentPurpose, PaymentRecord } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { getSeatMMB, setAncillary } from '@/state/service/actions';
import { actAs, connectTestBackend } from '@/state/testBackend';
import { chooseServices } from '@/state/trip/chooseServices';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import { nothing } from '@/state/trip/wishes';
import { describePayment } from './describePayment';
import { expectMoney, settleInBackground } from './lateMoney';
import { payAction, quoteAction } from './paymentRequest';
import { loadPaid } from './showSuccess';
import { changeFlight, findBooking, openBooking, wish } from './testTrip';

const backend = await connectTestBackend();
type TripStore = typeof backend.store;

// Airline and app have one clock, which the tests put forward.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true }));
// The real clock comes back after each test, so the hours one test has skipped don't reach the
// next.
afterEach(() => void vi.useRealTimers());
/**
 * Jumps are relative to the faked time, so they add up: after `pass(A_WHILE)` and
 * `pass(LONGEST_REQUEST)` a test stands 332 seconds later.
 */
const pass = (ms: number) => vi.setSystemTime(Date.now() + ms);
/** After this nobody has to wait any more for what a gateway may know. */
const A_WHILE = 31_000;
/** After this a request without an answer can't be done any more. */
const LONGEST_REQUEST = 301_000;

const criteria = { ThirdParty: { ClientIP: '127.0.0.1' } };
/**
 * The keys are part of the test names. The `kind` decides how the app pays, and the `identifier`
 * which provider the sandbox plays.
 */
const ways = {
  'the bank’s QR code': { identifier: 'PL30', kind: 'qr_code' },
  'a gateway': { identifier: 'MAYA', kind: 'payment_external_3rd_party' },
  'a bank’s form': { identifier: 'BCEL', kind: 'payment_third_party' },
  'a counter': { identifier: '2C2POTC', kind: 'payment_external_3rd_party' },
} as const;
type Way = keyof typeof ways;

const visa = { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' };
const card = {
  creditCard: { number: '4111111111111111', expiryMonth: 12, expiryYear: 39, verificationNumber: '987' },
};

/** The line breaks while the first attempt is sent; with "late" the airline has done it all the same. */
type Break = true | 'late';

async function payLost(store: TripStore, line: Break, action: Parameters<TripStore['dispatch']>[0]) {
  // The pattern is anchored at the end, so it matches the requests that book, change or pay, but
  // not `/mobile/reservations/cancel`.
  const path = /(\/mobile\/reservations|changeSeatsAndAncillaries|\/pay)$/;
  // Only one request is broken, so whatever the test sends afterwards gets through again.
  backend.sandbox.answer({ path, times: 1, drop: line });
  await answerTo(store.dispatch(action));
  // This guards the setup: without a lost payment in the store the rest of such a test would prove
  // nothing.
  expect(paymentInPlay(store.getState())?.stage).toBe('lost');
}

/** For the full price. */
async function payTrip(
  store: TripStore,
  way: PaymentMethodRecord,
  details: Record<string, unknown>,
  type = 'international_debit_card',
) {
  // Two requests are needed: the first payment is built without an amount and only asks for the
  // fee, the second carries the total that the quote has put into the store.
  const { withPayments } = await prepareBooking(type);
  await answerTo(store.dispatch(getProcessingFee(withPayments(payWith(way, details)))));
  const total = store.getState().payment.totalQuotation ?? 0;
  return pay_to_fly(withPayments(payWith(way, details, total)));
}

interface Circumstances {
  /** The answer to an earlier try got lost. */
  firstLine?: Break;
  /** So much later the airline and its gateways know what has happened. */
  lateMs?: number;
}

/** Up to the moment when the traveller stands before the provider's page; gives back what they pay from. */
async function begin(
  purpose: PaymentPurpose,
  { identifier, kind }: { identifier: string; kind: PaymentKind },
  { firstLine, lateMs = 0 }: Circumstances = {},
) {
  // Keys follow the identifier, for example `PL30` becomes `payment-method-pl30`.
  const method = { key: `payment-method-${identifier.toLowerCase()}`, identifier, description: identifier };
  // A trip is a new booking and lives in `backend.store`. The other purposes need a booking that
  // exists, and get a store of their own from `openBooking`.
  if (purpose === 'trip') {
    const { store } = backend;
    await answerTo(store.dispatch(getParams()));
    backend.sandbox.setManners({ lateMs, centsOff: lateMs > 0 });
    // The lost attempt is made by card for the same trip, so the way under test is already the
    // second try.
    if (firstLine) await payLost(store, firstLine, await payTrip(store, visa, card));
    await answerTo(store.dispatch(await payTrip(store, method, criteria, kind)));
    return store;
  }
  // Only a balance starts from a booking that is held for its money. Extras and another flight
  // start from an ordinary one with a light fare.
  const isHeld = purpose === 'balance';
  const { store, held } = await openBooking(backend, isHeld ? { status: 'held' } : { fare: 'Light' });
  if (purpose === 'extras') await wish(store, held, 'bag-20');
  if (purpose === 'flight') await changeFlight(store, held, 'Plus');
  // The delay is switched on only now, so opening the booking and choosing something aren't
  // affected by it.
  backend.sandbox.setManners({ lateMs, centsOff: lateMs > 0 });
  // The state is read at each call, not once: the second attempt has to see the refreshed booking,
  // and a flight its quote.
  const payBy = (choice: Omit<Parameters<typeof payAction>[1], 'typeCall'>) =>
    payAction(store.getState(), { typeCall: TYPE_CALL.MY_BOOKING, ...choice });
  if (firstLine) {
    await payLost(
      store,
      firstLine,
      payBy({ kind: 'international_debit_card', method: visa, criteria: card }),
    );
    // After a lost answer the store still shows the old booking. The next attempt starts from what
    // the airline has now.
    await refreshOpenReservation(store);
  }
  if (purpose === 'flight') {
    // What it costs is known only by then.
    const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind, method, criteria };
    await answerTo(store.dispatch(quoteAction(store.getState(), choice)));
  }
  await answerTo(store.dispatch(payBy({ kind, method, criteria })));
  return store;
}

/** The page on which the traveller pays, or gets their code. */
async function openPage(store: Awaited<ReturnType<typeof begin>>, { identifier }: (typeof ways)[Way]) {
  // A page can come in three ways, tried in this order: an address in the answer to the payment, a
  // form for the bank, or a token that has to be requested from the gateway.
  const begun = store.getState().payment.payment;
  if (!begun) throw new Error('Nothing was begun');
  if (begun.data.redirect_url) return begun.data.redirect_url;
  const form = bankFormOf(begun);
  // The bank's form isn't sent. Its reference number is enough to address the matching page of the
  // sandbox.
  if (form) return `${backend.sandbox.url}/pay/${form.postParameters.reference_number}`;
  const request = getExternal3rdPartyPaymentToken({ ...begun, paymentMethodIdentifier: identifier });
  const answer = await answerTo(store.dispatch(request));
  if (!answer || !getExternal3rdPartyPaymentTokenSuccess.match(answer)) throw new Error('No page has opened');
  return answer.payload.webPaymentUrl ?? '';
}

/**
 * The redirect back to the app isn't followed, so the app learns of the answer only by asking,
 * like after a closed tab.
 */
const press = (page: string, answer: string) =>
  fetch(page, { method: 'POST', body: new URLSearchParams({ answer }).toString(), redirect: 'manual' });

/** What the reservation system holds of it. */
function booked(purpose: PaymentPurpose, { booking }: Pick<PaymentRecord, 'booking'>) {
  // The reservation is looked up at the sandbox by its locator, since the store could only repeat
  // what the app believes.
  const reservation = backend.sandbox.reservations().find(({ locator }) => locator === booking?.locator);
  // There must be exactly one such bag: none means that the extras are gone, and two that they
  // were booked twice.
  const bags = reservation?.ancillaryPurchases.filter(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20');
  const isThere =
    !reservation?.bookingInformation.cancellation && (purpose !== 'extras' || bags?.length === 1);
  // Each amount is rounded to whole cents before it is added, so 0.1 and 0.2 give exactly 30 and
  // no fraction creeps into the comparison.
  const amount = (records: { currencyAmounts: { totalAmount: number }[] }[] = []) =>
    sumBy(records, ({ currencyAmounts }) => Math.round((currencyAmounts[0]?.totalAmount ?? 0) * 100));
  const due = amount(reservation?.charges) - amount(reservation?.paymentTransactions);
  // One cent of difference is let through in either direction. As the difference is taken without
  // its sign, a booking that was paid twice fails here just as an unpaid one does.
  return { isThere, isCharged: Math.abs(due) <= 1 };
}

/**
 * With "has heard nothing" no button is pressed on the provider's page at all.
 */
type Bank = 'has the money' | 'has refused' | 'has heard nothing';
/**
 * How the traveller leaves: they just go, the page reports a refusal, or they give the purchase
 * up.
 */
type End = 'left' | 'refused' | 'unwanted';

const stories: [Bank, End][] = [
  ['has the money', 'left'],
  ['has the money', 'unwanted'],
  ['has refused', 'refused'],
  ['has heard nothing', 'left'],
  ['has heard nothing', 'unwanted'],
];

const everyWay = Object.keys(ways) as Way[];
const purposes: PaymentPurpose[] = ['trip', 'extras', 'balance', 'flight'];
/**
 * For each way this gives 13 cases for a trip, 13 for extras, 9 for a balance and 6 for a flight.
 * That makes 164 for the four ways, and 175 with the ones in `others`.
 */
const cases = everyWay.flatMap((way) =>
  purposes.flatMap((purpose) =>
    stories
      // What a booking owed before, and another flight, can't be given up.
      .filter(([, end]) => end !== 'unwanted' || purpose === 'trip' || purpose === 'extras')
      .flatMap(([bank, end]) => [
        [way, purpose, bank, end, {}] as const,
        [way, purpose, bank, end, { lateMs: 20_000 }] as const,
        // It changes nothing that an answer got lost before.
        ...(purpose === 'flight' || end === 'unwanted'
          ? []
          : [[way, purpose, bank, end, { firstLine: true }] as const]),
      ]),
  ),
);
/**
 * With "late" the first attempt was booked after all, so these rows end with two reservations at
 * the airline.
 */
const others = [
  ...everyWay.map((way) => [way, 'trip', 'has heard nothing', 'left', { firstLine: 'late' }] as const),
  ...purposes.map((purpose) => ['a gateway', purpose, 'has the money', 'left', { lateMs: 4000 }] as const),
  ['a gateway', 'trip', 'has the money', 'left', { lateMs: 20_000, firstLine: true }] as const,
  // Its page says so, and its records don't.
  ['a gateway', 'trip', 'has the money', 'refused', {}] as const,
  ['a gateway', 'trip', 'has the money', 'refused', { lateMs: 20_000 }] as const,
];

/** What the traveller reads when nothing has been paid and nothing can come any more. */
const lastWords: Record<PaymentPurpose, RegExp | undefined> = {
  trip: /wasn’t paid, so it has ended/,
  extras: /is as it was before/,
  flight: /^The new flight of booking \w+ isn’t paid yet/,
  balance: undefined,
};

/** As the pages do it. */
function end(store: TripStore, payment: PaymentRecord, how: End): Promise<PaymentRecord> {
  // Only a refusal needs preparation. The other two ends are passed on to `settlePayment` as they
  // are.
  if (how !== 'refused') return settlePayment(payment, store, how);
  // Sources begun before this payment keep their state: if it was begun at 5000, a source from
  // 5000 is closed and one from 4000 stays as it was, because the refusal doesn't speak for it.
  const sources = payment.sources.map((source) =>
    source.begun >= payment.begun ? { ...source, state: 'closed' as const, heard: Date.now() } : source,
  );
  // The store and the argument below get the same sources, so it makes no difference which of them
  // the settling reads.
  store.dispatch(paymentMoved({ ...payment, sources }));
  return settlePayment({ ...payment, sources }, store);
}

test.each([...cases, ...others])(
  '%s, %s: the bank %s, and the payment is %s; %j',
  async (way, purpose, bank, how, circumstances: Circumstances) => {
    const store = await begin(purpose, ways[way], circumstances);
    const page = await openPage(store, ways[way]);
    // "stay" pays without returning to the app, which then has to find the money by itself.
    if (bank !== 'has heard nothing') await press(page, bank === 'has the money' ? 'stay' : 'refuse');
    const payment = paymentInPlay(store.getState());
    if (!payment) throw new Error('There is no payment');

    // This isn't awaited yet. A payment that is given up goes on being settled while the clock is
    // put forward below, and its result is taken only after that.
    const ending = end(store, payment, how);
    let settled = how === 'unwanted' ? payment : await ending;
    // As long as the gateway's knowledge is late, nothing may be taken out of the booking, even if
    // the traveller has given it up or was told of a refusal.
    if (circumstances.lateMs && bank === 'has the money') {
      expect(booked(purpose, payment).isThere).toBe(true);
      if (how !== 'refused')
        expect(describePayment(settled)).toMatch(/money may still arrive|with your code/);
    }
    // The longest delay in the table is 20 seconds, so 31 are enough for the gateways. A request
    // without an answer needs the full 301 before it counts as impossible.
    pass(circumstances.firstLine ? LONGEST_REQUEST : A_WHILE);
    // What is still open gets a second look, as on a later visit. A payment that has come to its
    // end is left alone.
    if (how === 'unwanted') settled = await ending;
    else if (settled.stage === 'open') settled = await settlePayment(settled, store);
    const words = describePayment(settled);
    const { isThere, isCharged } = booked(purpose, payment);

    if (bank === 'has the money') {
      // The money decides, whatever the traveller did: even after giving up or a reported refusal
      // the booking has to be there, paid, and described so.
      expect({ isThere, isCharged, words }).toEqual({
        isThere: true,
        isCharged: true,
        words: expect.stringMatching(/has arrived/),
      });
    } else if (how === 'left') {
      // It may still be paid, and is kept for that.
      expect({ isThere, isCharged }).toEqual({ isThere: true, isCharged: false });
      // A code for a counter has its own text, since the traveller still holds something to pay
      // with.
      expect(words).toMatch(way === 'a counter' ? /with your code/ : /money may still arrive/);
      expect(mayBePaid(settled)).toBe(true);
    } else {
      // A balance is owed as before, and another flight stays.
      const last = lastWords[purpose];
      expect({ isThere, words }).toEqual({
        isThere: purpose === 'balance' || purpose === 'flight',
        words: last && expect.stringMatching(last),
      });
      // A refused attempt must not leave a code behind that somebody could still take to a
      // counter.
      if (how === 'refused') expect(codeOf(settled)).toBeUndefined();
      // The bag is gone together with its charge, so charges and payments are level again although
      // nothing was paid.
      if (purpose === 'extras') expect(isCharged).toBe(true);
    }
    // What the first attempt may have booked is nobody's to cancel.
    const besides = backend.sandbox
      .reservations()
      .filter(({ locator }) => locator !== payment.booking?.locator);
    // Only a first attempt that was booked after all leaves another reservation, and its
    // cancellation must still be null. In the other cases there is none.
    expect(besides.map(({ bookingInformation }) => bookingInformation.cancellation)).toEqual(
      circumstances.firstLine === 'late' ? [null] : [],
    );
  },
);

// The number is subtracted from the time the payment was begun. The negative one therefore puts
// the start a day into the future.
test.each([
  ['an hour later', 3_600_000],
  // It is compared with a clock that was put right since.
  ['after a payment that was begun tomorrow', -86_400_000],
])(
  'while nobody knows whether a request was done, a booking that looks as before proves nothing; %s it does',
  async (_, later) => {
    const { store, held } = await openBooking(backend, { fare: 'Light' });
    await wish(store, held, 'bag-20');
    const choice = {
      typeCall: TYPE_CALL.MY_BOOKING,
      kind: 'international_debit_card' as const,
      method: visa,
      criteria: card,
    };
    // Here the request never reaches the airline, so the booking really has no bag. The app can't
    // tell that from a change that is still under way.
    backend.sandbox.answer({ path: /changeSeatsAndAncillaries$/, drop: true });
    await answerTo(store.dispatch(payAction(store.getState(), choice)));
    await refreshOpenReservation(store);
    const lost = paymentInPlay(store.getState());
    if (!lost) throw new Error('There is no payment');
    // Even giving it up doesn't settle the question while the request might still be carried out.
    const unknown = await settlePayment(lost, store, 'unwanted');
    expect(unknown).toMatchObject({ stage: 'lost' });
    expect(describePayment(unknown)).toMatch(/don’t know yet whether your change/);

    // The sources are emptied as well, so that only the age of the request is left to decide.
    const longAgo = { ...lost, begun: lost.begun - later, sources: [] };
    store.dispatch(paymentMoved(longAgo));
    const moved = await settlePayment(longAgo, store, 'left');
    expect(describePayment(moved)).toMatch(/is as it was before/);
  },
);

test('extras that the booking got before any page to pay on has opened are unpaid, and nobody is asked about them', async () => {
  const { store, held } = await openBooking(backend, { fare: 'Light' });
  await wish(store, held, 'bag-20');
  const { identifier, kind } = ways['the bank’s QR code'];
  const method = { key: 'payment-method-pl30', identifier, description: identifier };
  const request = payAction(store.getState(), { typeCall: TYPE_CALL.MY_BOOKING, kind, method, criteria });
  // The airline has added the bag, but the answer with the bank's page never arrived. So there is
  // no page on which anybody could have paid.
  await payLost(store, 'late', request);
  const lost = paymentInPlay(store.getState());
  if (!lost) throw new Error('There is no payment');
  expect(await settlePayment(lost, store, 'seen')).toMatchObject({ stage: 'open' });
  // An open payment isn't enough for a warning: it must be possible that money has moved, and
  // without a page it isn't.
  expect(earlierRisks(store.getState())).toEqual([]);
});

test.each(purposes)(
  '%s, where the airline lists what is still to come as if it had come: nobody reads that it is paid, and each try asks for the same sum',
  async (purpose) => {
    // With this manner a payment is listed in the booking before it has arrived, so a mere entry
    // there must not count as money.
    backend.sandbox.setManners({ payments: 'early' });
    const store = await begin(purpose, ways['a gateway']);
    // Each round opens a page, looks at the payment and reloads the booking. If the listed payment
    // were taken for money, the second round would ask for less than the first.
    for (const _ of [1, 2, 3]) {
      await openPage(store, ways['a gateway']);
      const payment = paymentInPlay(store.getState());
      if (!payment) throw new Error('There is no payment');
      expect((await settlePayment(payment, store, 'seen')).stage).toBe('open');
      await answerTo(
        store.dispatch(getReservationDetails({ reservationLocator: payment.booking?.locator ?? '' })),
      );
    }
    const asked = backend.sandbox
      .requests(/maya/i)
      .map(({ body }) => (body as { totalAmount: unknown }).totalAmount);
    // The three requests are compared with the first one, so the test needs no price of its own.
    expect(asked).toEqual([asked[0], asked[0], asked[0]]);
    // Waiting long doesn't turn the early entry into money either: the payment is still open, not
    // paid.
    pass(LONGEST_REQUEST);
    const payment = paymentInPlay(store.getState()) as PaymentRecord;
    expect((await settlePayment(payment, store)).stage).toBe('open');
  },
);

test('a bank is asked until the booking shows its money, which goes out by e-mail once', async () => {
  const way = ways['the bank’s QR code'];
  const store = await begin('extras', way);
  // The bank knows of the money at once, while the booking shows it only later. In between the app
  // has to keep asking.
  backend.sandbox.setManners({ received: 'later' });
  await press(await openPage(store, way), 'stay');
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  // Some say no with status 200.
  const body = { data: { message: 'PaymentNotSuccess' } };
  // Only the first question gets this answer. The second one is then the first to be confirmed.
  backend.sandbox.answer({ path: /checkTransaction/, body, times: 1 });
  // The looks come one after another, as each depends on what the one before has learned.
  for (const _ of [1, 2, 3]) await settlePayment(payment, store);
  const questions = backend.sandbox.requests(/checkTransaction/).map(({ body }) => body);
  // The e-mail is requested until a confirmation has come: the first question was denied, so the
  // second asks for it again, and the third no longer does.
  expect(questions).toMatchObject([{ SendMail: true }, { SendMail: true }, { SendMail: false }]);
});

test.each([
  ['its own booking, wherever that was begun', true],
  ['another booking, which isn’t its own', false],
])('a payment page that is open when the money comes for %s', async (_, isOwn) => {
  const store = await begin('balance', ways['the bank’s QR code']);
  const bankPage = await openPage(store, ways['the bank’s QR code']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  // The other booking is held for its money as well, so the two rows differ only in whose money
  // comes.
  const locator = isOwn ? payment.booking?.locator : backend.sandbox.book({ status: 'held' }).locator;
  // This is a second store, like a page in another place that didn't begin the payment itself.
  const shown = await findBooking(backend, locator ?? '', 'InfoTripHistory');
  const goOn = vi.fn();
  // The page has to be waiting before the money is found. What comes back ends the waiting.
  const leave = expectMoney(shown.store, goOn);
  await press(bankPage, 'stay');
  // The payment is settled through the store that began it, so the news has to reach the other
  // page from there.
  await settleInBackground(store, payment);
  leave();
  expect(goOn.mock.calls).toMatchObject(isOwn ? [[{ stage: 'paid' }]] : []);
  // The waiting page also needs the paid booking in its own store, but nothing may be loaded there
  // for a booking that isn't its own.
  expect(shown.store.getState().payment.payment?.data.locator).toBe(isOwn ? locator : undefined);
});

test.each(['trip', 'extras'] as const)(
  '%s: whose line breaks once they are known to have paid has a last page',
  async (purpose) => {
    const store = await begin(purpose, ways['a gateway']);
    await press(await openPage(store, ways['a gateway']), 'stay');
    const payment = paymentInPlay(store.getState());
    if (!payment) throw new Error('There is no payment');
    // The answer to the payment is removed from the store, so the last page can't simply show what
    // was left there.
    store.dispatch(clearPayment());
    const paid = await settlePayment(payment, store);
    // Only reading is broken. The page has to be built from what settling has already brought
    // along.
    backend.sandbox.answer({ path: '/mobile/reservations', method: 'GET', drop: true });
    await loadPaid(paid, store);
    expect(store.getState().payment.payment).toMatchObject({
      isBooking: purpose === 'trip',
      data: { locator: payment.booking?.locator, remainingAmount: 0 },
    });
  },
);

/**
 * Four ways, two purposes, two kinds of lost answer, and the first way paid or not: 32 cases.
 */
const secondWays = everyWay.flatMap((way) =>
  (['trip', 'extras'] as const).flatMap((purpose) =>
    ([true, 'late'] as const).flatMap((line) =>
      [true, false].map((isFirstPaid) => [way, purpose, line, isFirstPaid] as const),
    ),
  ),
);

test.each(secondWays)(
  '%s, %s, left by a reload, then a card without an answer (%s); paid by the first way: %s',
  async (way, purpose, line, isFirstPaid) => {
    const first = await begin(purpose, ways[way]);
    const page = await openPage(first, ways[way]);
    const locator = paymentInPlay(first.getState())?.booking?.locator ?? '';
    // A store that has only found the booking stands for the reload: it knows the open payment
    // without having begun it.
    const { store } = await findBooking(backend, locator, 'InfoTripHistory');
    const choice = {
      typeCall: TYPE_CALL.MY_BOOKING,
      kind: 'international_debit_card' as const,
      method: visa,
    };
    await answerTo(store.dispatch(quoteAction(store.getState(), { ...choice, criteria: card })));
    await payLost(store, line, payAction(store.getState(), { ...choice, criteria: card }));
    // The first page is answered only after the card's answer got lost, so the money comes from an
    // attempt that is no longer the latest.
    if (isFirstPaid) await press(page, 'stay');
    const payment = paymentInPlay(store.getState());
    if (!payment) throw new Error('There is no payment');

    // One of the two is enough. Where both are true, `isCharged` also rules out that the booking
    // was paid twice, because the difference may be one cent at most.
    const isPaid = isFirstPaid || line === 'late';
    const settled = await settlePayment(payment, store);
    expect(booked(purpose, payment)).toEqual({ isThere: true, isCharged: isPaid });
    // If neither has paid, the card's request is still without an answer, so the payment stays
    // lost and doesn't fall back to open.
    expect(settled.stage).toBe(isPaid ? 'paid' : 'lost');
    // Nobody pays once more unasked while one of them may still have paid.
    expect(earlierRisks(store.getState())).toHaveLength(isPaid ? 0 : 1);
    if (isPaid) expect(describePayment(settled)).toMatch(/has arrived/);
  },
);

test('whoever is refused after they have left a QR code gets another page to pay on', async () => {
  const store = await begin('balance', ways['the bank’s QR code']);
  // The second attempt gets a later start than the first, so that the two can be told apart by
  // time.
  pass(1000);
  const method = { key: 'payment-method-pl30', identifier: 'PL30', description: 'PL30' };
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: 'domestic_debit_card', method, criteria } as const;
  await answerTo(store.dispatch(payAction(store.getState(), choice)));
  // The refusal ends only the latest attempt. The payment as a whole isn't over, since the QR code
  // from before may still be used.
  expect(await refusePayment(store)).toBe(false);
  // With nothing left in this place the traveller can choose a way to pay again, while the record
  // below keeps the earlier attempt.
  expect(store.getState().payment.payment).toBeNull();
  expect(paymentInPlay(store.getState())).toSatisfy(mayBePaid);
});

test('a refusal says nothing of what was tried before', async () => {
  const first = await begin('trip', ways['the bank’s QR code']);
  const locator = paymentInPlay(first.getState())?.booking?.locator ?? '';
  const { store } = await findBooking(backend, locator, 'InfoTripHistory');
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: ways['a gateway'].kind, criteria };
  const method = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };
  pass(1000);
  await answerTo(store.dispatch(payAction(store.getState(), { ...choice, method })));
  await refusePayment(store);
  const left = paymentInPlay(store.getState());
  // The gateway's refusal leaves the QR code of the first store alive, so the booking must not be
  // cancelled on its account.
  expect(left && mayBePaid(left)).toBe(true);
  expect(backend.sandbox.requests('/mobile/reservations/cancel')).toEqual([]);
});

test('whoever tries another way in vain can still pay with the code of before, or give the booking up', async () => {
  const first = await begin('trip', ways['a counter']);
  // The code exists only once the page was opened, so this has to come before the booking is found
  // again in another store.
  await openPage(first, ways['a counter']);
  const begun = paymentInPlay(first.getState());
  const { store, held } = await findBooking(backend, begun?.booking?.locator ?? '', 'InfoTripHistory');
  pass(1000);
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: ways['a gateway'].kind, criteria };
  const method = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };
  await answerTo(store.dispatch(payAction(store.getState(), { ...choice, method })));
  const second = paymentInPlay(store.getState());
  if (!second) throw new Error('There is no payment');
  // This closes the sources from the second try onwards. The counter's code is a second older and
  // stays good, so the payment is open and not ended.
  const refused = await end(store, second, 'refused');
  expect(refused).toMatchObject({ stage: 'open', booking: { locator: held.locator } });
  expect(describePayment(refused)).toMatch(/Pay with your code/);
  pass(A_WHILE);
  // Giving up covers all attempts, so now the booking goes, including the one with the code.
  expect(await settlePayment(refused, store, 'unwanted')).toMatchObject({ stage: 'ended' });
  expect(booked('trip', refused).isThere).toBe(false);
});

test.each([
  ['the same keys in each answer', {}],
  ['other keys in each answer', { newKeys: true }],
  ['the extras in another order each time', { otherOrder: true }],
])('who gives up a second bag keeps the one that is paid, from an airline with %s', async (_, manners) => {
  const { store, held } = await openBooking(backend, { fare: 'Light', extras: ['bag-20'] });
  const bags = () => backend.sandbox.reservations()[0]?.ancillaryPurchases.map(({ key }) => key);
  // The keys are noted before the airline changes its manners, as the measure for what has to be
  // left at the end.
  const paid = bags();
  backend.sandbox.setManners(manners);
  await refreshOpenReservation(store);
  await wish(store, held, 'bag-20');
  const method = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: ways['a gateway'].kind, criteria, method };
  await answerTo(store.dispatch(payAction(store.getState(), choice)));
  // Both bags are of the same kind, so only the number shows that the second one was added.
  expect(bags()).toHaveLength((paid?.length ?? 0) + 1);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  pass(A_WHILE);
  expect(await settlePayment(payment, store, 'unwanted')).toMatchObject({ stage: 'ended' });
  // The keys are compared and not just the number: keeping the unpaid bag and removing the paid
  // one would also leave one.
  expect(bags()).toEqual(paid);
});

test.each([
  ['a dearer bag leaves again, and the paid one comes back', 'bag-20', 'bag-40', true, ['bag-20']],
  ['a bicycle leaves again, and the paid surfboard comes back', 'surfboard', 'bicycle', true, ['surfboard']],
  ['a cheaper extra stays: the paid bag has paid for it', 'bag-20', 'priority', false, ['priority']],
])('on another flight that nobody has paid for, %s', async (_, had, wished, isOwed, left) => {
  const { store, held } = await openBooking(backend, { fare: 'Light', extras: [had] });
  const extras = () =>
    backend.sandbox.reservations()[0]?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key);
  await changeFlight(store, held, 'Light');
  // The paid extra is dropped from the choice first, so the wished one replaces it and isn't added
  // to it.
  store.dispatch(setAncillary({ chooseAncillary: {} }));
  await wish(store, held, wished);
  const method = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: ways['a gateway'].kind, criteria, method };
  await answerTo(store.dispatch(quoteAction(store.getState(), choice)));
  await answerTo(store.dispatch(payAction(store.getState(), choice)));
  expect(extras()).toEqual([wished]);
  const payment = paymentInPlay(store.getState()) as PaymentRecord;
  // Wishes are recorded only where the new extra costs more than the old one had paid. Otherwise
  // nothing hangs on this payment, and there is nothing to undo.
  expect(payment.wishes !== undefined).toBe(isOwed);
  pass(A_WHILE);
  await settlePayment(payment, store, 'unwanted');
  // Undoing works in both directions: with `bag-20` paid and `bag-40` not, the larger bag leaves
  // and the smaller one is booked again. The priority stays, since it is covered.
  expect(extras()).toEqual(left);
});

test('who has taken a free seat on another flight keeps it when a bag there isn’t paid', async () => {
  const { store, held } = await openBooking(backend, { fare: 'Flex', seats: true });
  await changeFlight(store, held, 'Flex');
  expect(store.getState().service.heldFrom?.seats).toHaveLength(1);
  // The seat is moved to 9-C on the new flight, which costs nothing with this fare.
  chooseServices(store, { seats: (had) => had.map((seat) => ({ ...seat, seatName: '9-C' })) });
  await wish(store, held, 'bag-40');
  const { begun } = beginPayment(store.getState(), { purpose: 'flight' });
  // The free seat appears neither as added nor as given up. So when the bag is taken out again,
  // the seat isn't touched.
  expect(begun.wishes).toMatchObject({ added: { seats: [] }, givenUp: { seats: [] } });
});

test('extras that nobody has paid for leave another flight also when somebody else has the seat that was to come back', async () => {
  const { sandbox } = backend;
  const { store, held } = await openBooking(backend, { fare: 'Light' });
  const { chosen } = await changeFlight(store, held, 'Light');
  const question = { bookingKey: chosen.key, reservationKey: held.key, keyFlight: 'departure' } as const;
  // The seat map has to be loaded, as the free seat below is picked from it.
  await answerTo(store.dispatch(getSeatMMB(question)));
  await wish(store, held, 'bag-20');
  const method = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };
  const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: ways['a gateway'].kind, criteria, method };
  await answerTo(store.dispatch(quoteAction(store.getState(), choice)));
  await answerTo(store.dispatch(payAction(store.getState(), choice)));
  const payment = paymentInPlay(store.getState()) as PaymentRecord;
  const [grid] = Object.values(store.getState().service.seats.departure ?? {}).flat();
  // Any free seat will do, as long as the sandbox would have sold it a moment ago.
  const free = grid?.seats.flat().find((cell) => (cell as SeatCell).selectionValidity?.available) as SeatCell;
  const [{ passengerKey: key = '' } = {}] = held.passengers;
  const { seatName, selectionKey } = free;
  const seat = { seatName, selectionKey, passenger: { index: 1, key }, journey: { index: 1 } };
  // The record is made to say that this seat was given up for the bag. The spread keeps what was
  // really added, and `nothing` only steps in where the payment has no wishes.
  const wishes = { added: nothing, ...payment.wishes, givenUp: { extras: {}, seats: [seat] } };
  store.dispatch(paymentMoved({ ...payment, wishes }));
  // From here on the seat can't be booked again, so one half of the undoing is bound to fail.
  sandbox.takeSeat(chosen.key, seatName);
  pass(A_WHILE);
  await settlePayment(payment, store, 'unwanted');
  // The unpaid bag has to leave even though its counterpart can't return.
  expect(sandbox.reservations()[0]).toMatchObject({ ancillaryPurchases: [], seatSelections: [] });
  // The message writes seats without the dash, so `9-C` would be read as 9C.
  expect(store.getState().modal.modal.content).toContain(`Taken by now: ${seatName.replace('-', '')}`);
});

test.each([
  ['leaves it, unless its password was sent', false],
  ['stays in it once its password was sent, until it would be paid', true],
])('a bag that the wallet was to pay for a paid booking %s', async (_, isSent) => {
  const { sandbox } = backend;
  actAs((await sandbox.account({ isMember: true })).email);
  const store = await begin('extras', { identifier: 'PL30', kind: 'aurel' });
  if (isSent) {
    // The request with the password gets no answer, so nobody knows whether the wallet has paid.
    sandbox.hold('/api/user/verifyOTPKovabank');
    const TransactionID = store.getState().payment.payment?.data.transactionID ?? '';
    // This isn't awaited, since its answer is being held back.
    store.dispatch(paymentAurel({ OTP: '123456', TransactionID, currency: null, SendMail: true }));
  }
  actAs(undefined);
  pass(A_WHILE);
  const payment = paymentInPlay(store.getState()) as PaymentRecord;
  // After 31 seconds a wallet without a password can't have paid any more. One that was sent its
  // password still may have.
  expect((await settlePayment(payment, store)).stage).toBe(isSent ? 'open' : 'ended');
  expect(booked('extras', payment).isThere).toBe(isSent);
  // Once the request can't be under way any longer, the bag goes in both cases.
  pass(LONGEST_REQUEST);
  expect((await settlePayment(payment, store)).stage).toBe('ended');
  expect(booked('extras', payment).isThere).toBe(false);
});

test('a trip whose wallet was sent its password is kept until the airline ends it, unless its traveller gives it up', async () => {
  const { sandbox } = backend;
  actAs((await sandbox.account({ isMember: true })).email);
  const store = await begin('trip', { identifier: 'PL30', kind: 'aurel' });
  sandbox.hold('/api/user/verifyOTPKovabank');
  const TransactionID = store.getState().payment.payment?.data.transactionID ?? '';
  store.dispatch(paymentAurel({ OTP: '123456', TransactionID, currency: null, SendMail: true }));
  actAs(undefined);
  pass(LONGEST_REQUEST);
  const payment = paymentInPlay(store.getState()) as PaymentRecord;
  // Unlike a bag in a paid booking, a whole trip isn't cancelled just because time has passed: it
  // may still be paid while the airline holds it.
  expect(await settlePayment(payment, store)).toSatisfy(mayBePaid);
  expect(booked('trip', payment).isThere).toBe(true);
  // The clear word of the traveller ends it, which time alone didn't.
  expect((await settlePayment(payment, store, 'unwanted')).stage).toBe('ended');
  expect(booked('trip', payment).isThere).toBe(false);
});

test('who gives a payment up while the app looks after it has given it up', async () => {
  const store = await begin('extras', ways['a gateway']);
  await openPage(store, ways['a gateway']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  pass(A_WHILE);
  // Both run at once on the same payment. The one that gives up must not simply receive the result
  // of the look that was started before it.
  const [looked, givenUp] = await Promise.all([
    settlePayment(payment, store, 'seen'),
    settlePayment(payment, store, 'unwanted'),
  ]);
  expect([looked.stage, givenUp.stage]).toEqual(['open', 'ended']);
  expect(booked('extras', payment).isThere).toBe(false);
});

test('a booking that the airline doesn’t know is waited for until its traveller gives it up', async () => {
  const store = await begin('trip', ways['a gateway']);
  await openPage(store, ways['a gateway']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  // From now on each reading of the booking fails with 404, which may also mean that the airline
  // doesn't know it yet.
  backend.sandbox.answer({ path: '/mobile/reservations', method: 'GET', status: 404 });
  expect(await settlePayment(payment, store, 'left')).toMatchObject({ stage: 'open' });
  pass(A_WHILE);
  // After 31 seconds the request could still be carried out, so even giving up has to wait. Only
  // the next 301 make the 404 final.
  expect(await settlePayment(payment, store, 'unwanted')).toMatchObject({ stage: 'open' });
  pass(LONGEST_REQUEST);
  expect(await settlePayment(payment, store, 'unwanted')).toMatchObject({ stage: 'ended' });
  // Nothing is left to tell about a booking that never came to be, so the record is dropped and
  // not kept as ended.
  expect(store.getState().paymentRecords).toEqual([]);
});

test.each([
  ['late' as const, /Your change to booking \w+ has gone through/],
  [true as const, /Your change didn’t go through/],
])(
  'a change that costs nothing, and whose answer got lost (%s), is told as the booking has it',
  async (line, words) => {
    const { store } = await openBooking(backend, { fare: 'Light', extras: ['bag-20'] });
    // Giving up the paid bag without choosing another makes a change for which nothing is due,
    // hence the way `pay_later` below.
    store.dispatch(setAncillary({ chooseAncillary: {} }));
    const choice = { typeCall: TYPE_CALL.MY_BOOKING, kind: 'pay_later' as const, method: visa };
    await payLost(store, line, payAction(store.getState(), choice));
    const lost = paymentInPlay(store.getState());
    if (!lost) throw new Error('There is no payment');
    // By now the request can't be under way any more.
    const longAgo = { ...lost, begun: 0 };
    // With a start of 0 the request lies decades back, so the booking as it is now decides whether
    // the change was done.
    store.dispatch(paymentMoved(longAgo));
    expect(describePayment(await settlePayment(longAgo, store))).toMatch(words);
  },
);

test('a booking that the airline still holds is never cancelled by the clock of the device', async () => {
  const store = await begin('trip', ways['a counter']);
  await openPage(store, ways['a counter']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  // The airline's own time is noted before the record is spoilt, to see it return below.
  const held = payment.until;
  const past = new Date(0).toISOString();
  // Both the codes and the hold are made to look expired, as they would on a device whose clock is
  // wrong.
  const sources = payment.sources.map((source) => ({ ...source, code: { page: 'x', until: past } }));
  const outdated = { ...payment, sources, until: past };
  store.dispatch(paymentMoved(outdated));
  // Settling asks the airline and takes over its time again, so the false one in the record
  // neither ends the payment nor survives.
  expect(await settlePayment(outdated, store, 'left')).toMatchObject({ stage: 'open', until: held });
  expect(booked('trip', payment).isThere).toBe(true);
});

test('a booking that is held without a word until when isn’t paid, and is once its money is there', async () => {
  backend.sandbox.setManners({ untimedHolds: true });
  const store = await begin('trip', ways['the bank’s QR code']);
  const page = await openPage(store, ways['the bank’s QR code']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  // A hold without an end could be mistaken for no hold at all, and so for a paid booking.
  expect(await settlePayment(payment, store)).toMatchObject({ stage: 'open' });
  await press(page, 'stay');
  expect(await settlePayment(payment, store)).toMatchObject({ stage: 'paid' });
});

test('a code is good until the first of its own time, the end of the hold, and the departure', () => {
  const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  // The three arguments are hours from now: the code's own end, the end of the hold, and the
  // departure.
  const until = (code: number, hold: number | undefined, departure: number) => {
    const sources = [{ begun: 0, code: { page: '', until: inHours(code) } }];
    const payment = { sources, until: hold && inHours(hold), departure: inHours(departure) };
    const found = codeOf(payment as unknown as PaymentRecord)?.until ?? '';
    // Some milliseconds pass between making the times and reading them, so the result is rounded
    // to whole hours.
    return Math.round((Date.parse(found) - Date.now()) / 3_600_000);
  };
  // In the second case the hold of 5 hours beats the code's 30. In the last two the departure
  // after 9 hours is the limit, once without a hold and once with one that ends later.
  expect([until(3, 5, 9), until(30, 5, 9), until(30, undefined, 9), until(30, 40, 9)]).toEqual([3, 5, 9, 9]);
});

test('what has come from a gateway isn’t given back while the airline looks at it', async () => {
  const store = await begin('trip', ways['a gateway']);
  const page = await openPage(store, ways['a gateway']);
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  await press(page, 'stay');
  const [paid] = backend.sandbox.reservations();
  // The booking is paid, but the lock keeps it from counting as such, so only the gateway knows of
  // the money.
  const locked = { ...paid, bookingInformation: { ...paid?.bookingInformation, lock: { reason: 'Review' } } };
  backend.sandbox.answer({ path: '/mobile/reservations', method: 'GET', body: { data: locked } });
  pass(A_WHILE);
  // Giving up has no effect here: the stage stays open, neither paid nor ended, until the airline
  // has decided.
  expect(await settlePayment(payment, store, 'unwanted')).toMatchObject({ stage: 'open' });
  expect(backend.sandbox.requests('/mobile/reservations/cancel')).toEqual([]);
});

test('only after a gateway’s refusal somebody pays in another way unasked: what a wallet’s app has approved may show late', async () => {
  const store = await begin('trip', ways['a gateway']);
  const page = await openPage(store, ways['a gateway']);
  // Each question is asked after another 31 seconds and with the record as it is then, so that no
  // earlier finding stands in for a new one.
  const words = async () => {
    pass(A_WHILE);
    const payment = paymentInPlay(store.getState());
    if (!payment) throw new Error('There is no payment');
    return { isRefused: await isRefused(payment), isBegun: await isBegun(payment) };
  };
  // An untouched page is neither refused nor begun. Silence must not be read as a refusal, or
  // somebody might pay twice.
  expect(await words()).toEqual({ isRefused: false, isBegun: false });
  await press(page, 'refuse');
  expect(await words()).toEqual({ isRefused: true, isBegun: false });
  // The same page is approved after it was refused. The later word has to replace the earlier one.
  await press(page, 'late');
  expect(await words()).toEqual({ isRefused: false, isBegun: true });
});

test.each(['the bank’s QR code', 'a gateway'] as const)(
  'when a page says in a tab of its own that it was paid, nobody gives up what was begun with %s',
  async (way) => {
    const store = await begin('trip', ways[way]);
    const page = await openPage(store, ways[way]);
    // Only the gateway gets an approval that shows late. For the QR code nothing was pressed, so
    // there the word of the other tab is the only sign of money.
    if (way === 'a gateway') await press(page, 'late');
    hearOfPaid(store);
    pass(A_WHILE);
    const payment = paymentInPlay(store.getState());
    if (!payment) throw new Error('There is no payment');
    // A page that says "paid" isn't proof enough to call it paid, but it is enough to keep the
    // booking.
    expect(await settlePayment(payment, store, 'unwanted')).toMatchObject({ stage: 'open' });
    expect(backend.sandbox.requests('/mobile/reservations/cancel')).toEqual([]);
  },
);

test('what a gateway has refused ends once its page was left for a while: until then the next try may pay', async () => {
  const store = await begin('extras', ways['a gateway']);
  await press(await openPage(store, ways['a gateway']), 'refuse');
  const payment = paymentInPlay(store.getState());
  if (!payment) throw new Error('There is no payment');
  expect(await settlePayment(payment, store, 'seen')).toMatchObject({ stage: 'open' });
  // The refusal is known, but the page was open a moment ago and may be used for another try, so
  // the bag stays for now.
  expect(await settlePayment(payment, store)).toMatchObject({ stage: 'open' });
  pass(A_WHILE);
  expect(await settlePayment(payment, store)).toMatchObject({ stage: 'ended' });
  // The bag has left without anybody giving it up, and the booking is level again as it was
  // before.
  expect(booked('extras', payment)).toEqual({ isThere: false, isCharged: true });
});

const refusedCard = { creditCard: { ...card.creditCard, number: '4000000000000002' } };

/**
 * For a trip `begin` works on `backend.store`, so the store given here has to be that same one, as
 * it is in the tests below.
 */
async function openOutside(store: TripStore, way: Way) {
  await begin('trip', ways[way]);
  await openPage(store, ways[way]);
}

/** What comes after a payment whose answer got lost, for the same trip. */
const laterTries = {
  'a gateway’s page': (store: TripStore) => openOutside(store, 'a gateway'),
  'a counter’s code': (store: TripStore) => openOutside(store, 'a counter'),
  // This books without any payment, so the later try has a locator but no money to wait for.
  async 'a booking to be paid later'(store: TripStore) {
    const { withPayments } = await prepareBooking('pay_later');
    await answerTo(store.dispatch(pay_to_fly(withPayments())));
  },
  async 'a card that is refused'(store: TripStore) {
    await answerTo(store.dispatch(await payTrip(store, visa, refusedCard)));
  },
  'one more lost answer': async (store: TripStore) => payLost(store, true, await payTrip(store, visa, card)),
};

/** Whose notice home shows: one for each thing that is open. */
const openThings = (state: RootState) =>
  shownPayments(state)
    .map(({ booking }) => booking?.locator ?? 'without an answer')
    .sort();

test.each(Object.entries(laterTries))(
  'a payment without an answer keeps warning, whatever comes after it: %s',
  async (_, tryAgain) => {
    const { store } = backend;
    await answerTo(store.dispatch(getParams()));
    // The airline has booked and charged this one, but the app has no locator for it. No later
    // booking can therefore show what became of it.
    await payLost(store, 'late', await payTrip(store, visa, card));
    // Plays the traveller who reads the warning and pays all the same. Marking the risks has to
    // silence them, or the second try would be asked about again at once.
    const decide = () => {
      const risks = earlierRisks(store.getState());
      expect(risks).toMatchObject([{ stage: 'lost', booking: undefined }]);
      for (const risk of risks) store.dispatch(paymentMoved({ ...risk, isPaidAnyway: true }));
      expect(earlierRisks(store.getState())).toEqual([]);
    };
    decide();

    await tryAgain(store);
    const second = paymentInPlay(store.getState());
    const locator = second?.booking?.locator;
    // A try that ended without a booking adds no notice of its own. So two lost answers show as
    // one, and an open booking as a second one beside it.
    const both = ['without an answer', ...(locator ? [locator] : [])].sort();
    expect(openThings(store.getState())).toEqual(both);
    if (second && locator) {
      // In its own booking, too: what is paid there may have been paid by the first try.
      const { store: managing } = await findBooking(backend, locator, 'InfoTripHistory');
      // The traveller accepted the risk for a new trip. Managing the later booking is another
      // matter, so there the lost payment has to come up again.
      expect(earlierRisks(managing.getState())).toContainEqual(
        expect.objectContaining({ booking: undefined }),
      );
      pass(A_WHILE);
      await settlePayment(second, store, 'unwanted');
      // Giving up the later booking must take away its own notice only.
      expect(openThings(store.getState())).toEqual(['without an answer']);
    }
    // A restart brings it back as it was.
    const kept = keptPayments(store.getState());
    // The kept records are put into an empty list, as after a start of the app, and have to come
    // out unchanged.
    const reducer = paymentRecordsReducer([], paymentsRestored(kept));
    expect(reducer).toEqual(kept);
  },
);

test('who has decided to pay once more is asked again only after something was booked by it', async () => {
  const { store } = backend;
  await answerTo(store.dispatch(getParams()));
  await payLost(store, true, await payTrip(store, visa, card));
  const isAsked = () => earlierRisks(store.getState()).length > 0;
  for (const risk of earlierRisks(store.getState())) {
    store.dispatch(paymentMoved({ ...risk, isPaidAnyway: true }));
  }
  // The refused card has booked nothing, so the earlier consent still holds and the next try goes
  // on without a question.
  await laterTries['a card that is refused'](store);
  expect(isAsked()).toBe(false);
  // The gateway's page comes with a booking, which uses the consent up, even though that payment
  // is refused right after.
  await laterTries['a gateway’s page'](store);
  const second = paymentInPlay(store.getState());
  if (second) await refusePayment(store);
  expect(isAsked()).toBe(true);
});

test('who is refused what their own lost payment has taken reads so, and is asked before the next one', async () => {
  const { store } = backend;
  await answerTo(store.dispatch(getParams()));
  // The request is built once and sent twice, so the second one asks for exactly what the first
  // has already taken.
  const request = await payTrip(store, visa, card);
  await payLost(store, 'late', request);
  for (const risk of earlierRisks(store.getState())) {
    store.dispatch(paymentMoved({ ...risk, isPaidAnyway: true }));
  }
  // An earlier message is cleared away, so the text checked below can only come from the second
  // request.
  store.dispatch(setVisibleModal({ status: false }));
  // With the same seat.
  await answerTo(store.dispatch(request));
  expect(store.getState().modal.modal.content).toMatch(/most likely by yourself/);
  // The consent given before no longer counts: the refusal suggests that the lost payment went
  // through, so the traveller has to decide anew.
  expect(earlierRisks(store.getState())).toHaveLength(1);
});

// With a card the request itself takes the money. With a gateway or a QR code it only books or
// changes something, and the money would follow on another page.
test.each<[string, 'trip' | 'flight', RequestSubject]>([
  ['international_debit_card', 'trip', 'payment'],
  ['payment_third_party_transactional', 'trip', 'payment'],
  ['payment_external_3rd_party', 'trip', 'booking'],
  ['qr_code', 'trip', 'booking'],
  ['qr_code', 'flight', 'change'],
])('without an answer nobody speaks of money that can’t have moved: %s, %s', (kind, purpose, subject) => {
  const transactions = [payWith(visa, card, 1)];
  const { begun } = beginPayment(backend.store.getState(), { purpose, kind, transactions });
  expect(subjectOfRequest({ ...begun, stage: 'lost' })).toBe(subject);
  // A voucher is spent with the request.
  const withVoucher = beginPayment(backend.store.getState(), {
    purpose,
    kind,
    transactions: [...transactions, payWith(visa, { voucher: { SerialNumber: 'SEA50' } }, 1)],
  });
  // The voucher turns each row into a payment, also those that would otherwise be a mere booking
  // or change.
  expect(subjectOfRequest({ ...withVoucher.begun, stage: 'lost' })).toBe('payment');
  // Also where it pays for everything, or the rest is paid later.
  for (const way of [kind, 'pay_later']) {
    // Here the voucher is the only transaction, so neither the row's own way of paying nor
    // `pay_later` may hide that something was spent.
    const onlyVoucher = beginPayment(backend.store.getState(), {
      purpose: 'trip',
      kind: way,
      transactions: [payWith(visa, { voucher: { SerialNumber: 'SEA50' } }, 1)],
    });
    expect(subjectOfRequest({ ...onlyVoucher.begun, stage: 'lost' })).toBe('payment');
  }
});
