/*
 * Drives the payment actions through the store against a sandbox backend and checks what the state
 * holds, what the traveller is told and which requests were sent. Most tests prepare a booking,
 * ask for its price and dispatch a paying action, then wait for the booking or for the failure
 * message. Tests about pages of banks and gateways go on to settle the payment as if the traveller
 * had left the page. The sandbox connection is opened once and shared, so planted answers are
 * often limited to one use where a later request must get the usual reply.
 */
import { sumBy } from 'es-toolkit';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { NavigationService } from '@/core/navigation/navigation';
import type { PaymentTransaction } from '@/core/records/payments';
import { setVisibleModal } from '@/core/rootActions';
import { translate } from '@/core/texts/translation';
import { analytics } from '@/platform/analytics/analytics';
import { connection } from '@/platform/connection/connection';
import { reset, setPassengers } from '../booking/actions';
import type { BookingRequest, PassengerFormData } from '../booking/types';
import { answerTo } from '../effects';
import { getParams } from '../main/actions';
import { get_reservation } from '../myBooking/actions';
import type { ReservationView } from '../myBooking/types';
import { persistor } from '../store';
import { configureServerless } from '../system/configureServerless';
import { actAs, connectTestBackend } from '../testBackend';
import {
  checkExternal3rdPartyPaymentResult,
  checkVoucher,
  clearPayment,
  getExternal3rdPartyPaymentToken,
  getProcessingFee,
  getProcessingFeeEditFlight,
  getReservationDetails,
  getThirdPartyPaymentStatus,
  pay_ok,
  pay_to_fly,
  paymentAurel,
  paymentDueBalance,
  paymentReservationAddAncillary,
  updateTotal,
  verificaitonTransactionID,
  voucherDel,
} from './actions';
import { bankFormOf } from './answered';
import { isPaid } from './bookingState';
import { travellersOf } from './bookingView';
import { earlierRisks } from './earlier';
import { gatewayIdentifiers } from './gateways/gateways';
import type { News } from './move';
import { paymentInPlay } from './records';
import { expectPayment, noteRefusal, refusePayment } from './saidByProviders';
import { settlePayment } from './settle';
import { payWith, prepareBooking } from './testBooking';
import type { MoneySource, PaymentResult, PaymentStage, ReservationChangeRequest } from './types';

const backend = await connectTestBackend();

const VISA = { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' };
const VOUCHER = { key: 'payment-method-vo', identifier: 'VO', description: 'Voucher' };
const GOOD_CARD = '4111111111111111';
const BOOKINGS = '/mobile/reservations';

/** Where the payment stands once its page was left, or whatever else is said of it. */
async function afterwards(occasion?: News['occasion']) {
  // Without a payment in play there is nothing to settle, and the error says so instead of letting
  // a test compare with undefined.
  const payment = paymentInPlay(backend.store.getState());
  if (!payment) throw new Error('Nothing was begun');
  return (await settlePayment(payment, backend.store, occasion)).stage;
}

const card = (number: string) => ({
  creditCard: { number, expiryMonth: 12, expiryYear: 39, verificationNumber: '987' },
});

/**
 * The price must be known before paying, because the amount is part of the payment. The helper
 * waits for status 200, so a refused quotation makes the test fail here and not later at the
 * booking.
 */
async function quote(request: BookingRequest): Promise<number> {
  backend.store.dispatch(getProcessingFee(request));
  await backend.until(({ payment }) => expect(payment.statusGetProcessingFee).toBe(200));
  return backend.store.getState().payment.totalQuotation ?? 0;
}

/**
 * Asks for the price with a payment that names no amount, then pays exactly that total. It returns
 * as soon as the request is dispatched: callers wait with madeBooking or told, or look at what
 * happens before the request goes out.
 */
async function payByCard(number: string) {
  const booking = await prepareBooking();
  const total = await quote(booking.withPayments(payWith(VISA, card(number))));
  backend.store.dispatch(pay_to_fly(booking.withPayments(payWith(VISA, card(number), total))));
  return total;
}

/** The booking once it is made. */
async function madeBooking(): Promise<ReservationView> {
  // A refused payment leaves this null, so the wait fails for a booking that was expected but
  // never came. It only helps for the first booking of a test: once one is stored, it returns at
  // once.
  await backend.until(({ payment }) => expect(payment.payment).not.toBeNull());
  return backend.store.getState().payment.payment?.data as ReservationView;
}

const told = async () => {
  // All three must hold together: no booking was stored, a message is open and the loading state
  // is over. A payment that fails but leaves a held booking behind doesn't fit here; such tests
  // use madeBooking.
  await backend.until(({ payment, modal, main }) => {
    expect(payment.payment).toBeNull();
    expect(modal.modal.status).toBe(true);
    expect(main.loading).toBe(false);
  });
  return backend.store.getState().modal.modal;
};

/** After this nobody has to wait any more for what a provider may know. */
function aWhileLater(): void {
  // Only Date is replaced, so timeouts and requests go on in real time. With shouldAdvanceTime the
  // replaced clock keeps running too, and the next line moves it 31 seconds ahead without anybody
  // having to wait.
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true });
  vi.setSystemTime(Date.now() + 31_000);
}
// Puts the real Date back after every test, also after one that failed, so that the jump of 31
// seconds doesn't reach the next test.
afterEach(() => void vi.useRealTimers());

// Dispatching only starts the loading of the parameters. The wait keeps a test from starting while
// the list is still empty.
beforeEach(async () => {
  backend.store.dispatch(getParams());
  await backend.until(({ main }) => expect(main.params).not.toEqual([]));
});

test.each([
  ['the journey’s key', 'changed', [30]],
  ['other keys than before', 'renamed', [30, 5]],
])('a change fee is named where the airline answers with %s', async (_, key, fees) => {
  const { sandbox, store, until } = backend;
  const fee = (totalAmount: number, journey: string) => ({
    key: null,
    chargeType: { code: 'MD' },
    journey: { key: journey },
    passenger: { key: 'p' },
    currencyAmounts: [{ totalAmount, currency: { code: 'EUR' } }],
  });
  // Two fees come back, 30 for the first journey and 5 for another. When the first carries the
  // requested key "changed", only 30 is kept. When it is called "renamed", no key matches, and
  // both are kept, since otherwise the traveller would see no fee at all.
  const charges = [fee(30, key), fee(5, 'another')];
  sandbox.answer({ path: '/mobile/quotations', body: { data: { charges, paymentTransactions: [] } } });
  store.dispatch(
    getProcessingFeeEditFlight({ reservationKey: 'r', journeyKey: 'changed' } as ReservationChangeRequest),
  );
  await until(({ payment }) => expect(payment.statusGetProcessingFee).toBe(200));
  const { routing_fee } = store.getState().payment;
  expect(routing_fee.map(({ currencyAmounts }) => currencyAmounts[0]?.totalAmount)).toEqual(fees);
});

