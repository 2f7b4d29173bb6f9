/*
 * Checks how a payment is judged from two things, the record of what was asked for and the booking
 * as the airline answers it. Most tables build both by hand, pass them to `outcomeOf` and expect
 * 'paid', 'refused' or 'unknown'. The bookings hold just a few fields and are cast to the answer's
 * type, so the compiler won't tell when `outcomeOf` begins to read another one. Small builders for
 * payments and charges are shared by the tables, and their keys and amounts carry the meaning. The
 * last two tests cover the steps around that judgement: how a payment still to be made is marked
 * in a booking, and when a new record counts as charged.
 */
import { sumBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import type { PaymentTransaction } from '@/core/records/payments';
import { createAppStore } from '../store';
import { asAwaited } from './answered';
import { beginPayment } from './begin';
import { nothingBefore, outcomeOf } from './bookingState';
import type { PaymentResult } from './types';

/**
 * In the first table this kind also decides whether the record gets an open source.
 */
const atGateway = 'payment_external_3rd_party';
const until = { expiryTime: '2026-03-02T08:00:00.000Z' };

/**
 * A payment as a booking lists it. With `null` as its key it is still to be made, an amount of 0
 * stands for a refusal, and a negative one for money given back.
 */
const payment = (totalAmount: number, identifier = 'VI', key: string | null = 'made') => ({
  key,
  paymentMethod: { key: '', identifier, description: '' },
  currencyAmounts: [{ totalAmount, currency: { code: 'USD' } }],
});

/**
 * What a row leaves out falls back to an answer with no payments, nothing owed and one charge
 * listed.
 */
interface Case {
  /** How it was paid, and whether for a new trip. */
  result?: Partial<PaymentResult> & { wasHeld?: boolean };
  /**
   * Becomes the whole of the booking information, so a row without it has neither hold, lock nor
   * cancellation.
   */
  says?: Partial<PaymentResult['data']['bookingInformation']>;
  received?: ReturnType<typeof payment>[];
  /**
   * Set by hand and not worked out from `received`, so that a row can let the two disagree: 90
   * received and still 9 owed counts as paid for a new trip.
   */
  owes?: number;
  /** The answer leaves the charges out. */
  isUnpriced?: boolean;
}

/**
 * Without this a row is about a booking that existed before, and is judged as a payment of its
 * balance.
 */
const trip = { isBooking: true };

// The last value says whether the outcome is 'paid'. A false covers 'refused' and 'unknown' alike,
// so these rows don't tell those two apart.
test.each<[string, Case, boolean]>([
  ['a new trip that is held', { result: trip, says: { hold: until }, owes: 90 }, false],
  ['one that names no end', { result: trip, says: { hold: {} }, owes: 90 }, false],
  [
    'one whose voucher has paid a part',
    { result: trip, says: { hold: {} }, received: [payment(50, 'VO')], owes: 40 },
    false,
  ],
  [
    'the same where no hold is named',
    { result: trip, received: [payment(50, 'VO'), payment(0)], owes: 40 },
    false,
  ],
  ['a new trip for which nothing came', { result: trip, received: [payment(0)], owes: 90 }, false],
  [
    'one whose card was charged, and got its money back',
    { result: trip, received: [payment(90), payment(-90)], owes: 90 },
    false,
  ],
  [
    'one whose money is still to come from a gateway',
    { result: { ...trip, typePayment: atGateway }, received: [payment(90, 'VI', null)], owes: 90 },
    false,
  ],
  [
    'the same once the airline holds it no more',
    {
      result: { ...trip, typePayment: atGateway, wasHeld: true },
      received: [payment(50, 'VO'), payment(90, 'VI', null)],
      owes: 90,
    },
    true,
  ],
  ['a new trip whose card was accepted, without a word of its money', { result: trip, owes: 90 }, false],
  [
    'the same where the airline lists a refusal',
    {
      result: { ...trip, typePayment: atGateway, wasHeld: true },
      received: [payment(0)],
      owes: 90,
    },
    false,
  ],
  [
    'one that PayPal has paid, in the same way',
    { result: { ...trip, typePayment: 'payment_third_party_transactional' }, owes: 90 },
    false,
  ],
  [
    'the same with the payment as it was asked for',
    { result: trip, received: [payment(90, 'VI', null)], owes: 90 },
    false,
  ],
  ['extras for which the answer names no payments at all', { owes: 110 }, false],
  [
    'extras that PayPal was to pay, and that the booking still owes',
    {
      result: { typePayment: 'payment_third_party_transactional' },
      received: [payment(20, 'PP', null)],
      owes: 20,
    },
    false,
  ],
  [
    'a new trip that money has confirmed, whatever the sums say',
    { result: trip, received: [payment(90)], owes: 9 },
    true,
  ],
  [
    'one that was paid, though its hold is still there',
    { result: trip, says: { hold: until }, received: [payment(90)] },
    true,
  ],
  ['one that costs nothing', { result: trip, says: { hold: {} } }, true],
  ['one that is held, and names no price', { result: trip, says: { hold: until } }, false],
  [
    'one that is held without an end, and names no price',
    { result: trip, says: { hold: {} }, isUnpriced: true },
    false,
  ],
  [
    'one that is held, names no price, and has spent its voucher',
    { result: trip, says: { hold: until }, received: [payment(50, 'VO')], isUnpriced: true },
    false,
  ],
  ['extras whose answer names no price', { received: [payment(90)], isUnpriced: true }, false],
  ['a new trip that was cancelled', { result: trip, says: { cancellation: {} } }, false],
  ['extras that are owed for', { received: [payment(90)], owes: 20 }, false],
  ['extras that are paid', { received: [payment(90), payment(20)] }, true],
  [
    'extras that are paid at a gateway, and looked at',
    { result: { typePayment: atGateway }, says: { lock: {} } },
    false,
  ],
  ['extras that are paid by card in a locked booking', { says: { lock: {} } }, true],
])('%s', (_, { result, says: bookingInformation = {}, received = [], owes = 0, isUnpriced }, expected) => {
  // The one charge is an empty object: it shows that the answer names charges at all, but has
  // neither amount nor key.
  const data = {
    bookingInformation,
    charges: isUnpriced ? [] : [{}],
    paymentTransactions: received,
    remainingAmount: owes,
  } as PaymentResult['data'];
  const { isBooking, typePayment, wasHeld } = result ?? {};
  // Other rows have no source, so there the booking itself has to show that money came.
  const sources =
    typePayment === atGateway ? [{ begun: 0, state: 'open' as const, gatewayPaymentId: '1' }] : [];
  // A new trip starts from a booking with nothing in it, while the balance is judged here without
  // any `before`.
  const begun = isBooking
    ? { purpose: 'trip' as const, before: nothingBefore }
    : { purpose: 'balance' as const };
  const outcome = outcomeOf({ ...begun, charged: 'at once', wasHeld, sources }, data);
  expect(outcome === 'paid').toBe(expected);
});

/**
 * Taken from the function itself, so the rows below stop compiling when the record it wants
 * changes.
 */
type Begun = Parameters<typeof outcomeOf>[0];

const charge = (totalAmount: number, key?: string) => ({ key, currencyAmounts: [{ totalAmount }] });

/**
 * Has to agree with `earlier`: one payment of 90 and one refusal. A refusal listed there is old,
 * and only a further one can speak about the card asked now.
 */
const before = { received: 90, money: 90, refusals: 1, contents: '' };
const earlier = [payment(90), payment(0)];
/**
 * One entry stands for one request, so a row with two of them has two cards whose end is open.
 */
const asked = { begun: 0, state: 'promised' } as const;
/**
 * It has a key and an amount like a payment that was made, so only `isPending` tells that it may
 * still fail.
 */
const pending = { ...payment(20), isPending: true as const };
/** A charge gets its key once it is paid. */
const [unpaidBag, paidBag] = [charge(20), charge(20, 'bag')];

// Refusals are weighed against requests. One new payment of 0 settles a single card as refused,
// but with two cards it leaves 'unknown', and it takes two of them for 'refused'.
test.each<[string, Begun['sources'], ReturnType<typeof payment>[], object, string]>([
  ['nothing is said of the card', [asked], [], unpaidBag, 'unknown'],
  ['the card is still looked at', [asked], [pending], unpaidBag, 'unknown'],
  ['the banks still have to settle the card', [asked], [pending], paidBag, 'paid'],
  ['the card has paid', [asked], [payment(20)], paidBag, 'paid'],
  ['the card has brought nothing', [asked], [payment(0)], unpaidBag, 'refused'],
  ['the card has got its money back', [asked], [payment(20), payment(-20)], unpaidBag, 'refused'],
  [
    'one of two cards has brought nothing, nobody knows which',
    [asked, asked],
    [payment(0)],
    unpaidBag,
    'unknown',
  ],
  ['neither card has brought anything', [asked, asked], [payment(0), payment(0)], unpaidBag, 'refused'],
  ['a part has come', [asked], [payment(5), payment(0)], unpaidBag, 'unknown'],
])('a bag for a paid booking: %s', (_, sources, received, bag, outcome) => {
  const paymentTransactions = [...earlier, ...received];
  // Pending money is counted here as well. With 90, 0 and a pending 20 the booking owes nothing,
  // yet the outcome stays 'unknown' until the bag has its key.
  const paid = sumBy(
    paymentTransactions,
    ({ currencyAmounts: [one] }: ReturnType<typeof payment>) => one?.totalAmount ?? 0,
  );
  // The total is the fare of 90 and the bag of 20. After a part of 5 has come, 110 - 95 leaves 15
  // owed.
  const booking = {
    bookingInformation: { currency: { code: 'USD' } },
    charges: [charge(90, 'fare'), bag],
    paymentTransactions,
    totalAmount: 110,
    remainingAmount: 110 - paid,
  } as unknown as PaymentResult['data'];
  expect(outcomeOf({ purpose: 'extras', charged: 'at once', before, sources }, booking)).toBe(outcome);
});

test('of two payments that are pending, the booking’s own and that of a bag, only one may have come in', () => {
  const own = { ...payment(90), isPending: true as const };
  // Both looks have the same sums, 90 and 20 against a total of 110, and differ only in the key of
  // the bag. `refusals` is set to 0 because no refusal is listed here.
  const look = (bag: object) =>
    outcomeOf(
      { purpose: 'extras', charged: 'at once', before: { ...before, refusals: 0 }, sources: [asked] },
      {
        bookingInformation: { currency: { code: 'USD' } },
        charges: [charge(90, 'fare'), bag],
        paymentTransactions: [own, pending],
        totalAmount: 110,
        remainingAmount: 0,
      } as unknown as PaymentResult['data'],
    );
  expect([look(unpaidBag), look(paidBag)]).toEqual(['unknown', 'paid']);
});

// The sum of the charges can't serve as the price: in the first row they come to 253, while the
// total is 163, which is the 143 paid and the 20 pending.
test.each<[string, Partial<Begun>, object, string]>([
  [
    'a bag that is looked at, where the charges of a flight that was changed stay listed',
    {},
    {
      charges: [charge(90, 'old'), charge(100, 'new'), charge(43, 'fee'), unpaidBag],
      paymentTransactions: [payment(143), pending],
      totalAmount: 163,
    },
    'unknown',
  ],
  [
    'a bag that somebody has taken out, for which the airline had held the booking',
    { wasHeld: true },
    { charges: [charge(90, 'fare')], paymentTransactions: [payment(90)], totalAmount: 90 },
    'unknown',
  ],
  [
    'what a booking owes, answered without a price and with the money from before',
    { purpose: 'balance', wasHeld: true },
    {
      bookingInformation: { hold: until },
      charges: [],
      paymentTransactions: [payment(90)],
      totalAmount: 0,
    },
    'unknown',
  ],
])('%s', (_, begun, booking, outcome) => {
  const known: Begun = {
    purpose: 'extras',
    charged: 'at once',
    before: { ...before, refusals: 0 },
    sources: [asked],
  };
  // The row is spread last and replaces whole fields: one that brings its own `bookingInformation`
  // loses the currency given here.
  const seen = { bookingInformation: { currency: { code: 'USD' } }, remainingAmount: 0, ...booking };
  expect(outcomeOf({ ...known, ...begun }, seen as unknown as PaymentResult['data'])).toBe(outcome);
});

/**
 * `awaited` names the method 'BANK'. A payment of 0 by that method doesn't make the trip refused,
 * while the same amount by another method does.
 */
const held = { wasHeld: true, before: { ...nothingBefore, awaited: ['BANK'] } };
const declined = payment(0);

// For a trip that was held, a vanished hold speaks for payment, unless its time has run out or a
// new refusal is listed. Keys on all the charges outweigh that refusal.
test.each<[string, Partial<Begun>, object[], object[], string]>([
  ['all that is charged has a key', {}, [], [charge(90, 'fare')], 'paid'],
  ['the same without any word of a request', { sources: [] }, [], [charge(90, 'fare')], 'unknown'],
  ['nothing has a key', {}, [], [charge(90)], 'unknown'],
  ['its hold is gone', held, [], [charge(90)], 'paid'],
  ['its time is over', { ...held, until: '2020-01-01T00:00:00Z' }, [], [charge(90)], 'unknown'],
  ['its hold is gone with a refusal', held, [declined], [charge(90)], 'refused'],
  ['the same, and all that is charged has a key', held, [declined], [charge(90, 'fare')], 'paid'],
  ['vouchers alone were to pay', { sources: [], isByVouchers: true }, [payment(90, 'VO')], [], 'paid'],
  ['a voucher was to pay a part', { sources: [] }, [payment(50, 'VO')], [], 'unknown'],
  ['a bank that was tried before has refused only now', held, [payment(0, 'BANK')], [charge(90)], 'paid'],
])('a booking that lists no money: %s', (_, begun, paymentTransactions, charges, outcome) => {
  // 90 stays owed in each row, also in those that expect 'paid', so the outcome has to come from
  // keys, hold, vouchers and refusals.
  const booking = {
    bookingInformation: {},
    charges,
    paymentTransactions,
    remainingAmount: 90,
  } as unknown as PaymentResult['data'];
  // The row is spread over this, so `sources: []` takes the promised request away, and the same
  // booking with keyed charges falls from 'paid' to 'unknown'.
  const trip: Begun = { purpose: 'trip', charged: 'at once', before: nothingBefore, sources: [asked] };
  expect(outcomeOf({ ...trip, ...begun }, booking)).toBe(outcome);
});

test('what is to be paid on a page hasn’t come in before that opens, though the answer lists it', () => {
  // The answer counts the 20 as received already, which is why nothing seems to be owed.
  const listed = { paymentTransactions: [payment(90), payment(20)], remainingAmount: 0 };
  // The listed 20 is taken out, which makes 20 owed again, and is put back in front without its
  // key. There it is found as the payment to be made. Both payments have to be there, as the
  // arrays are compared by length too.
  expect(asAwaited(listed as PaymentResult['data'], 20, payment(20))).toMatchObject({
    paymentTransactions: [{ key: null }, { key: 'made' }],
    remainingAmount: 20,
  });
  // As long as the airline lists it so, only the word of its provider tells whether it was made.
  const paidAtBank = (state: 'open' | 'promised') =>
    outcomeOf(
      { purpose: 'extras', charged: 'on a page', before, listed: 20, sources: [{ begun: 0, state }] },
      { ...listed, bookingInformation: {}, charges: [{}] } as unknown as PaymentResult['data'],
    );
  // The booking is the same both times, so the state of the source alone makes the difference.
  expect([paidAtBank('open'), paidAtBank('promised')]).toEqual(['unknown', 'paid']);
});

const other = {} as PaymentTransaction;
/**
 * It has no serial number. That is enough to count as a voucher when the time of charging is
 * chosen, but adds nothing to the vouchers that the record keeps.
 */
const voucher = { paymentMethodCriteria: { voucher: {} } } as unknown as PaymentTransaction;

// A kind without rules of its own falls back to 'on a page'. Without any transaction nothing is
// charged, whatever the kind, as the card with an empty list shows.
test.each([
  ['international_debit_card', [other], 'at once'],
  ['qr_code', [other], 'on a page'],
  // A voucher is spent with the request, though the rest is paid later.
  ['qr_code', [other, voucher], 'at once'],
  ['pay_later', [other], 'never'],
  ['international_debit_card', [], 'never'],
  ['a kind of later', [other], 'on a page'],
])('%s charges for %j: %s', (kind, transactions, charged) => {
  // A fresh store is enough: for a new trip no earlier payment is looked up, so the sources are
  // those of this request alone.
  const state = createAppStore({ effects: [] }).getState();
  const { begun } = beginPayment(state, { purpose: 'trip', kind, transactions });
  expect(begun.charged).toBe(charged);
  // Until there is an answer, the money may have gone.
  expect(begun.sources.map((source) => source.state)).toEqual(charged === 'at once' ? ['unanswered'] : []);
});
