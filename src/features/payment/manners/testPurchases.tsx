/*
 * Plays a purchase from start to end against a sandbox airline and compares what pages say with
 * the airline's books. A purpose is turned into a place, which is a store with its type of call,
 * and each way to pay is then tried on that place. The store carries the payment from step to
 * step, so quoting, confirming and settling have to follow one another on the same one. Time is
 * moved by hand between the steps, and after each try the bookings are looked up afresh and
 * checked. A try ends as paid, unpaid, unknown or moved, which decides where the next one starts.
 */
import { sumBy } from 'es-toolkit';
import { expect, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { flows, isNewBooking } from '@/core/constants/flows';
import { addDays, type Day } from '@/core/dates';
import type { AirportRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { setDepartureFly, setPassengers } from '@/state/booking/actions';
import { initDataPassengers } from '@/state/booking/passengerForms';
import type { FlightSearchCriteria, TravelOptionCalendar } from '@/state/booking/types';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import {
  fetchPayment,
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenSuccess,
  getReservationDetails,
  getReservationDetailsSuccess,
  pay_ok,
  payment_aurel_ok,
  paymentAurel,
} from '@/state/payment/actions';
import { bankFormOf } from '@/state/payment/answered';
import { isPaid, isPriced } from '@/state/payment/bookingState';
import { type CardForm, createCriteriaInternational } from '@/state/payment/cardCriteria';
import { earlierRisks } from '@/state/payment/earlier';
import { getDataInitPayment } from '@/state/payment/gateways/gatewaySetUp';
import type { PaymentKind } from '@/state/payment/kinds';
import { mayBePaid, paymentInPlay } from '@/state/payment/records';
import { expectPayment, refusePayment } from '@/state/payment/saidByProviders';
import { settlePayment } from '@/state/payment/settle';
import { FeeQuoteStatus, type PaymentRecord, type PaymentResult } from '@/state/payment/types';
import { getAncillary, setAncillary } from '@/state/service/actions';
import { chooseFlight, setCurrency } from '@/state/sharedActions';
import { actAs, type TestBackend } from '@/state/testBackend';
import { openReservation } from '@/state/trip/openReservation';
import { openDraft, storeOf } from '@/state/trip/openTrips';
import { checkBooking } from '../flow/checkBooking';
import {
  type PaymentChoice,
  payAction,
  quoteAction,
  selectAmountDue,
  selectCurrency,
} from '../flow/paymentRequest';
import { needsFeeQuote } from '../flow/paymentRules';
import { changeFlight, findBooking, openBooking, wish } from '../flow/testTrip';
import { useUnpaid } from '../flow/useUnpaid';
import { openPaypalOrder, toPaypalOrder } from '../providers/paypalOrder';
import { wishAtCheckIn } from './testExtrasAtCheckIn';
import { inPage, navigation, readHeader, readLastPage, readNotice, type Store } from './testPages';
import { applyVoucher, type Voucher } from './testVouchers';

// What travellers buy, and how they pay for it, by the functions that the pages use. After each step what they read has to
// agree with what the airline has received.

/** After this nobody has to wait any more for what an airline or a gateway may know. */
const A_WHILE = 31_000;
/** What a booking doesn't show by then was never done. */
const LONGEST_REQUEST_MS = 5 * 60_000;
/**
 * Moves the date on but fires no timers. Code that compares timestamps sees the time as gone by,
 * while work that is still pending needs a real wait, as in `payOutside`.
 */
export const pass = (ms = A_WHILE) => vi.setSystemTime(Date.now() + ms);

/**
 * Each amount is rounded to whole cents before it is added, so no fractions pile up: 19.99 * 100
 * gives 1998.9999999999998, which becomes 1999. Only the first currency of a record counts, and a
 * record without an amount counts as 0.
 */
const cents = (records: { currencyAmounts: { totalAmount: number }[] }[]) =>
  sumBy(records, ({ currencyAmounts: [amount] }) => Math.round((amount?.totalAmount ?? 0) * 100));

/** What the airline has in its books, however it tells it. */
export function books({ sandbox }: TestBackend) {
  // Sums are in cents. Charges of 120.00 with 100.00 received give 12000 - 10000 = 2000 due, and
  // `due` turns negative when more came in than was charged. The extras are sorted, so two
  // snapshots can be compared whatever order the airline lists them in.
  return sandbox.reservations().map((one) => {
    const received = cents(one.paymentTransactions);
    const { cancellation, hold } = one.bookingInformation;
    return {
      locator: one.locator,
      received,
      due: cents(one.charges) - received,
      isCancelled: cancellation !== null,
      isHeld: hold !== null,
      until: hold?.expiryTime,
      extras: one.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key ?? '').sort(),
    };
  });
}

type Booked = ReturnType<typeof books>[number];

/**
 * True as soon as one transaction of any booking carries a status; it doesn't ask which booking
 * that is.
 */
const isLookedAt = ({ sandbox }: TestBackend) =>
  sandbox.reservations().some(({ paymentTransactions }) => paymentTransactions.some(({ status }) => status));

const booked = (backend: TestBackend, locator: string | undefined) =>
  books(backend).find((one) => one.locator === locator);

/** A rounding of the airline is no debt. */
const isNothing = (due: number) => Math.abs(due) <= 2;

/** Whether a page names the sum that is owed, and until when, as far as the airline says that. */
function expectOwed(
  { sandbox }: TestBackend,
  { main }: ReturnType<Store['getState']>,
  { due, until }: Pick<Booked, 'due' | 'until'>,
  read: { owed?: string; names: (time: string) => boolean },
  where: string,
): void {
  // The page may be up to two cents off: 12345 due accepts the texts for 123.45, 123.44, 123.46,
  // 123.43 and 123.47. When the debt is within that rounding, the page has to name no sum at all,
  // which reads as undefined.
  const sums = [0, -1, 1, -2, 2].map((cent) => main.formatMoney?.func((due + cent) / 100));
  expect(isNothing(due) ? [undefined] : sums, `what is still to pay, ${where}`).toContain(read.owed);
  // An empty change is passed just to read the manners in force. The deadline is compared only
  // when the books hold one and the airline tells of holds in the usual way. It then has to be on
  // the page while money is due, and must be gone once nothing is.
  const { untimedHolds, held } = sandbox.setManners({});
  if (until && !untimedHolds && held === 'usual')
    expect(read.names(until), `until when, ${where}`).toBe(!isNothing(due));
}

/** What somebody reads who looks the booking up. */
async function readStatus(backend: TestBackend, { locator, ...one }: Booked) {
  // The booking is looked up anew for each reading, so the header, the sum and the earlier risks
  // come from one fresh store and not from the one that paid.
  const { store, held } = await findBooking(backend, locator, 'InfoTripHistory');
  const header = readHeader(store, held);
  expectOwed(backend, store.getState(), one, header, 'in “My booking”');
  return {
    status: header.status,
    owes: Math.round(held.remainingAmount * 100),
    risks: earlierRisks(store.getState()).length,
  };
}

/** The page to which a payment has led, and home after it. */
function expectLastPage(backend: TestBackend, { store, typeCall }: Place): void {
  const state = store.getState();
  const { payment } = state.payment;
  const one = payment && booked(backend, payment.data.locator);
  // During check-in it goes on with the boarding pass.
  if (!one || !flows[typeCall].successPage) return;
  const page = readLastPage(store, payment);
  // Some leave the price out of the answer: then nothing is said of it.
  if (isPriced(payment.data) || page.owed) expectOwed(backend, state, one, page, 'on the last page');
  // The notice is found by its locator. It has to be there exactly when more than a rounding is
  // due, so a leftover notice fails as much as a missing one.
  const notice = readNotice(store, one.locator);
  expect(notice !== undefined, 'a notice on home').toBe(!isNothing(one.due));
}

/** Cards that are looked at are booked or refused by then, too. */
const passReview = ({ sandbox }: TestBackend) => pass(A_WHILE + sandbox.setManners({}).reviewMs);

/** After a while all have to agree, whoever asks. */
export async function expectAgreement(backend: TestBackend): Promise<void> {
  // The clock moves before the books are read, because a card under review may be decided in that
  // time and change what is due.
  passReview(backend);
  for (const one of books(backend)) {
    const { locator, due, isCancelled } = one;
    if (isCancelled) continue;
    const { status, owes, risks } = await readStatus(backend, one);
    const isDue = !isNothing(due);
    // Status and debt are compared together, so a failure shows both. With 2000 due, 'not_payment'
    // and a debt are expected; with 1 due, 'paid' and none.
    expect({ status, isDue: !isNothing(owes) }, `what ${locator} reads, which owes ${due}`).toEqual({
      status: isDue ? 'not_payment' : 'paid',
      isDue,
    });
    if (isDue) expect(Math.abs(owes - due), 'the sum that is owed').toBeLessThanOrEqual(2);
    else expect(risks, 'a question whether to pay once more').toBe(0);
  }
}

/**
 * Apart from 'trip', these start from an existing booking. 'less' takes a bag away, 'flight'
 * changes the flight to Flex, 'balance' pays for a held booking, and 'extras' and 'check-in' add a
 * bag.
 */
export type Purpose = 'trip' | 'extras' | 'less' | 'flight' | 'balance' | 'check-in';

interface Place {
  store: Store;
  typeCall: TypeCall;
}

/**
 * Only the identifier is filled in and the cast covers the rest, so a search that begins to read
 * another field finds undefined here.
 */
const from = { airportID: 'DAD' } as AirportRecord;
const to = { airportID: 'SGN' } as AirportRecord;

/** From the search to the ways to pay. */
export async function chooseTrip({ store, sandbox }: TestBackend, days = 30): Promise<Place> {
  await answerTo(store.dispatch(getParams()));
  const currency = { code: 'USD', format: '$#,##0.00' };
  // Seven hours are added before the UTC date is cut out, which gives the day at UTC+7: 20:00 UTC
  // on 1 May becomes 03:00 on 2 May. The offers are looked up by this day, so the wrong date would
  // miss them.
  const today = new Date(Date.now() + 7 * 3_600_000).toISOString().slice(0, 10);
  const day = addDays(today as Day, days);
  await answerTo(store.dispatch(setCurrency({ currency })));
  const pax = { adult: 1 };
  const criteria = { from, to, currency, pax, cabinClass: 'Y', type: BookingType.OneWay, dateStart: day };
  await answerTo(store.dispatch(chooseFlight(criteria as FlightSearchCriteria)));
  store.dispatch(openDraft('Booking'));
  // The search runs on the backend's store. The trip's store is taken after the draft is opened,
  // and from here on the choice, the extras and the ways to pay belong to it.
  const trip = storeOf(store, 'Booking');
  const { data } = trip.getState().booking.travelOptionDeparture as TravelOptionCalendar;
  const offers = (data[day] ?? []).flatMap((flight) =>
    flight.fareOptions
      .filter(({ fareType }) => fareType.identifier === 'Plus')
      .map((fareOption) => ({ key: fareOption.bookingKey, flight, fareOption })),
  );
  // Takes the last Plus fare of the day. An empty list gives undefined, which ends in the error
  // below and not in a booking without a flight.
  const chosen = offers.at(-1);
  if (!chosen) throw new Error(`Nobody flies on ${day}: ${sandbox.url}`);
  await answerTo(trip.dispatch(setDepartureFly(chosen)));
  await answerTo(trip.dispatch(getAncillary({ key: chosen.key, keyTrip: 'departureFlight' })));
  await answerTo(trip.dispatch(fetchPayment({ bookingKeyDeparture: chosen.key })));
  const lan = { name: 'Lan', surName: 'Tran', birthday: '01/03/1990', gender: 'Female', title: 'Ms' };
  const contact = { email: 'lan@marenne.example', mobileNumber: '+84901234567', phoneNumber: '+84901234567' };
  // What is typed in comes after the blank form in the spread, so it wins over the form's own
  // values. Each passenger gets the same person, which is enough for the single adult here.
  trip.dispatch(setPassengers(initDataPassengers(pax).map((form) => ({ ...form, ...lan, ...contact }))));
  return { store: trip, typeCall: TYPE_CALL.BOOKING };
}

export async function begin(backend: TestBackend, purpose: Purpose, days?: number): Promise<Place> {
  if (purpose === 'trip') return chooseTrip(backend, days);
  if (purpose === 'check-in') {
    await answerTo(backend.store.dispatch(getParams()));
    // The default is worked out only when the books are empty, so a booking that a test has made
    // before is used and no second one arises.
    const [there = backend.sandbox.book({ days: [1], fare: 'Light', seats: true })] = books(backend);
    return wishAtCheckIn(backend, there.locator);
  }
  const wanted = {
    balance: { status: 'held' },
    less: { fare: 'Light', extras: ['bag-20'] },
    extras: { fare: 'Light' },
    flight: { fare: 'Light' },
  } as const;
  // The first booking in the books is taken if there is one, whatever its fare or extras; `wanted`
  // matters only when one has to be made. A test that prepares its own booking must therefore make
  // it fit the purpose. `days` has no effect here, as only a new trip uses it.
  const [there] = books(backend);
  const { store, held } = there
    ? await findBooking(backend, there.locator, 'MyFlight')
    : await openBooking(backend, wanted[purpose]);
  // An empty choice means that the bag the booking came with is no longer wanted.
  if (purpose === 'less') store.dispatch(setAncillary({ chooseAncillary: {} }));
  if (purpose === 'extras') await wish(store, held, 'bag-20');
  if (purpose === 'flight') await changeFlight(store, held, 'Flex');
  return { store, typeCall: TYPE_CALL.MY_BOOKING };
}

interface WayToPay {
  kind: PaymentKind;
  /** How the airline calls it, and where that differs, the one whose fee is asked for. */
  method?: string;
  /**
   * Falls back to `method` where it is left out.
   */
  feeMethod?: string;
  card?: string;
  /** What happens on the page of its provider. */
  answer?: string;
}

const card = (number: string): WayToPay => ({
  kind: 'international_debit_card',
  method: 'VI',
  card: number,
});
const paypal = (answer: string): WayToPay => ({
  kind: 'payment_third_party_transactional',
  method: 'PP',
  answer,
});
/**
 * Without an answer nothing is pressed on the gateway's page, which stands for a customer who
 * opens it and does nothing.
 */
const gateway = (answer?: string): WayToPay => ({
  kind: 'payment_external_3rd_party',
  method: 'MAYA',
  answer,
});
const atBank = (kind: PaymentKind, answer?: string): WayToPay => ({
  kind,
  method: App.keyPayOnHold,
  feeMethod: App.keyVNPAY,
  answer,
});
const byForm = (answer: string): WayToPay => ({ kind: 'payment_third_party', method: 'BCEL', answer });

/** How somebody pays, and what happens there. */
export const ways = {
  'a good card': card('4111111111111111'),
  'a refused card': card('4000000000000002'),
  'a card whose answer gets lost': card('4000000000000119'),
  'PayPal, which pays': paypal('pay'),
  'PayPal, which refuses': paypal('refuse'),
  'PayPal, whose answer gets lost': paypal('silent'),
  'a gateway that pays': gateway('pay'),
  'a gateway that keeps its customer': gateway('stay'),
  'a gateway that refuses': gateway('refuse'),
  'a gateway that takes its time': gateway('late'),
  'a gateway that hears nothing': gateway(),
  'a QR code that pays': atBank('qr_code', 'stay'),
  'a QR code that refuses': atBank('qr_code', 'refuse'),
  'a bank’s page that pays': atBank('domestic_debit_card', 'stay'),
  'a bank’s form that pays': byForm('pay'),
  'a bank’s form that refuses': byForm('refuse'),
  'the club’s wallet, which pays': { ...atBank('aurel'), feeMethod: App.keyAurel },
  later: { kind: 'pay_later' },
} satisfies Record<string, WayToPay>;
/**
 * The names are more than labels: `buy` looks in them for words such as "lost" or "pays" to know
 * what to expect. Renaming a way can change what is checked.
 */
export type Way = keyof typeof ways;

/**
 * A redirect is not followed, so the way back into the app stays with the caller, who plays it
 * through the store.
 */
const press = (page: string, answer: string) =>
  fetch(page, { method: 'POST', body: new URLSearchParams({ answer }).toString(), redirect: 'manual' });

async function pageOf(store: Store, begun: PaymentResult, identifier: string, origin: string) {
  // The ways to a page are tried in order: an address in the answer, then a bank's form, whose
  // page is built from its reference number, and last a token that has to be asked for. Only the
  // last one sends another request.
  if (begun.data.redirect_url) return begun.data.redirect_url;
  const form = bankFormOf(begun);
  if (form) return `${origin}/pay/${form.postParameters.reference_number}`;
  const request = getExternal3rdPartyPaymentToken({ ...begun, paymentMethodIdentifier: identifier });
  const answer = await answerTo(store.dispatch(request));
  if (!answer || !getExternal3rdPartyPaymentTokenSuccess.match(answer)) throw new Error('No page has opened');
  return answer.payload.webPaymentUrl ?? '';
}

/**
 * Where somebody stands after a try: they read that it is paid, that it isn't, or that nobody knows yet. `moved` sends them to
 * their booking.
 */
type End = 'paid' | 'unpaid' | 'unknown' | 'moved';

async function payOutside(
  backend: TestBackend,
  store: Store,
  begun: PaymentResult,
  { method = '', answer }: WayToPay,
): Promise<End> {
  const { sandbox } = backend;
  const page = await pageOf(store, begun, method, sandbox.url);
  // Payments are held before anything is pressed and let go only after the first look. The test so
  // covers both moments: the customer coming back early, and the word arriving later.
  const arrive = sandbox.holdPayments();
  if (answer) await press(page, answer);
  // What the provider sends them back with.
  if (answer === 'pay' || answer === 'late') expectPayment(store);
  // A refusal can still turn out to be paid, and then counts as paid without a look. If it isn't,
  // and no payment is left in play, there is nothing more to find out.
  const isThere = answer === 'refuse' && (await refusePayment(store));
  if (answer === 'refuse' && !isThere && !paymentInPlay(store.getState())) return 'unpaid';
  const { locator: reservationLocator } = begun.data;
  // Asks for the booking first and settles the payment only if that doesn't show it as paid. A
  // settled stage of 'open' means unknown; any other stage but 'paid', or no payment in play,
  // means unpaid.
  const look = async (): Promise<End> => {
    const found = await answerTo(store.dispatch(getReservationDetails({ reservationLocator })));
    const isDone = found && getReservationDetailsSuccess.match(found) && isPaid(found.payload.payment);
    if (isDone) return 'paid';
    const payment = paymentInPlay(store.getState());
    const settled = payment && (await settlePayment(payment, store, 'left'));
    return settled?.stage === 'paid' ? 'paid' : settled?.stage === 'open' ? 'unknown' : 'unpaid';
  };
  const first = isThere ? 'paid' : await look();
  if (first === 'paid')
    expect(booked(backend, reservationLocator), 'paid at once').toMatchObject({ isCancelled: false });
  arrive();
  // A real wait of 5 ms lets what was just released run, since moving the date alone would not.
  // After that only an unknown end is looked at again; paid and unpaid stand.
  await new Promise((resolve) => setTimeout(resolve, 5));
  pass();
  return first === 'unknown' ? look() : first;
}

/** Whether the airline tells already what has become of a card. `isWhole`: all that the booking costs was to be paid. */
function isTold(backend: TestBackend, isWhole: boolean): boolean {
  // A late answer or a card under review tells nothing yet. While money is due, only an airline
  // that keeps refused payments has told. When nothing is due, either the payment is listed, or
  // the whole price was to be paid and the charges or the hold give it away.
  const { lateMs, received, chargeKeys, held, keepsRefused } = backend.sandbox.setManners({});
  if (lateMs || isLookedAt(backend)) return false;
  const [booking] = books(backend).filter(({ isCancelled }) => !isCancelled);
  if (!isNothing(booking?.due ?? 0)) return Boolean(keepsRefused);
  const isListed = received === 'usual' || received === 'pending';
  return isListed || (isWhole && chargeKeys !== 'never' && held !== 'lasting');
}

/**
 * A card was answered with the booking, and without its money. As long as nobody knows, nothing is undone, and nobody pays
 * again unasked.
 */
async function awaitWord(backend: TestBackend, store: Store, begun: PaymentRecord): Promise<End> {
  expect(
    isTold(backend, begun.purpose === 'trip' || Boolean(begun.wasHeld)),
    'somebody who waits for what the airline has told',
  ).toBe(false);
  // This snapshot is compared after each wait, to show that settling neither cancels nor changes
  // the booking while the outcome is open.
  const asBefore = books(backend);
  expect(earlierRisks(store.getState()), 'a question whether to pay once more').not.toEqual([]);
  for (const wait of [0, LONGEST_REQUEST_MS]) {
    pass(wait);
    // The first round runs at once, the second after five minutes. By then a payment that doesn't
    // show was never made, so only a card under review may still be open and is checked again.
    if (wait && !isLookedAt(backend)) break;
    expect((await settlePayment(begun, store)).stage, 'where it stands while nobody knows').toBe('open');
    expect(books(backend), 'the booking while nobody knows').toEqual(asBefore);
  }
  passReview(backend);
  const settled = await settlePayment(begun, store);
  if (settled.stage === 'paid') return 'paid';
  return mayBePaid(settled) ? 'unknown' : 'unpaid';
}

const form: Omit<CardForm, 'cardNumber'> = {
  nameCard: 'Lan Tran',
  dayExpiry: '12/39',
  cvv: '987',
  address: '1 Bach Dang',
  city: 'Da Nang',
  nationality: { code: 'VNM', name: 'Vietnam' },
  province: { code: 'DN', name: 'Da Nang' },
  postalCode: '550000',
  email: 'lan@marenne.example',
  phoneNumber: '+84901234567',
  mobileNumber: '+84901234567',
};

/** What the page of a way to pay makes of it. */
function choiceOn({ store, typeCall }: Place, { kind, method, feeMethod = method, card }: WayToPay) {
  // Returns what is confirmed as `choice` and what the fee is asked for as `question`. The two can
  // name different methods. Without a question, as for paying later, `quote` asks for no fee.
  const { payment, main } = store.getState();
  const way = { typeCall, kind };
  // Whoever pays later chooses no way to pay yet.
  if (!method || !feeMethod) return { choice: way };
  if (card) {
    const chosen = payment.methods.find(({ identifier }) => identifier === method);
    // With nothing left to pay, for instance when a voucher covers it all, the card's details are
    // left out of the choice.
    const isDue = selectAmountDue(store.getState(), typeCall) > 0;
    const numbers = { phoneNumber: true, mobileNumber: true };
    const entered = { ...form, cardNumber: card, ipAddress: main.ipAddress };
    const criteria = isDue ? createCriteriaInternational(entered, numbers) : undefined;
    return { choice: { ...way, method: chosen, criteria }, question: chosen && { ...way, method: chosen } };
  }
  const setUp = getDataInitPayment(payment.methods, { method, feeMethod, ipAddress: main.ipAddress });
  const { paymentMethodCriteria: criteria } = setUp;
  const page = { ...way, dataMore: kind === 'aurel' ? undefined : setUp.dataMore, criteria };
  return {
    choice: { ...page, method: setUp.paymentMethod },
    question: { ...page, method: setUp.paymentMethodFetchProcessingFee },
  };
}

/** As the step before them does it. */
async function askForMethods({ getState, dispatch }: Store): Promise<void> {
  const { payment, myBooking } = getState();
  const held = openReservation(getState());
  // A new trip has fetched its methods already and stops here. For an existing booking, a newly
  // selected flight goes first and is sent as the only key; otherwise the booking's own keys are
  // sent, with the return one.
  if (payment.methods.length || !held) return;
  const { bookingKey = '', bookingKeyReturn } = held;
  const { key } = myBooking.flightSelected ?? {};
  const keys = key
    ? { bookingKeyDeparture: key }
    : { bookingKeyDeparture: bookingKey, bookingKeyArrival: bookingKeyReturn };
  await answerTo(dispatch(fetchPayment(keys)));
}

async function quote(place: Place, way: WayToPay): Promise<void> {
  const { dispatch, getState } = place.store;
  await askForMethods(place.store);
  // Worked out only after the methods have arrived, because the choice is looked up among them in
  // the store.
  const { question } = choiceOn(place, way);
  if (question) await answerTo(dispatch(quoteAction(getState(), question)));
}

/** Up to the answer, where its page opens a provider's. */
export async function confirm(place: Place, name: Way) {
  // Stops at the raw answer: unlike `pay`, it neither checks the booking first nor follows the
  // payment up.
  const { dispatch, getState } = place.store;
  await quote(place, ways[name]);
  return answerTo(dispatch(payAction(getState(), choiceOn(place, ways[name]).choice)));
}

/** Whose money was taken reads so as soon as the booking shows it. */
async function lookLater(store: Store): Promise<End> {
  pass();
  const payment = paymentInPlay(store.getState());
  // No payment in play counts as paid. One that is there but not settled as paid is unknown, not
  // unpaid, because the money may have been taken.
  return payment && (await settlePayment(payment, store)).stage !== 'paid' ? 'unknown' : 'paid';
}

/** Who pays from the club's wallet. */
const member = 'lan@marenne.example';

/** With the password that the club sends. */
async function payFromWallet(
  { sandbox }: TestBackend,
  { store, typeCall }: Place,
  { data }: PaymentResult,
): Promise<End> {
  const OTP = sandbox.codeFor(member, 'walletPayment') ?? '';
  const { getState, dispatch } = store;
  const currency = selectCurrency(getState(), typeCall);
  const password = { OTP, TransactionID: data.transactionID ?? '', currency, SendMail: true };
  const answer = await answerTo(dispatch(paymentAurel(password)));
  if (!answer || !payment_aurel_ok.match(answer)) throw new Error('The club takes no password');
  return isPaid(answer.payload.payment) ? 'paid' : lookLater(store);
}

/** As the pages do it, up to where they lead. */
async function payOnPage(backend: TestBackend, place: Place, way: WayToPay): Promise<End> {
  const { store, typeCall } = place;
  const { dispatch, getState } = store;
  // A function and not a value, because the quote can change between the steps and has to be read
  // anew each time.
  const isQuoted = () => getState().payment.statusGetProcessingFee === FeeQuoteStatus.Quoted;
  await quote(place, way);
  if (!isNewBooking(typeCall)) {
    // An existing booking may have changed since it was opened. If it is paid by now, nothing more
    // is sent; any other result but 'open' leads the customer away. The check can also cost the
    // quote, which is then fetched again before the price is confirmed.
    const found = await checkBooking(store, typeCall);
    if (found !== 'open') return found === 'paid' ? 'paid' : 'moved';
    if (!isQuoted()) await quote(place, way);
  }
  const isKnown = !needsFeeQuote(getState(), typeCall, way.kind) || isQuoted();
  expect(isKnown, 'a price that the page lets them confirm').toBe(true);
  const choice: PaymentChoice = choiceOn(place, way).choice;
  if (way.kind === 'payment_third_party_transactional' && selectAmountDue(getState(), typeCall) > 0) {
    // The order has to be approved before the payment is sent, because the payment carries its
    // reference. That is the last part of the approval address, so a path ending in /A1 gives A1.
    // It is added beside what the criteria already hold.
    const approval = await openPaypalOrder(toPaypalOrder(getState(), typeCall));
    await press(approval, way.answer ?? '');
    const reference = new URL(approval).pathname.split('/').at(-1);
    choice.criteria = { ThirdParty: { ...(choice.criteria?.ThirdParty as object), reference } };
  }
  const answer = await answerTo(dispatch(payAction(getState(), choice)));
  if (!answer || !pay_ok.match(answer)) {
    // Without a good answer, only a payment at stage 'lost' may still have gone through; otherwise
    // the try is unpaid.
    const left = paymentInPlay(getState());
    if (left?.stage !== 'lost') return 'unpaid';
    const isPaidAfter = async (ms: number) => {
      pass(ms);
      return (await settlePayment(left, store)).stage === 'paid';
    };
    // A lost payment can be found only if it knows its booking. It is settled after 31 seconds
    // and, if that finds nothing, after five minutes more, so 331 seconds in all.
    const isFound = left.booking && ((await isPaidAfter(A_WHILE)) || (await isPaidAfter(LONGEST_REQUEST_MS)));
    return isFound ? 'paid' : 'unknown';
  }
  const result = answer.payload;
  if (isPaid(result)) return 'paid';
  if (way.kind === 'pay_later') return 'unknown';
  if (way.kind === 'international_debit_card') {
    // The hook needs a page around it, so it is drawn once to get its function, which is then
    // called with the result. A payment that may still go through waits for word; only without one
    // does the card count as refused.
    const end = await inPage(store, () => useUnpaid(typeCall, navigation))(result);
    const payment = paymentInPlay(getState());
    if (end !== 'paid' && payment && mayBePaid(payment)) return awaitWord(backend, store, payment);
    expect(isLookedAt(backend), 'a card that is looked at, and counts as refused').toBe(false);
    return end === 'paid' ? 'paid' : end === 'outdated' ? 'moved' : 'unpaid';
  }
  if (way.kind === 'payment_third_party_transactional') return lookLater(store);
  if (way.kind === 'aurel') return payFromWallet(backend, place, result);
  return payOutside(backend, store, result, way);
}

/** As the pages do it. Whoever is done reads what was booked, and what is still to pay. */
export async function pay(backend: TestBackend, place: Place, name: Way): Promise<End> {
  const way: WayToPay = ways[name];
  const isMember = way.kind === 'aurel';
  // The wallet belongs to an account, so the customer acts as the member while paying. This ends
  // before the last page is read.
  if (isMember) actAs((await backend.sandbox.account({ email: member, isMember })).email);
  const end = await payOnPage(backend, place, way);
  if (isMember) actAs(undefined);
  if (end === 'paid' || way.kind === 'pay_later') expectLastPage(backend, place);
  return end;
}

/** Tries one way after the other until it is paid, wherever the app leads. */
export async function buy(
  backend: TestBackend,
  purpose: Purpose,
  tries: readonly Way[],
  { voucher, days }: { voucher?: Voucher; days?: number } = {},
): Promise<void> {
  let place = await begin(backend, purpose, days);
  if (voucher) await applyVoucher(place.store, voucher);
  const ends: End[] = [];
  for (const name of tries) {
    const end = await pay(backend, place, name);
    ends.push(end);
    // Cancelled bookings don't count, and there may be at most one other: a second would mean that
    // a further try booked the trip again.
    const [standing, ...others] = books(backend).filter(({ isCancelled }) => !isCancelled);
    expect(others, 'a second booking').toEqual([]);
    // Owing nothing isn't enough here. A paid booking without its bag also has 0 due, so for
    // extras, a bag taken away or a new flight the wish itself has to stand in the booking.
    const isUndone = purpose !== 'trip' && purpose !== 'balance' && !hasWish(purpose, backend);
    const isDone = standing !== undefined && isNothing(standing.due) && !isUndone;
    // Nobody knows of a new booking whose answer got lost.
    const isUnheard = end === 'unknown' && /lost/.test(name);
    if (!isUnheard)
      expect(end === 'paid', `${name}: "${end}", and the booking is ${JSON.stringify(standing)}`).toBe(
        isDone,
      );
    // A cancelled booking may keep no money, except for up to 5000 cents, or 50.00, when a voucher
    // was used.
    for (const { isCancelled, received } of books(backend))
      if (isCancelled)
        expect(received, 'money of a cancelled booking').toBeLessThanOrEqual(voucher ? 5000 : 0);
    await expectAgreement(backend);
    if (isDone) break;
    // Whoever has a booking that waits for its money pays there.
    if (standing && (purpose === 'trip' || !isUndone)) {
      // The next try starts from the booking and not from the old trip, which would book a second
      // one. If the wish isn't in the booking yet, the place stays as it is and the wish with it.
      const { store } = await findBooking(backend, standing.locator, 'InfoTripHistory');
      place = { store, typeCall: TYPE_CALL.HISTORY_FLIGHT };
    }
  }
  const [standing] = books(backend).filter(({ isCancelled }) => !isCancelled);
  // Only the last way counts. If its name promises money in the end, the booking has to stand and
  // be paid; after a refusal nothing is asked of it here.
  const isPaidLast = /good|pays|lost|keeps|time/.test(tries.at(-1) ?? '');
  if (isPaidLast) expect(standing && isNothing(standing.due), `paid in the end: ${ends}`).toBe(true);
}

/** Whether what was wished for stands in the booking. */
function hasWish(purpose: Purpose, backend: TestBackend): boolean {
  const [one] = backend.sandbox.reservations();
  if (purpose === 'flight')
    return one?.journeys[0]?.passengerJourneyDetails[0]?.fareClass.description === 'Flex';
  const hasBag = one?.ancillaryPurchases.some(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20');
  // 'less' is fulfilled when the bag is gone, the others when it is there. Without any booking
  // `hasBag` is undefined, which equals neither, so the wish counts as unfulfilled.
  return hasBag === (purpose !== 'less');
}