test('a trip paid by card shows lines that add up to what was paid', async () => {
  const total = await payByCard(GOOD_CARD);
  const booking = await madeBooking();
  expect(booking).toMatchObject({ remainingAmount: 0, totalAmount: total, isMultiCityBooking: false });
  expect(booking.amountPassenger).toEqual({ adult: 1, child: 1 });

  const trips = booking.passengers.flatMap(({ dataDetail }) => dataDetail);
  // The trips of all travellers together must give the total, and the loop below checks the same
  // one level down, for the lines of each section. Sums of decimal amounts carry tiny rounding
  // errors, hence the comparison to six digits instead of equality.
  expect(sumBy(trips, ({ data }) => data.totalTrip)).toBeCloseTo(total, 6);
  for (const section of trips.flatMap(({ data }) => data.data)) {
    expect(sumBy(section.dataChild, ({ price = 0 }) => price)).toBeCloseTo(section.totalService, 6);
  }
  const [lan, an] = booking.passengers;
  expect(lan?.seatChoose.departure).toHaveLength(1);
  expect(lan?.selectedAncillary.departure).toHaveProperty('Baggage');
  // Only the first traveller has chosen a seat. The list of segments without one is therefore
  // empty for her and has one entry for the second traveller.
  expect([lan, an].map((traveller) => traveller?.segmentNotSeat.departure.length)).toEqual([0, 1]);

  const emailItinerary = {
    behavior: 'AlwaysSend',
    customerEmail: { recipients: ['lan@marenne.example'] },
  };
  expect(backend.sandbox.requests(BOOKINGS)[0]?.body).toMatchObject({ velaMetadata: { emailItinerary } });
});

test('a payment is sent only once the device has kept that it was begun', async () => {
  let keep = () => {};
  const kept = new Promise<void>((resolve) => {
    keep = resolve;
  });
  // The replaced promise resolves only when keep is called, which puts the moment of storing into
  // the hands of the test. It is used for one call; later ones reach the real method again.
  vi.spyOn(persistor, 'written').mockReturnValueOnce(kept);
  await payByCard(GOOD_CARD);
  // The 300 ms give a request that didn't wait enough time to arrive and be seen. They stay far
  // below the 5000 ms after which paying goes ahead even if nothing was stored, so an empty list
  // here really means that it is waiting.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(backend.sandbox.requests(BOOKINGS)).toEqual([]);
  keep();
  expect((await madeBooking()).remainingAmount).toBe(0);
});

