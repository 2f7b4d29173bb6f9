/*
 * Puts a booking into the sandbox, changes or extends it through the store, and compares the price
 * lines with the payment request and with what the reservation then holds. A trip is opened first,
 * then a flight or an extra is chosen, then the fee is quoted, and after that the lines are read
 * and the payment is sent. The tests share one backend, and the helpers that look into it read the
 * first reservation that it lists. Amounts that went through arithmetic are mostly compared to six
 * decimals, because sums of fractions are rarely exact.
 */
import { sumBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import type { PaymentMethodRecord } from '@/core/records/payments';
import type { InsuranceQuote } from '@/core/records/services';
import { check_in_reservation, set_checkin_confirmation_data } from '@/state/checkIn/actions';
import { checkSeatJourney } from '@/state/checkIn/reservation';
import type { CheckInReservation } from '@/state/checkIn/types';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import { setEditFlight } from '@/state/myBooking/actions';
import { toDataEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { ReservationView } from '@/state/myBooking/types';
import { pro_fee_ok } from '@/state/payment/actions';
import type { PaymentKind } from '@/state/payment/kinds';
import { FeeQuoteStatus, type PaymentState } from '@/state/payment/types';
import type { TripStack } from '@/state/rootState';
import {
  chooseInsurance,
  getAncillaryMMB,
  getInsuranceEditFlight,
  setAncillary,
} from '@/state/service/actions';
import { createFreeAncillaryForAllPass } from '@/state/service/choices';
import type { AncillaryChoice } from '@/state/service/types';
import { configureServerless } from '@/state/system/configureServerless';
import { connectTestBackend } from '@/state/testBackend';
import { openDraft, storeOf } from '@/state/trip/openTrips';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import type { BookingWish } from '../../../../../sandbox/reservations/bookForTest';
import { type PaymentChoice, payAction, quoteAction } from '../paymentRequest';
import { changeFlight, findBooking, openBooking, wish } from '../testTrip';
import { priceOfPayment } from './priceLines';

const backend = await connectTestBackend();

type Store = ReturnType<typeof storeOf>;
const typeCall: TypeCall = TYPE_CALL.MY_BOOKING;

const open = (wish: BookingWish) => openBooking(backend, wish);
const find = (locator: string, stack: TripStack) => findBooking(backend, locator, stack);

interface NewFlight {
  fare: string;
  isInsured?: boolean;
}

/**
 * The flight is chosen before the insurance is asked about, since the question is built from the
 * journey and the chosen fare. The quote has to be in the state before it can be chosen, which is
 * why its answer is awaited and the state is read again afterwards.
 */
async function change(store: Store, held: ReservationView, { fare, isInsured }: NewFlight) {
  const { journey, chosen } = await changeFlight(store, held, fare);
  if (!isInsured) return;
  const { getState, dispatch } = store;
  await answerTo(dispatch(getInsuranceEditFlight(toDataEditFlight(journey, held, chosen))));
  dispatch(chooseInsurance({ data: getState().service.insurance as InsuranceQuote }));
}

/**
 * Several tests take just the first row as their way to pay and expect the money to arrive at
 * once, so the card has to stay on top. The bank's row makes payAndCompare expect that nothing has
 * arrived yet.
 */
const ways: [PaymentKind, PaymentMethodRecord, Record<string, unknown>][] = [
  [
    'international_debit_card',
    { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' },
    {
      creditCard: { number: '4111111111111111', expiryMonth: 12, expiryYear: 39, verificationNumber: '987' },
    },
  ],
  [
    'qr_code',
    { key: 'payment-method-pl30', identifier: 'PL30', description: 'Bank' },
    { ThirdParty: { ClientIP: '127.0.0.1' } },
  ],
];

type Amounts = { currencyAmounts: { totalAmount: number }[] }[] | null | undefined;

/**
 * Counts the first currency amount of an entry and ignores further ones. A missing list gives 0,
 * and so does an entry without amounts, so a booking that has no payments yet needs no special
 * case.
 */
const sum = (amounts: Amounts) =>
  sumBy(amounts ?? [], ({ currencyAmounts }) => currencyAmounts[0]?.totalAmount ?? 0);

/** What the reservation system has been paid, and what it still awaits. */
function money() {
  // What is owed is derived, not read: charges of 150 with payments of 100 give 50. Without a
  // reservation both numbers are 0, and a booking that was paid too much would give a negative
  // debt.
  const [booking] = backend.sandbox.reservations();
  const paid = sum(booking?.paymentTransactions);
  return { paid, owed: sum(booking?.charges) - paid };
}

/**
 * Without a third entry the booking is paid as it stands; with one, the flight is changed before
 * paying. The four cases are crossed with the two ways to pay, which makes eight tests.
 */
const cases: [string, BookingWish, NewFlight | undefined][] = [
  ['a balance', { status: 'held', extras: ['bag-20'] }, undefined],
  ['a dearer flight', { fare: 'Light' }, { fare: 'Plus' }],
  [
    'a cheaper flight with an insurance',
    { fare: 'Plus', passengers: ['adult', 'child'] },
    { fare: 'Light', isInsured: true },
  ],
  ['a fare that includes what was bought', { fare: 'Light', extras: ['priority'] }, { fare: 'Business' }],
];

/** The page, the request and what comes of it. */
async function payAndCompare(store: Store, choice: PaymentChoice & { method: PaymentMethodRecord }) {
  const { getState, dispatch } = store;
  // Has to be read before the payment is sent, because the expectation at the end is built on this
  // older sum.
  const { paid: paidBefore } = money();
  // The fee is part of the total, so its quote must have been answered before the lines are read.
  await answerTo(dispatch(quoteAction(getState(), choice)));
  const { lines, total = 0 } = priceOfPayment(getState(), choice.typeCall);
  // The new flight's price and what was paid are the two sides of a subtraction whose result has a
  // line of its own. With 150 for the new flight and 100 paid, the line to pay says 50; adding the
  // other two as well would count the flight more than once.
  const charged = lines.filter(({ title }) => title !== 'fee_flight_new' && title !== 'paid');
  expect(total).toBeGreaterThan(0);
  expect(sumBy(charged, ({ amount = 0 }) => amount)).toBeCloseTo(total, 6);
  // Comparing the filtered list with an empty one, instead of its length with 0, makes a failure
  // print the negative lines themselves.
  expect(charged.filter(({ amount = 0 }) => amount < 0)).toEqual([]);

  const payment = payAction(getState(), choice);
  // Compared exactly, unlike the sums around it: the request has to carry the very number that the
  // page shows, not one that was added up again.
  expect(sum((payment.payload as { paymentTransactions: Amounts }).paymentTransactions)).toBe(total);
  await answerTo(dispatch(payment));
  const { paid, owed } = money();
  // A bank gets its money afterwards.
  const [nowPaid, nowOwed] = choice.kind === 'qr_code' ? [paidBefore, total] : [paidBefore + total, 0];
  expect(paid).toBeCloseTo(nowPaid, 6);
  expect(owed).toBeCloseTo(nowOwed, 6);
  // The lookup keeps the lines as they were before the payment. A title that isn't among them
  // gives 0, so a caller can't tell a missing line from one of 0.
  return (title: string) => lines.find((line) => line.title === title)?.amount ?? 0;
}

// The case and the kind of payment come first in the row because the two %s in the title take the
// first two values. The whole way follows, for its method and criteria.
test.each(cases.flatMap(([what, ...rest]) => ways.map((way) => [what, way[0], way, ...rest] as const)))(
  '%s, by %s: the same on the page, in the request and in the reservation',
  async (_, kind, [, method, criteria], wish, flight) => {
    const { store, held } = await open(wish);
    if (flight) await change(store, held, flight);
    const amountOf = await payAndCompare(store, { typeCall, kind, method, criteria });
    // A cheaper flight pays nothing back: 80 for the new one after 120 paid gives 0, not -40.
    // Where no flight was changed, neither the difference nor its line is checked.
    const difference = Math.max(0, amountOf('fee_flight_new') - amountOf('paid'));
    if (flight) expect(amountOf('require_payment')).toBeCloseTo(difference, 6);
  },
);

// One row goes up in price and one goes down, so both sides of the subtraction are covered. With
// 120 paid and 80 for the new flight, 40 is lost; the other way round it is 0.
test.each([
  ['Light', 'Plus'],
  ['Business', 'Light'],
])('from %s to %s: what is lost is said, also where a fee is to be paid', async (before, after) => {
  const { store, held } = await open({ fare: before });
  await change(store, held, { fare: after });
  const [[kind, method, criteria]] = ways as [(typeof ways)[number]];
  await answerTo(store.dispatch(quoteAction(store.getState(), { typeCall, kind, method, criteria })));
  const { lines, total = 0, lost } = priceOfPayment(store.getState(), typeCall);
  const amountOf = (title: string) => lines.find((line) => line.title === title)?.amount ?? 0;
  expect(total).toBeGreaterThan(0);
  expect(lost).toBeCloseTo(Math.max(0, amountOf('paid') - amountOf('fee_flight_new')), 6);
  // Keeps the comparison above from passing on nothing: if both titles were missing, each amount
  // would be 0 and a loss of 0 would agree with them.
  expect(lost > 0).toBe(before === 'Business');
});

test.each([
  ['Light', 'Plus', ['routing_fee']],
  ['Light', 'Plus', ['travelInsuranceFee']],
  ['Light', 'Plus', ['routing_fee', 'travelInsuranceFee']],
  ['Plus', 'Light', ['routing_fee']],
] as const)(
  'from %s to %s, where the total that is quoted lacks %j: it is charged all the same',
  async (before, after, lacking) => {
    const { store, held } = await open({ fare: before, passengers: ['adult', 'child'] });
    await change(store, held, { fare: after, isInsured: true });
    const { getState, dispatch } = store;
    const [[kind, method, criteria]] = ways as [(typeof ways)[number]];
    const choice = { typeCall, kind, method, criteria };
    await answerTo(dispatch(quoteAction(getState(), choice)));
    // The result for the complete quote is the yardstick; the quotes further down that leave
    // something out must lead to exactly the same lines, total and loss.
    const whole = priceOfPayment(getState(), typeCall);
    expect(whole.total).toBeGreaterThan(0);
    // This snapshot is spread into each of the later answers, so one altered total doesn't build
    // on the one before.
    const { payment } = getState();
    const left = sumBy([...lacking], (fees) => sum(payment[fees]));
    // If the fees left out added up to 0, the shortened total would equal the full one and the
    // test would prove nothing. The fee for paying is checked below for the same reason.
    expect(left).toBeGreaterThan(0);
    const { totalQuotation: quoted = 0, totalPrice } = payment;
    const paymentFee = sumBy(payment.processing_fee, ({ totalAmount }) => totalAmount);
    expect(paymentFee).toBeGreaterThan(0);
    // Some only repeat the sum that they were asked about, or name the fee for paying beside theirs.
    for (const totalQuotation of [quoted - left, totalPrice, quoted - paymentFee]) {
      dispatch(pro_fee_ok({ ...payment, data: payment.processing_fee, totalQuotation }));
      expect(priceOfPayment(getState(), typeCall)).toEqual(whole);
    }
  },
);

test('what the airline has made dearer since the trip was put together stands in the line of the trip', () => {
  const state = backend.store.getState();
  // The trip adds up to 100 and the fee for paying is 2, yet 152 is quoted. The fee keeps its own
  // line, so the trip's line takes the rest: 152 - 2 = 150, with the 50 that came on top. The
  // state is a copy that is never dispatched, so the shared store stays as it was.
  const quoted = {
    totalPrice: 100,
    totalQuotation: 152,
    processing_fee: [{ totalAmount: 2 }],
    statusGetProcessingFee: FeeQuoteStatus.Quoted,
  } as Partial<PaymentState>;
  const { lines, total } = priceOfPayment(
    { ...state, payment: { ...state.payment, ...quoted } },
    TYPE_CALL.BOOKING,
  );
  expect([...lines.map(({ amount }) => amount), total]).toEqual([150, 2, 152]);
});

test('a balance with a bag at check-in: the same there, and who doesn’t check in keeps what they have', async () => {
  await answerTo(backend.store.dispatch(getParams()));
  const { locator } = backend.sandbox.book({
    status: 'held',
    days: [1],
    passengers: ['adult', 'adult'],
    extras: ['priority'],
  });
  // Read once before the payment and once after it. The pairs name the passenger as well as the
  // item, so an extra that moved to somebody else would show.
  const bought = () =>
    backend.sandbox
      .reservations()[0]
      ?.ancillaryPurchases.map(({ passenger, ancillaryItem }) => [passenger.key, ancillaryItem?.key]);
  const before = bought() ?? [];

  const store = storeOf(backend.store, 'CheckIn');
  const { getState, dispatch } = store;
  const flow = TYPE_CALL.CHECKIN_MORE_ANCILLARY;
  const names = { lastName: 'Tran', firstName: 'Lan', departureAirport: '' };
  await answerTo(dispatch(check_in_reservation({ reservation: locator, ...names, typeCall: flow })));
  backend.store.dispatch(openDraft('CheckIn'));
  const held = getState().checkIn.reservation as CheckInReservation;
  const [journey] = held.journeys;
  if (!journey) throw new Error('There is no flight');
  // Two adults are booked, but only the first one in the list checks in. The other stands for
  // whoever must keep what they have.
  const passengers = checkSeatJourney(held.passengers, journey, held.passengerLegDetails).slice(0, 1);
  dispatch(set_checkin_confirmation_data({ passengers, journey, seatsChoose: [] }));

  const question = { bookingKey: held.bookingKey ?? '', reservationKey: held.key, journeyIndex: 1 };
  await answerTo(dispatch(getAncillaryMMB({ ...question, keyTrip: 'departureFlight' })));
  const { ancillary, chooseAncillary } = getState().service;
  const bags = ancillary.departureFlight?.categories.Baggage?.filter(
    ({ ancillaryItem }) => ancillaryItem.key === 'bag-20',
  );
  const chosen = createFreeAncillaryForAllPass(bags ?? [], journey, passengers);
  // The bag is added to the baggage chosen already, and the other categories are spread in beside
  // it. Setting the new bag alone would drop the earlier choices from the state.
  const Baggage = [...(chooseAncillary.Baggage ?? []), ...chosen];
  dispatch(setAncillary({ chooseAncillary: { ...chooseAncillary, Baggage } }));

  const [[kind, method, criteria]] = ways as [(typeof ways)[number]];
  await payAndCompare(store, { typeCall: flow, kind, method, criteria });
  const [[first] = []] = before;
  // Compares the order too: the earlier purchases come first and unchanged, then the new bag for
  // the passenger who stands first among them.
  expect(bought()).toEqual([...before, [first, 'bag-20']]);
});

/**
 * The state is read anew for the payment, because the quote that was just answered belongs to it.
 * Reading it once for both would send a request built without that fee.
 */
async function pay({ getState, dispatch }: Store) {
  const [[kind, method, criteria]] = ways as [(typeof ways)[number]];
  const choice = { typeCall, kind, method, criteria };
  await answerTo(dispatch(quoteAction(getState(), choice)));
  await answerTo(dispatch(payAction(getState(), choice)));
}

test('what is said to be paid is all that was paid, also for seats, extras and by card', async () => {
  const { store, held } = await open({ seats: true });
  await wish(store, held, 'bag-20');
  await pay(store);
  // The booking is opened again in another stack, so what counts as paid comes from the
  // reservation and not from what the first store remembers of its purchase.
  const next = await find(held.locator, 'InfoTripHistory');
  await wish(next.store, next.held, 'priority');
  const { lines } = priceOfPayment(next.store.getState(), typeCall);
  // Taken by position, not by title: the price, what was paid, what is due. A line put in between
  // would shift the meaning of these names.
  const [price = 0, paid = 0, due = 0] = lines.map(({ amount }) => amount);
  expect(paid).toBeCloseTo(money().paid, 6);
  expect(due).toBeGreaterThan(0);
  expect(price - paid).toBeCloseTo(due, 6);
});

test('what was paid for help at the airport pays for no bag', async () => {
  const { store, held } = await open({});
  await wish(store, held, 'bag-20');
  const price = store.getState().payment.totalPrice;

  const [booking] = structuredClone(backend.sandbox.reservations());
  const [fare] = booking?.charges ?? [];
  const [payment] = booking?.paymentTransactions ?? [];
  if (!booking || !fare || !payment) throw new Error('There is no booking');
  // The added charge and the added payment have the same amount, so the booking's balance doesn't
  // move. The price of the bag would fall only if that payment were counted towards it. The pushes
  // go into a clone, not into what the sandbox returned.
  booking.charges.push({ ...fare, key: 'help', chargeType: { code: 'SR' } });
  booking.paymentTransactions.push({ ...payment, key: 'cash', currencyAmounts: fare.currencyAmounts });
  // Stands in for the reservation just once, which is the reading by the refresh that follows.
  backend.sandbox.answer({ path: '/mobile/reservations', method: 'GET', body: { data: booking }, times: 1 });
  await refreshOpenReservation(store);
  expect(store.getState().payment.totalPrice).toBe(price);
});

test.each([
  { enabled: true, nothing: 'usual' },
  { enabled: true, nothing: 'absent' },
  { enabled: false, nothing: 'absent' },
] as const)(
  'whoever exchanges a bag pays the difference, also where a booking doesn’t repeat what it has cost: %o',
  async ({ enabled, nothing }) => {
    configureServerless({ enabled, baseUrl: backend.sandbox.url });
    backend.sandbox.setManners({ nothing });
    const extras = ['priority', 'bag-20', 'bag-40'];
    const { store, held } = await open({ fare: 'Light', passengers: ['adult', 'adult'], extras });
    await wish(store, held, 'bag-30');
    const { chooseAncillary } = store.getState().service;
    // Both the traveller and the item have to match, so a bag of the same kind that belongs to the
    // other adult stays chosen.
    const isGivenUp = ({ passenger, ancillaryItem }: AncillaryChoice) =>
      passenger.index === 1 && ancillaryItem.key === 'bag-20';
    const Baggage = chooseAncillary.Baggage?.filter((bag) => !isGivenUp(bag)) ?? [];
    store.dispatch(setAncillary({ chooseAncillary: { ...chooseAncillary, Baggage } }));
    // What remains to be paid is the price of the new bag less that of the one given up. The fee
    // for paying isn't in this sum yet; it comes with the quote in payAndCompare.
    expect(store.getState().payment.totalPrice).toBe(6);
    const [[kind, method, criteria]] = ways as [(typeof ways)[number]];
    await payAndCompare(store, { typeCall, kind, method, criteria });
  },
);

test('the price of another flight has the lane that comes along, also where nobody repeats what it has cost', async () => {
  const prices: (number | undefined)[] = [];
  // What was chosen before may have the price.
  for (const nothing of ['absent', 'usual'] as const) {
    backend.sandbox.setManners({ nothing });
    const { store, held } = await open({ fare: 'Light', extras: ['priority'] });
    await change(store, held, { fare: 'Light' });
    prices.push(priceOfPayment(store.getState(), typeCall).lines[0]?.amount);
  }
  expect(prices[1]).toBe(prices[0]);
});

/**
 * Leaves out keys that begin with "free" and sorts the rest, so the order of purchase doesn't
 * matter: priority bought before bag-20 still gives bag-20, priority.
 */
const booked = () =>
  backend.sandbox
    .reservations()[0]
    ?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key)
    .filter((key) => !key?.startsWith('free'))
    .sort();

test.each([
  ['for the booked flight', undefined],
  ['for another flight', { fare: 'Light' }],
])(
  'an extra that is wished for %s outlives each reading of the booking, and so does one bought elsewhere',
  async (_, flight) => {
    const { store, held } = await open({ fare: 'Light' });
    if (flight) await change(store, held, flight);
    await wish(store, held, 'bag-20');
    const price = store.getState().payment.totalPrice;
    await refreshOpenReservation(store);
    expect(store.getState().payment.totalPrice).toBe(price);

    // A second stack with a store of its own plays the other device. It buys and pays there, and
    // the first store learns of it only by its next refresh.
    const elsewhere = await find(held.locator, 'InfoTripHistory');
    await wish(elsewhere.store, elsewhere.held, 'priority');
    await pay(elsewhere.store);
    await refreshOpenReservation(store);
    // The extra bought elsewhere is neither charged here nor set off against the bag that is still
    // wished for, so the price stays the same.
    expect(store.getState().payment.totalPrice).toBe(price);
    await pay(store);
    expect(booked()).toEqual(['bag-20', 'priority']);
    expect(money().owed).toBeCloseTo(0, 6);

    // What is paid is held by now, and nobody is asked for it again.
    store.dispatch(setEditFlight(undefined));
    await refreshOpenReservation(store);
    expect(store.getState().payment.totalPrice).toBe(0);
  },
);