describe('who is told what when a payment fails', () => {
  test('a refused card, in words that travellers understand', async () => {
    await payByCard('4000000000000002');
    expect((await told()).content).toBe(translate('payment_card_refused'));
  });

  // Each row gives the sandbox's manners and the states of the money sources expected afterwards.
  // In the first two the payment still counts as promised; in the last the booking itself lists
  // the refused payment, so no source is left to wait for.
  test.each<[object, MoneySource['state'][]]>([
    [{}, ['promised']],
    [{ untimedHolds: true }, ['promised']],
    [{ keepsRefused: true, nothing: 'empty' }, []],
  ])(
    'a booking that still waits for its money refuses nobody, unless it lists that; in these manners: %j',
    async (manners, awaited) => {
      const { sandbox, store } = backend;
      sandbox.setManners({ heldRefusals: true, ...manners });
      await payByCard('4000000000009995');
      const { locator } = await madeBooking();
      // A booking came back, but that alone is no proof of payment: this one still has its money
      // outstanding.
      expect(isPaid(store.getState().payment.payment as PaymentResult)).toBe(false);
      // The trip is kept until then. Who was refused isn't warned before they pay with another card.
      expect(await afterwards()).toBe('open');
      expect(paymentInPlay(store.getState())?.sources.map(({ state }) => state)).toEqual(awaited);
      expect(sandbox.reservations()[0]?.bookingInformation).toMatchObject({ cancellation: null });

      // With another bag the same trip would be booked beside it.
      const { booking, payment, paymentRecords, ...state } = store.getState();
      // Builds a state in which the stored record belongs to the trip called first, no payment is
      // current, and the traveller is busy with the trip whose id is given.
      const changed = (tripId: string) => ({
        ...state,
        booking: { ...booking, tripId },
        payment: { ...payment, paymentId: undefined },
        paymentRecords: paymentRecords.map((record) => ({ ...record, tripId: 'first' })),
      });
      // For the same trip the unpaid booking is a risk in each row. For another trip it is one
      // only while money is promised: one risk in the first two rows, none in the last, where
      // awaited is empty.
      expect(earlierRisks(changed('first'))).toHaveLength(1);
      expect(earlierRisks(changed('next'))).toHaveLength(awaited.length);

      const lookUp = {
        reservation: locator,
        lastName: 'Trần',
        firstName: 'Lan',
        typeCall: 'MyBooking',
      } as const;
      // Finding the same booking by its locator must recognise the record that is already there. A
      // second one would make a single payment look like two.
      await answerTo(store.dispatch(get_reservation(lookUp)));
      expect(store.getState().paymentRecords).toHaveLength(1);
    },
  );

  // These three answers leave open whether the booking was made. The payment flow then moves the
  // record to the stage "lost" instead of removing it, so that the traveller can be asked before
  // paying again.
  test.each<[string, object]>([
    ['no answer', { drop: true }],
    ['words in place of the booking', { body: { data: null, message: 'Request completed' } }],
    ['a gateway that gave up waiting', { status: 504, body: { message: 'Endpoint request timed out' } }],
  ])('%s: the booking may exist, and nothing is sent twice', async (_, answer) => {
    backend.sandbox.answer({ path: BOOKINGS, ...answer });
    await payByCard(GOOD_CARD);
    expect((await told()).content).toContain('look there before you pay again');
    expect(paymentInPlay(backend.store.getState())?.stage).toBe('lost');
    // Exactly one request, counted after the message: neither the flow nor a client below it may
    // repeat a booking that could have gone through.
    expect(backend.sandbox.requests(BOOKINGS)).toHaveLength(1);
  });

  const words = 'Your bank has refused the card.';

  // The last column is the stage of the payment in play. A real refusal drops the record, so
  // nothing is in play and the stage is undefined. Mere words where the booking should be leave it
  // as lost.
  test.each<[string, object, PaymentStage | undefined]>([
    ['`success` is false', { success: false }, undefined],
    ['a code says so', { code: '402' }, undefined],
    ['there are only words in place of the booking', {}, 'lost'],
  ])('a refusal with status 200 is quoted: %s', async (_, body, stage) => {
    backend.sandbox.answer({ path: BOOKINGS, body: { ...body, data: null, message: words } });
    await payByCard(GOOD_CARD);
    const { content } = await told();
    expect(content).toContain(words);
    // Nobody has refused by mere words: the card may have been charged before.
    expect(content?.includes('isn’t confirmed yet')).toBe(stage === 'lost');
    expect(paymentInPlay(backend.store.getState())?.stage).toBe(stage);
  });

  test.each([
    ['as it was before: nothing has changed', 'paid'],
    ['that waits for its money: it is kept, and why stands beside it', 'held'],
  ] as const)('a refusal that brings a booking %s', async (_, status) => {
    const { sandbox, store } = backend;
    sandbox.book({ status });
    // The refusal carries a booking that the sandbox already has, with the status of the row. A
    // paid one shows that this attempt changed nothing, so the words are told and the record goes.
    // A held one is treated as the booking that was made.
    const body = { message: words, data: sandbox.reservations()[0] };
    sandbox.answer({ path: BOOKINGS, status: 402, body });
    await payByCard(GOOD_CARD);
    if (status === 'paid') {
      expect((await told()).content).toBe(words);
      expect(store.getState().paymentRecords).toEqual([]);
      return;
    }
    expect(await madeBooking()).toMatchObject({ refusal: words });
    // The stage is open because the booking can still be paid, and the sources are empty because
    // the refused money is no longer expected.
    expect(paymentInPlay(store.getState())).toMatchObject({ stage: 'open', sources: [] });
  });

  test('no connection: nothing was sent, so nothing can have been booked', async () => {
    // Two things come together: the device is offline before the request leaves, and the request
    // gets no answer. Only then does the flow treat it as not sent, which is a plain failure and
    // removes the record. Without the first, the same silence would leave a lost payment behind.
    const isOff = vi.spyOn(connection, 'isOff').mockReturnValue(true);
    backend.sandbox.answer({ path: BOOKINGS, drop: true });
    await payByCard(GOOD_CARD);
    expect((await told()).content).toMatch(/check your connection/);
    expect(backend.store.getState().paymentRecords).toEqual([]);
    // Given back by hand, because the afterEach above only restores the clock.
    isOff.mockRestore();
  });

  // No money is asked for here, so the message speaks of booking again and not of paying again.
  // The second answer has no words at all: with charged set to "never", words could count as a
  // refusal, but an empty answer leaves it unclear whether the trip was booked.
  test.each([
    ['no answer', { drop: true }],
    ['an answer with nothing in it', { body: { data: null } }],
  ])('%s to a booking that is paid later: nothing is said of a payment', async (_, answer) => {
    const { withPayments } = await prepareBooking('pay_later');
    backend.sandbox.answer({ path: BOOKINGS, ...answer });
    backend.store.dispatch(pay_to_fly(withPayments()));
    expect((await told()).content).toContain('look there before you book again');
    // The record is kept although nothing was to be charged, because a second try could book the
    // same trip twice. Its list of sources is empty for the same reason that charged is "never".
    expect(paymentInPlay(backend.store.getState())).toMatchObject({
      stage: 'lost',
      charged: 'never',
      sources: [],
    });
  });

  test('a seat that somebody else took: the way leads back to the seats', async () => {
    const navigate = vi.spyOn(NavigationService, 'navigate').mockReturnValue();
    const { withPayments, there, seat } = await prepareBooking();
    const total = await quote(withPayments(payWith(VISA, card(GOOD_CARD))));
    // The seat is taken after the price was quoted, so the quotation still succeeds and the
    // refusal comes from the booking request itself.
    backend.sandbox.takeSeat(there, seat);
    backend.store.dispatch(pay_to_fly(withPayments(payWith(VISA, card(GOOD_CARD), total))));
    // Pressing the right button of the message is simulated by calling its action. Navigation is
    // replaced above, so the call is only noted and no screen has to exist.
    (await told()).actionRight?.();
    expect(navigate).toHaveBeenCalledWith('ServiceBooking', expect.objectContaining({ key: 'CardSeat' }));
  });
});

test('a voucher pays its part, the card the rest; an expired one says so', async () => {
  const { withPayments } = await prepareBooking();
  const { dispatch } = backend.store;
  const check = (SerialNumber: string) => {
    const paymentMethodCriteria = { voucher: { SerialNumber, RedemptionAmount: 0 } };
    const data = withPayments(payWith(VOUCHER, paymentMethodCriteria));
    dispatch(checkVoucher({ data, paymentMethodCriteria }));
    return backend.until(({ booking }) => expect(booking.voucher_loading).toBe(false));
  };
  await check('SUMMER30');
  // The same field holds two shapes: an object with a message when the voucher is refused, and a
  // list of payments when it counts. The cast below relies on the second shape.
  expect(backend.store.getState().booking.voucher_data).toMatchObject({ message: 'Voucher.Expired' });

  await check('SEA50');
  const [voucher] = backend.store.getState().booking.voucher_data as [PaymentTransaction];
  const total = await quote(withPayments(payWith(VISA, card(GOOD_CARD))));
  // The voucher covers 50 and the card the remainder, rounded to whole cents: a total of 123.45
  // leaves 73.45. Both parts must add up to the quoted total, or something would remain to be paid
  // in the final check.
  const rest = Math.round((total - 50) * 100) / 100;
  dispatch(pay_to_fly(withPayments(payWith(VISA, card(GOOD_CARD), rest), voucher)));
  expect((await madeBooking()).remainingAmount).toBe(0);
});

test('a voucher that counts goes only when it is refused or removed, whatever a later look at it meets', async () => {
  const { withPayments } = await prepareBooking();
  const { sandbox, store } = backend;
  const ask = (SerialNumber = 'SEA50') => {
    const paymentMethodCriteria = { voucher: { SerialNumber, RedemptionAmount: 0 } };
    const data = withPayments(payWith(VOUCHER, paymentMethodCriteria));
    return store.dispatch(checkVoucher({ data, paymentMethodCriteria }));
  };
  const found = () => store.getState().booking;
  // Describes a voucher that still counts: a list with exactly one payment, and no check under
  // way. It is compared again after each disturbance.
  const counts = { voucher_data: [{ paymentMethodCriteria: {} }], voucher_loading: false };
  await answerTo(ask());
  // Each of these says something about the backend and nothing about the voucher, so the one found
  // before stays. The answer is used once, which lets the next request meet the usual sandbox
  // again.
  for (const lost of [{ status: 503, body: { message: 'Closed' } }, { status: 504 }, { drop: true }]) {
    sandbox.answer({ path: '/mobile/quotations', times: 1, ...lost });
    await answerTo(ask());
    expect(found()).toMatchObject(counts);
  }
  const [voucher] = found().voucher_data as [PaymentTransaction];
  // The words mention a voucher, but the request failed because the service was closed. The
  // payment flow removes a voucher only when the answer refuses it, so this failure must leave it
  // in place.
  sandbox.answer({ path: BOOKINGS, times: 1, status: 503, body: { message: 'No voucher can be read now' } });
  await answerTo(store.dispatch(pay_to_fly(withPayments(payWith(VISA, card(GOOD_CARD)), voucher))));
  expect(found()).toMatchObject(counts);

  sandbox.answer({ path: '/mobile/quotations', times: 1, status: 503, delayMs: 300 });
  const late = ask();
  // Removed while a check is still running for another 300 ms. When that check fails afterwards,
  // it may neither bring the voucher back nor leave the loading state on.
  store.dispatch(voucherDel());
  await answerTo(late);
  expect(found()).toMatchObject({ voucher_data: null, voucher_loading: false });

  await answerTo(ask());
  // Now the backend itself refuses, and this is the case in which a valid voucher does give way to
  // the message about the expired one.
  await answerTo(ask('SUMMER30'));
  expect(found().voucher_data).toMatchObject({ message: 'Voucher.Expired' });
});

test('what a voucher pays for one trip doesn’t count for the next one, though the answer comes late', async () => {
  const { withPayments } = await prepareBooking();
  const { sandbox, store } = backend;
  const paymentMethodCriteria = { voucher: { SerialNumber: 'SEA50', RedemptionAmount: 0 } };
  const data = withPayments(payWith(VOUCHER, paymentMethodCriteria));
  sandbox.answer({ path: '/mobile/quotations', times: 1, delayMs: 300 });
  const late = store.dispatch(checkVoucher({ data, paymentMethodCriteria }));
  // The reset comes within the 300 ms for which the answer is held back, so the voucher arrives
  // when its trip is already gone.
  store.dispatch(reset());
  await answerTo(late);
  // Shows that the check was really answered with success. Without this line a request that never
  // went out would also leave the voucher empty, and the test would prove nothing.
  expect(sandbox.requests('/mobile/quotations')[0]?.status).toBe(200);
  expect(store.getState().booking).toMatchObject({ voucher_data: null, voucher_loading: false });
});

test('the event about a failed quotation names neither card nor passengers', async () => {
  const logged = vi.spyOn(analytics, 'logEvent').mockReturnValue(undefined as never);
  const { withPayments } = await prepareBooking();
  backend.sandbox.answer({ path: '/mobile/quotations', status: 409, body: { message: 'Closed' } });
  backend.store.dispatch(getProcessingFee(withPayments(payWith(VISA, card(GOOD_CARD)))));
  await backend.until(({ payment }) => expect(payment.statusGetProcessingFee).toBe(409));
  const event = JSON.stringify(logged.mock.calls);
  // Makes sure that the event was logged at all; otherwise the loop below would pass on an empty
  // list of calls.
  expect(event).toContain('GET_PROCESSING_FAIL');
  for (const secret of [GOOD_CARD, 'Trần', 'lan@marenne']) expect(event).not.toContain(secret);
});

test('the fee is that of the card chosen last, whichever answer comes first', async () => {
  const { withPayments } = await prepareBooking();
  const { sandbox, store } = backend;
  const later = { key: 'payment-method-pl', identifier: 'PL', description: 'Pay later' };
  sandbox.answer({ path: '/mobile/quotations', times: 1, delayMs: 300 });
  const late = store.dispatch(getProcessingFee(withPayments(payWith(VISA, card(GOOD_CARD)))));
  // The delay applies to one request only. Waiting until the first has reached the sandbox makes
  // certain that the card's quotation is the slow one, and not the one for paying later.
  await backend.until(() => expect(sandbox.requests('/mobile/quotations')).toHaveLength(1));
  await quote(withPayments(payWith(later, {})));
  await answerTo(late);
  // Paying later has no fee, so an empty list means that its answer stands. A card fee here would
  // come from the older question, which ended last.
  expect(store.getState().payment.processing_fee).toEqual([]);
});

test('the fee of a method that was left again is forgotten, also when it arrives afterwards', async () => {
  const { withPayments } = await prepareBooking();
  const { sandbox, store } = backend;
  const left = store.dispatch(getProcessingFee(withPayments(payWith(VISA, card(GOOD_CARD)))));
  store.dispatch(clearPayment());
  await answerTo(left);
  // The quotation did succeed, after the method was left. The state below is empty because the
  // answer was ignored, and not because none came.
  expect(sandbox.requests('/mobile/quotations')[0]?.status).toBe(200);
  expect(store.getState().payment).toMatchObject({ statusGetProcessingFee: 0, processing_fee: [] });
});

test('whoever wants no confirmation by e-mail gets none', async () => {
  const { withPayments } = await prepareBooking('pay_later');
  // SendMail follows the spread, so it replaces whatever the prepared request says. The request
  // must still carry the itinerary part: the choice is sent as a behaviour and not expressed by
  // leaving it out.
  backend.store.dispatch(pay_to_fly({ ...withPayments(), SendMail: false }));
  await madeBooking();
  expect(backend.sandbox.requests(BOOKINGS)[0]?.body).toMatchObject({
    velaMetadata: { emailItinerary: { behavior: 'NeverSend' } },
  });
});

test('a booking that is held can be paid in full later', async () => {
  const { withPayments } = await prepareBooking('pay_later');
  const { store } = backend;
  store.dispatch(pay_to_fly(withPayments()));
  const held = await madeBooking();
  expect(held.remainingAmount).toBe(held.totalAmount);

  // A fee of 1.5 percent in whole cents: for 123.45, the product 185.175 is rounded to 185 and
  // gives 1.85. The total below is 125.30, rounded once more because adding decimals can leave a
  // trace beyond the cents.
  const fee = Math.round(held.remainingAmount * 1.5) / 100;
  const total = Math.round((held.remainingAmount + fee) * 100) / 100;
  store.dispatch(
    paymentDueBalance({
      reservationKey: held.key,
      reservationCode: held.locator,
      typePayment: 'international_debit_card',
      PaymentType: 0,
      paymentTransactions: [payWith(VISA, card(GOOD_CARD), total)],
      passengers: held.passengers,
    }),
  );
  // The held booking is already stored as the payment, so waiting for any booking would end at
  // once. Only a remaining amount of zero shows that the second payment has arrived.
  await backend.until(({ payment }) =>
    expect(payment.payment).toMatchObject({ data: { remainingAmount: 0 } }),
  );
});

describe('back from the page of a bank or gateway before the app knows how the payment ended', () => {
  const outside = { ThirdParty: { ClientIP: '127.0.0.1' } };
  const onHold = { key: 'payment-method-pl30', identifier: 'PL30', description: 'Bank' };
  const bcel = { key: 'payment-method-bcel', identifier: 'BCEL', description: 'BCEL' };
  const cancellations = () => backend.sandbox.requests('/mobile/reservations/cancel');

  /** Books with a payment on such a page, and gives back what then happens there. */
  async function openPage(kind: string, method: PaymentTransaction['paymentMethod']) {
    const { store } = backend;
    const { withPayments } = await prepareBooking(kind);
    const total = await quote(withPayments(payWith(method, outside)));
    store.dispatch(pay_to_fly(withPayments(payWith(method, outside, total))));
    const held: PaymentResult['data'] = await madeBooking();
    store.dispatch(setPassengers([{ name: 'Lan', surName: 'Trần' } as PassengerFormData]));
    // The payment's number is in the bank's form if the booking brings one, and otherwise in its
    // metadata. It is needed only for bookings without an address to open, whose page in the
    // sandbox is built from it.
    const bank = bankFormOf({ data: held });
    const paymentId = bank?.postParameters.reference_number ?? held.velaMetadata?.externalPayment?.paymentId;
    const page = held.redirect_url ?? `${backend.sandbox.url}/pay/${paymentId}`;
    // Answers the page as the traveller would. The redirect is not followed, because it would lead
    // back into the app, and these tests decide for themselves when the app looks again.
    const answer = (what: string) =>
      fetch(page, {
        method: 'POST',
        body: new URLSearchParams({ answer: what }).toString(),
        redirect: 'manual',
      });
    return { held, answer };
  }

  test.each([
    ['qr_code', onHold],
    ['domestic_debit_card', onHold],
    ['payment_third_party', bcel],
  ])(
    '%s: as long as the money may come nothing is given back, and once it has the booking stands',
    async (...way) => {
      const { store } = backend;
      const { held, answer } = await openPage(...way);
      // Leaving the page without an answer proves nothing, so the booking stays open. After
      // "stay", which pays without returning to the app, the same look finds the money and reports
      // it as paid.
      expect(await afterwards('left')).toBe('open');
      expect(store.getState().payment.payment?.data.locator).toBe(held.locator);

      await answer('stay');
      expect(await afterwards('left')).toBe('paid');
      expect(store.getState().payment.payment).toMatchObject({
        isBooking: true,
        data: { remainingAmount: 0 },
      });
      expect(cancellations()).toEqual([]);
    },
  );

  test('who looks up the wallet’s password elsewhere keeps the booking', async () => {
    actAs((await backend.sandbox.account({ isMember: true })).email);
    await openPage('aurel', onHold);
    actAs(undefined);
    // Time alone doesn't end this payment. A refusal that was noted beforehand would make the
    // difference, as the test about leaving a refused page shows.
    aWhileLater();
    expect(await afterwards('left')).toBe('open');
    expect(cancellations()).toEqual([]);
  });

  // Each row gives the wallet's answer, the state of the money afterwards and the text of the
  // message, where an empty pattern means that none is shown. "Open" means that the wallet has
  // taken nothing, "promised" that it may have. Neither success nor a single word decides: "The
  // amount to be paid exceeds your balance" comes with success and contains "paid", yet it is a
  // refusal.
  test.each([
    ['refuses it in words', { data: null, message: 'The code is wrong.' }, 'open', /^The code is wrong.$/],
    ['refuses it by a lack of success', { data: 'Thanh toán không thành công' }, 'open', /^Thanh toán/],
    [
      'names a sum to be paid beside its yes',
      { success: true, message: 'The amount to be paid exceeds your balance' },
      'open',
      /exceeds your balance/,
    ],
    ['says nothing', { data: null }, 'promised', /don’t pay again/],
    ['only says that it has paid', { message: 'Payment successful' }, 'promised', /^$/],
    ['says so in other words', { success: true, message: 'Transaction completed' }, 'promised', /^$/],
    ['says so of the booking', { success: true, message: 'Your booking has been paid.' }, 'promised', /^$/],
    ['says so in Vietnamese', { success: true, message: 'Giao dịch hoàn tất' }, 'promised', /^$/],
    ['says so in a word', { message: 'Paid' }, 'promised', /^$/],
    ['says when to come', { message: 'Paid. Please be there an hour before departure.' }, 'promised', /^$/],
    ['says that it isn’t done', { success: true, message: 'Not completed' }, 'open', /^Not completed/],
    ['has a part only', { success: true, message: 'Only half was paid.' }, 'open', /^Only half/],
    ['was left', { success: true, message: 'Cancel successfully' }, 'open', /^Cancel/],
    ['was left in Vietnamese', { success: true, message: 'Hủy giao dịch thành công' }, 'open', /^Hủy/],
    [
      'was left',
      { success: true, message: 'Cancelled before it was completed.' },
      'open',
      /^Cancelled before/,
    ],
    ['wants another try', { message: 'Vui lòng thử lại để hoàn tất.' }, 'open', /^Vui lòng thử lại/],
  ])('a wallet that is given its password, and %s', async (_, body, state, text) => {
    const { sandbox, store } = backend;
    actAs((await sandbox.account({ isMember: true })).email);
    const { held } = await openPage('aurel', onHold);
    sandbox.answer({ path: '/api/user/verifyOTPKovabank', body });
    // The code has to go with the number of the transaction that was opened above.
    const TransactionID = held.transactionID ?? '';
    await answerTo(
      store.dispatch(paymentAurel({ OTP: '123456', TransactionID, currency: null, SendMail: true })),
    );
    actAs(undefined);
    expect(store.getState().modal.modal.content ?? '').toMatch(text);
    // Exactly one source must be there: giving the password continues the payment that was begun
    // and doesn't add another.
    expect(paymentInPlay(store.getState())?.sources).toMatchObject([{ state }]);
  });

  test('what the bank calls refused is given back', async () => {
    const { store } = backend;
    await openPage('qr_code', onHold);
    // False means that the bank, asked once more, knows of no payment. Only then is the booking
    // cancelled, once, and the payment forgotten.
    expect(await refusePayment(store)).toBe(false);
    expect(store.getState().payment.payment).toBeNull();
    expect(cancellations()).toHaveLength(1);
  });

  test('who pays in the bank’s app and cancels its page keeps the booking, however long the bank takes to say so', async () => {
    const { sandbox, store } = backend;
    sandbox.setManners({ bookedWhenAsked: true });
    const { answer } = await openPage('qr_code', onHold);
    await answer('stay');
    // The bank's first answer takes 300 ms, which is longer than the shortened waiting time below.
    // The test thereby covers an answer that comes after the time allowed for it.
    sandbox.answer({ path: '/api/Payments/checkTransactionVNPay', times: 1, delayMs: 300 });
    // Keeps the real function before it is replaced; the replacement calls it, and would otherwise
    // call itself without end.
    const { setTimeout: wait } = globalThis;
    const clock = vi.spyOn(globalThis, 'setTimeout');
    // Ten seconds are over at once.
    clock.mockImplementation(((run: () => void, ms: number, ...given: []) =>
      wait(run, ms === 10_000 ? 0 : ms, ...given)) as typeof setTimeout);
    const isPaid = await refusePayment(store);
    // The real function has to be back before anything else waits, since the short cut applies to
    // every timeout of ten seconds in the process.
    clock.mockRestore();
    expect(isPaid).toBe(true);
    expect(cancellations()).toEqual([]);
  });

  test('who is refused on a page that stays open can still pay there', async () => {
    const { store } = backend;
    const { answer } = await openPage('payment_third_party', bcel);
    // The refusal comes first and the payment second, on the same page. A noted refusal must
    // therefore not be final: the money that is found later wins, and the booking isn't cancelled.
    noteRefusal(store);
    await answer('stay');
    expect(await afterwards('left')).toBe('paid');
    expect(cancellations()).toEqual([]);
  });

  test('what was refused on such a page is given back once it is left', async () => {
    await openPage('payment_third_party', bcel);
    noteRefusal(backend.store);
    // Directly after the refusal another try could still be on its way, so the booking is kept.
    // After the jump of 31 seconds the same question ends it, with a single cancellation.
    expect(await afterwards('left')).toBe('open');
    expect(cancellations()).toEqual([]);
    aWhileLater();
    expect(await afterwards('left')).toBe('ended');
    expect(cancellations()).toHaveLength(1);
  });

  test('it is given back once, whoever asks, and once more if that fails', async () => {
    const { sandbox, store } = backend;
    await openPage('payment_external_3rd_party', onHold);
    sandbox.answer({ path: '/mobile/reservations/cancel', status: 500, times: 1 });
    // Both looks run at the same time and share the work. The first cancellation fails and is
    // repeated once, which makes two requests; if each look cancelled on its own, there could be
    // more.
    expect(await Promise.all([afterwards('left'), afterwards('left')])).toEqual(['ended', 'ended']);
    expect(cancellations()).toHaveLength(2);
    // A failure that the second try has made good is no news for the traveller.
    expect(store.getState().modal.modal.status).toBe(false);
  });

  test('who can’t have it cancelled knows that its seats are still taken, and hears so again only when they ask', async () => {
    const { sandbox, store } = backend;
    await openPage('payment_external_3rd_party', onHold);
    sandbox.answer({ path: '/mobile/reservations/cancel', status: 409 });
    // Closes any open message first, so that what is found afterwards comes from this one look.
    const isTold = async (occasion: News['occasion']) => {
      store.dispatch(setVisibleModal({ status: false }));
      await afterwards(occasion);
      const { status, content = '' } = store.getState().modal.modal;
      return status && /couldn’t be cancelled/.test(content);
    };
    // The calls are awaited one after the other, and their order matters. The first failure is
    // told, the second look of the same kind stays silent, and the third speaks again because the
    // traveller has asked to be rid of the booking.
    expect([await isTold('left'), await isTold('left'), await isTold('unwanted')]).toEqual([
      true,
      false,
      true,
    ]);
  });

  test('what is given back takes the payment for another trip along neither when it works nor when it fails', async () => {
    const { sandbox, store } = backend;
    const { held } = await openPage('payment_external_3rd_party', onHold);
    // A copy of the held booking under another locator stands for the next trip. It becomes the
    // stored payment while the first one still has to be given back.
    const next = { data: { ...held, locator: 'NEXT01' }, isBooking: true };
    store.dispatch(pay_ok(next));
    sandbox.answer({ path: '/mobile/reservations/cancel', status: 409, times: 1 });
    // The first cancellation is refused, so the payment stays open; the second works and ends it.
    // The final check covers both ways, since either could have cleared the payment of the other
    // trip.
    expect([await afterwards('left'), await afterwards('left')]).toEqual(['open', 'ended']);
    expect(store.getState().payment.payment).toEqual(next);
  });

  test('when nobody answers, nothing is given back or forgotten', async () => {
    const { sandbox, store } = backend;
    await openPage('payment_third_party', onHold);
    // Only reading the booking is cut off. Without knowing whether the money has come, the app may
    // not cancel, and it must also end its loading state instead of leaving the traveller stuck.
    sandbox.answer({ path: BOOKINGS, method: 'GET', drop: true });
    expect(await afterwards('left')).toBe('open');
    const { payment, main } = store.getState();
    expect([payment.payment !== null, main.loading]).toEqual([true, false]);
    expect(cancellations()).toEqual([]);
  });
});

test('a bank that keeps silent is asked six times, and what it may have been paid is not forgotten', async () => {
  const { sandbox, store } = backend;
  // Only the fields that this path needs are given, hence the cast. The number 7 is the same as in
  // the question below, which ties the two together.
  const begun = {
    data: { transactionID: '7', bookingInformation: { hold: {} }, charges: [], paymentTransactions: [] },
  } as unknown as PaymentResult;
  store.dispatch(pay_ok(begun));
  const VERIFICATION = '/api/Payments/checkTransactionVNPay';
  sandbox.answer({ path: VERIFICATION, status: 503 });
  store.dispatch(
    verificaitonTransactionID({ keySuccess: 'paymentSuccessQRCode', transactionID: '7', SendMail: true }),
  );
  // The message comes once the asking is over. Counting the requests before it would find fewer
  // than six.
  await backend.until(({ modal }) => expect(modal.modal.status).toBe(true));
  expect(sandbox.requests(VERIFICATION)).toHaveLength(6);
  expect(store.getState().payment.payment).toEqual(begun);
});

test.each([
  [
    'the wallet',
    '/api/user/verifyOTPKovabank',
    paymentAurel({ OTP: '123456', TransactionID: '7', currency: null, SendMail: true }),
  ],
  [
    'a QR code or a domestic card',
    '/api/Payments/checkTransactionVNPay',
    verificaitonTransactionID({ keySuccess: 'paymentSuccessQRCode', transactionID: '7', SendMail: true }),
  ],
  [
    'a bank’s form',
    '/mobile/reservations/thirdPartyPaymentStatus',
    getThirdPartyPaymentStatus({
      paymentMethodIdentifier: 'BCEL',
      reservationLocator: 'ABC234',
      referenceNumber: '7',
    }),
  ],
])(
  'a flight that doesn’t take place is still called so once extras are paid by %s',
  async (_, path, paid) => {
    const { sandbox, store } = backend;
    const { locator } = sandbox.book({ route: 'DAD-SGN-DAD' });
    // Cancels one flight only, and only for the first question about flight statuses. The booking
    // is looked up with it, so one of its two journeys is marked.
    const grounded = [{ legs: [{ flightLegStatus: { cancelled: true } }] }];
    sandbox.answer({ path: '/RESTv1/flightStatuses', times: 1, body: grounded });
    await answerTo(
      store.dispatch(
        get_reservation({ reservation: locator, lastName: 'TRAN', firstName: '', typeCall: 'MyBooking' }),
      ),
    );
    const found = store.getState().myBooking.reservation as ReservationView;
    const [record] = sandbox.reservations();
    // The answer to the payment is the plain record, which says nothing of the cancelled flight.
    // The mark on the shown booking can therefore only have been carried over from the booking
    // that was stored before paying.
    sandbox.answer({ path, body: { data: record } });
    store.dispatch(pay_ok({ data: found }));
    await answerTo(store.dispatch(paid));

    const standing = ({ journeys }: ReservationView) => journeys.map(({ isCancelled }) => isCancelled);
    const shown = store.getState().payment.payment?.data as ReservationView;
    // First makes sure that exactly one journey is marked; sorting makes it unimportant which. The
    // next line compares without sorting, so the mark must also sit on the same journey as before.
    expect(standing(found).sort()).toEqual([false, true]);
    expect(standing(shown)).toEqual(standing(found));
  },
);

describe('on a gateway’s page', () => {
  const maya = { key: 'payment-method-maya', identifier: 'MAYA', description: 'Maya' };

  async function bookUnpaid(): Promise<{ held: ReservationView; paymentId: string }> {
    const { withPayments } = await prepareBooking('payment_external_3rd_party');
    const criteria = { ThirdParty: { ClientIP: '127.0.0.1' } };
    const total = await quote(withPayments(payWith(maya, criteria)));
    backend.store.dispatch(pay_to_fly(withPayments(payWith(maya, criteria, total))));
    const held = await madeBooking();
    const paymentId = held.velaMetadata?.externalPayment?.paymentId ?? '';
    // The line above turns a missing number into an empty text. This check stops there, before
    // later tests compare with it or ask the gateway for it.
    expect(paymentId).toBeTruthy();
    return { held, paymentId };
  }

  async function openPage(data: ReservationView, paymentMethodIdentifier: string): Promise<string> {
    const { store } = backend;
    const request = getExternal3rdPartyPaymentToken({ data, paymentMethodIdentifier });
    const answer = (await answerTo(store.dispatch(request))) as unknown as {
      payload: { webPaymentUrl?: string; response?: { data: unknown } };
    };
    // A refusal says why; the whole error fills pages.
    const { webPaymentUrl, response } = answer.payload;
    // The gateway's identifier is handed over as the message, so a failure inside a loop over all
    // gateways names the one that refused.
    expect(webPaymentUrl ?? response?.data, paymentMethodIdentifier).toEqual(expect.any(String));
    // Taken from the store and not from the answer, because the store is what the payment screen
    // can read.
    return store.getState().payment.paymentExternalWithIframeToken?.webPaymentUrl ?? '';
  }

  const press = (page: string, answer: string) =>
    fetch(page, { method: 'POST', body: new URLSearchParams({ answer }).toString(), redirect: 'manual' });

  test('every gateway takes the amount that is due, and Maya learns who pays', async () => {
    const { held, paymentId } = await bookUnpaid();
    // The check lies in openPage, which fails for any gateway that gives back no address. The
    // first gateway request to Maya is then looked at more closely for the amount, the currency
    // and the buyer.
    backend.sandbox.setManners({ strict: true });
    for (const identifier of gatewayIdentifiers) await openPage(held, identifier);
    expect(backend.sandbox.requests('/maya/checkout')[0]?.body).toMatchObject({
      paymentId,
      totalAmount: { value: held.remainingAmount, currency: 'USD' },
      buyer: { firstName: 'Lan', contact: { phone: '901234567', email: 'lan@marenne.example' } },
    });
  });

  test.each<[string, string | undefined, PaymentStage]>([
    ['left, perhaps without paying: the booking is kept until its time is up', undefined, 'open'],
    ['refused: the booking is given back, once no other try can pay', 'refuse', 'ended'],
    ['paid, and the page was closed: the booking stands', 'stay', 'paid'],
    ['the money is on its way: nothing is given back, and nobody pays again unasked', 'late', 'open'],
  ])('%s', async (_, answer, stage) => {
    const { sandbox, store } = backend;
    const { held } = await bookUnpaid();
    store.dispatch(setPassengers([{ name: 'Lan', surName: 'Trần' } as PassengerFormData]));
    const page = await openPage(held, 'MAYA');
    // The row without an answer presses nothing: the page is opened and left as it is.
    if (answer) await press(page, answer);
    if (answer === 'refuse') {
      // A refusal doesn't end the payment at once, as another try on the same page may still
      // succeed. The final look for this row therefore happens 31 seconds later, and that of the
      // other rows straight away.
      expect(await afterwards('left')).toBe('open');
      aWhileLater();
    }
    expect(await afterwards('left')).toBe(stage);
    const isGivenBack = stage === 'ended';
    // The stored payment has to vanish exactly when the booking was given back. In the other rows,
    // including the one whose money is late, it stays, and no cancellation may have been sent.
    expect(store.getState().payment.payment === null).toBe(isGivenBack);
    expect(sandbox.requests('/mobile/reservations/cancel')).toHaveLength(isGivenBack ? 1 : 0);
  });

  test('a new price before its page opens loses track of no payment', async () => {
    const { held, paymentId } = await bookUnpaid();
    // The new total arrives between the booking and the opening of its page. The record has to
    // keep the number that the gateway knows, because it is the only way to ask later how this
    // payment ended.
    backend.store.dispatch(updateTotal({ total: 1 }));
    await openPage(held, 'MAYA');
    const [payment] = backend.store.getState().paymentRecords;
    expect(payment?.sources).toMatchObject([{ state: 'open', gatewayPaymentId: paymentId }]);
  });

  test('the gateway says how a payment ended', async () => {
    const { held, paymentId } = await bookUnpaid();
    await press(await openPage(held, 'MAYA'), 'refuse');
    // Asks the gateway by the number of the payment, after the refusal on its page. The app relies
    // on the gateway's own word here and not on how the traveller came back.
    const answer = await answerTo(backend.store.dispatch(checkExternal3rdPartyPaymentResult({ paymentId })));
    expect(answer).toMatchObject({ payload: { paymentStep: 'Declined' } });
  });

  test('what the gateway calls paid is never given back, nor forgotten when nobody answers', async () => {
    const { sandbox, store } = backend;
    const { held } = await bookUnpaid();
    // Notes that money is expected before the booking shows any. Leaving the page then keeps the
    // booking open, and a reading that fails afterwards must not clear the payment.
    expectPayment(store);
    expect(await afterwards('left')).toBe('open');
    sandbox.answer({ path: BOOKINGS, method: 'GET', drop: true });
    await answerTo(store.dispatch(getReservationDetails({ reservationLocator: held.locator })));
    expect(store.getState().payment.payment?.data.locator).toBe(held.locator);
    expect(sandbox.requests('/mobile/reservations/cancel')).toEqual([]);
  });
});

test('who has booked hears of the payment, wherever they stand among the travellers', async () => {
  const { sandbox, store } = backend;
  const { locator } = sandbox.book({ passengers: ['adult', 'adult'], status: 'held' });
  const [record] = sandbox.reservations();
  const passengers = record?.passengers.map((passenger, position) => {
    const personalContactInformation = { email: `traveller${position}@marenne.example` };
    const reservationProfile = { ...passenger.reservationProfile, personalContactInformation };
    // The second traveller is made the owner of the booking, and each has an address of their own.
    // Code that simply took the first traveller would send the confirmation to traveller0.
    return { ...passenger, reservationProfile, reservationOwner: position === 1 };
  });
  // The changed record is given out once, for the lookup below. Paying then has to work with what
  // the app has kept from it.
  sandbox.answer({ path: BOOKINGS, method: 'GET', times: 1, body: { data: { ...record, passengers } } });
  const names = { lastName: 'TRAN', firstName: '' };
  await answerTo(store.dispatch(get_reservation({ reservation: locator, ...names, typeCall: 'MyBooking' })));
  const held = store.getState().myBooking.reservation;
  if (!held) throw new Error('No booking was found');
  store.dispatch(
    paymentDueBalance({
      reservationKey: held.key,
      reservationCode: locator,
      typePayment: 'international_debit_card',
      PaymentType: 0,
      paymentTransactions: [payWith(VISA, card(GOOD_CARD), held.remainingAmount)],
      passengers: travellersOf(held),
    }),
  );
  // Only the sending matters here, so the test waits for the request and not for the booking to be
  // paid.
  await backend.until(() => expect(sandbox.requests(/\/pay$/)).toHaveLength(1));
  const [payment] = sandbox.requests(/\/pay$/);
  expect(payment?.body).toMatchObject({
    velaMetadata: { emailItinerary: { customerEmail: { recipients: ['traveller1@marenne.example'] } } },
  });
  // Requests say nothing else of what the app knows of travellers.
  expect(JSON.stringify(payment?.body)).not.toContain('reservationOwner');
});

test('a bag whose money the older backend has had with it isn’t paid once more, though its answer names no price', async () => {
  const { sandbox, store } = backend;
  const { locator } = sandbox.book({ fare: 'Light', extras: ['bag-20'] });
  const names = { lastName: 'TRAN', firstName: '' };
  await answerTo(store.dispatch(get_reservation({ reservation: locator, ...names, typeCall: 'MyBooking' })));
  const held = store.getState().myBooking.reservation as ReservationView;
  const [data] = sandbox.reservations();
  // The answer has the booking but an empty list of charges. Comparing prices would find nothing
  // paid for, and could lead to a second request for the same money.
  sandbox.answer({ path: '/api/ChangeFlight/handlingAncillary', body: { data: { ...data, charges: [] } } });
  // Everything dispatched from here on uses the older backend. The lookup above comes before the
  // switch.
  configureServerless({ enabled: false });
  const typePayment = 'payment_third_party_transactional';
  const method = { key: 'payment-method-pp', identifier: 'PP', description: 'PayPal' };
  const change = {
    ...{ reservationKey: held.key, reservationCode: locator, typePayment, passengers: travellersOf(held) },
    ...{ PaymentType: App.paymentType[typePayment], handlingAncillary: ['bag'], Ancillaries: ['bag'] },
    paymentTransactions: [payWith(method, { ThirdParty: { reference: 'order' } }, 20)],
  };
  await answerTo(store.dispatch(paymentReservationAddAncillary(change)));
  // No payment may follow on its own, because the money went along with the change. The next line
  // shows that the change itself was sent, and only once.
  expect(sandbox.requests(/paymentTransactions$/)).toEqual([]);
  expect(sandbox.requests('/api/ChangeFlight/handlingAncillary')).toHaveLength(1);
});

test('extras that are paid on a gateway are added first, and their payment gets a number of its own', async () => {
  const { withPayments } = await prepareBooking('pay_later');
  const { sandbox, store } = backend;
  store.dispatch(pay_to_fly(withPayments()));
  const held = await madeBooking();
  // Reads the booking as the backend has it, so that the planted answer to the change has the real
  // form of a record.
  const { data } = await backendClients.velaApi.get(`/RESTv1/reservations/${held.key}`);
  const externalPayment = { paymentId: 'extras-1' };
  sandbox.answer({ path: /changeSeatsAndAncillaries$/, body: { data } });
  // The number "extras-1" is known from this answer alone. Finding it in the stored payment below
  // proves that the second request was made and its number was taken over.
  sandbox.answer({ path: /paymentTransactions$/, body: { velaMetadata: { externalPayment } } });

  const method = { key: 'maya', identifier: 'maya', description: 'Maya' };
  const transaction = payWith(method, { ThirdParty: { ClientIP: '127.0.0.1' } }, 20);
  store.dispatch(
    paymentReservationAddAncillary({
      reservationKey: held.key,
      reservationCode: held.locator,
      typePayment: 'payment_external_3rd_party',
      PaymentType: App.paymentType.payment_external_3rd_party,
      paymentTransactions: [transaction],
      handlingSeat: ['seat'],
      Ancillaries: ['bag'],
      passengers: held.passengers,
    }),
  );
  // The trip itself is already stored as a payment, so the wait needs signs that only the extras
  // have: the mark for them, the new number and the transaction that was asked for.
  await backend.until(({ payment }) =>
    expect(payment.payment).toMatchObject({
      isAncillaryMore: true,
      data: { velaMetadata: { externalPayment }, paymentTransactions: [transaction] },
    }),
  );
  const [change] = sandbox.requests(/changeSeatsAndAncillaries$/);
  expect(change?.body).toMatchObject({ seatSelections: ['seat'] });
  // Otherwise the money would be charged with the change, and once more at the gateway.
  expect(change?.body).not.toHaveProperty('paymentTransactions');
});
