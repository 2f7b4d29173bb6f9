import { NavigationContext } from '@react-navigation/native';
import { sumBy } from 'es-toolkit';
import type { ReactElement } from 'react';
// @ts-expect-error Nobody else needs its types.
import { renderToStaticMarkup } from 'react-dom/server';
import { Provider } from 'react-redux';
import { expect, vi } from 'vitest';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { addDays, type Day } from '@/app/core/dates';
import type { PaymentMethodRecord } from '@/app/core/records/payments';
import type { AirportRecord } from '@/app/core/records/reference';
import { translate } from '@/app/core/translation';
import { BookingType } from '@/app/core/trips';
import { ReservationHeader } from '@/features/common/reservation/ReservationHeader';
import {
  checkVoucher,
  getReservationDetails,
  getReservationDetailsSuccess,
  setDepartureFly,
  setPassengers,
} from '@/state/booking/actions';
import { initDataPassengers } from '@/state/booking/passengerForms';
import type { FlightSearchCriteria, TravelOptionCalendar } from '@/state/booking/types';
import { check_in_reservation, set_checkin_confirmation_data } from '@/state/checkIn/actions';
import { checkSeatJourney } from '@/state/checkIn/reservation';
import { answerTo } from '@/state/effects';
import { getParams } from '@/state/main/actions';
import {
  fetchPayment,
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenSuccess,
  pay_ok,
} from '@/state/payment/actions';
import { bankFormOf } from '@/state/payment/answered';
import { isPaid } from '@/state/payment/bookingState';
import { earlierRisks } from '@/state/payment/earlier';
import type { PaymentKind } from '@/state/payment/kinds';
import { mayBePaid, paymentInPlay } from '@/state/payment/records';
import { expectPayment, refusePayment, settlePayment } from '@/state/payment/settle';
import { FeeQuoteStatus, type PaymentRecord, type PaymentResult } from '@/state/payment/types';
import { getAncillary, getAncillaryMMB, setAncillary } from '@/state/service/actions';
import { createFreeAncillaryForAllPass } from '@/state/service/choices';
import { chooseFlight, setCurrency } from '@/state/sharedActions';
import type { TestBackend } from '@/state/testBackend';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { openDraft, storeOf } from '@/state/trip/openTrips';
import { checkBooking } from '../flow/checkBooking';
import { type PaymentChoice, payAction, quoteAction } from '../flow/paymentRequest';
import { changeFlight, findBooking, openBooking, wish } from '../flow/testTrip';
import { useUnpaid } from '../flow/useUnpaid';
import { voucherRequest } from '../flow/voucherRequest';
import { openPaypalOrder, toPaypalOrder } from '../providers/paypalOrder';
import { BookingSuccessfulTitleModule } from '../success/BookingSuccessfulTitleModule';

// What travellers buy, and how they pay for it, by the functions that the pages use. After each step what they read has to
// agree with what the airline has received.

type Store = ReturnType<typeof storeOf>;

/** After this nobody has to wait any more for what an airline or a gateway may know. */
const A_WHILE = 31_000;
/** What a booking doesn't show by then was never done. */
const LONGEST_REQUEST_MS = 5 * 60_000;
export const pass = (ms = A_WHILE) => vi.setSystemTime(Date.now() + ms);

export const navigation = { isFocused: () => true, addListener: () => () => undefined } as never;

function Page({ useAll }: { useAll: () => void }) {
  useAll();
  return null;
}

const draw = (store: Store, page: ReactElement): string =>
  renderToStaticMarkup(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation}>{page}</NavigationContext.Provider>
    </Provider>,
  );

/** What a page gets from a hook. */
export function inPage<Found>(store: Store, useHook: () => Found): Found {
  const found: Found[] = [];
  draw(store, <Page useAll={() => void found.push(useHook())} />);
  return found[0] as Found;
}

const cents = (records: { currencyAmounts: { totalAmount: number }[] }[]) =>
  sumBy(records, ({ currencyAmounts: [amount] }) => Math.round((amount?.totalAmount ?? 0) * 100));

/** What the airline has in its books, however it tells it. */
export function books({ sandbox }: TestBackend) {
  return sandbox.reservations().map((one) => {
    const received = cents(one.paymentTransactions);
    const { cancellation, hold } = one.bookingInformation;
    return {
      locator: one.locator,
      received,
      due: cents(one.charges) - received,
      isCancelled: cancellation !== null,
      isHeld: hold !== null,
      extras: one.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key ?? '').sort(),
    };
  });
}

const isLookedAt = ({ sandbox }: TestBackend) =>
  sandbox.reservations().some(({ paymentTransactions }) => paymentTransactions.some(({ status }) => status));

const booked = (backend: TestBackend, locator: string | undefined) =>
  books(backend).find((one) => one.locator === locator);

/** A rounding of the airline is no debt. */
const isNothing = (due: number) => Math.abs(due) <= 2;

/** What somebody reads who looks the booking up. */
async function readStatus(backend: TestBackend, locator: string) {
  const { store, held } = await findBooking(backend, locator, 'InfoTripHistory');
  const text = draw(store, <ReservationHeader reservation={held} />);
  const status = ['paid', 'not_payment', 'canceled'].find((key) => text.includes(`>${translate(key)}<`));
  return {
    status,
    owes: Math.round(held.remainingAmount * 100),
    risks: earlierRisks(store.getState()).length,
  };
}

/** Cards that are looked at are booked or refused by then, too. */
const passReview = ({ sandbox }: TestBackend) => pass(A_WHILE + sandbox.setManners({}).reviewMs);

/** After a while all have to agree, whoever asks. */
export async function expectAgreement(backend: TestBackend): Promise<void> {
  passReview(backend);
  for (const { locator, due, isCancelled } of books(backend)) {
    if (isCancelled) continue;
    const { status, owes, risks } = await readStatus(backend, locator);
    const isDue = !isNothing(due);
    expect({ status, isDue: !isNothing(owes) }, `what ${locator} reads, which owes ${due}`).toEqual({
      status: isDue ? 'not_payment' : 'paid',
      isDue,
    });
    if (isDue) expect(Math.abs(owes - due), 'the sum that is owed').toBeLessThanOrEqual(2);
    else expect(risks, 'a question whether to pay once more').toBe(0);
  }
}

export type Purpose = 'trip' | 'extras' | 'less' | 'flight' | 'balance' | 'check-in';

interface Place {
  store: Store;
  typeCall: TypeCall;
}

const from = { airportID: 'DAD' } as AirportRecord;
const to = { airportID: 'SGN' } as AirportRecord;

/** From the search to the ways to pay. */
export async function chooseTrip({ store, sandbox }: TestBackend, days = 30): Promise<Place> {
  await answerTo(store.dispatch(getParams()));
  const currency = { code: 'USD', format: '$#,##0.00' };
  const today = new Date(Date.now() + 7 * 3_600_000).toISOString().slice(0, 10);
  const day = addDays(today as Day, days);
  await answerTo(store.dispatch(setCurrency({ currency })));
  const pax = { adult: 1 };
  const criteria = { from, to, currency, pax, cabinClass: 'Y', type: BookingType.OneWay, dateStart: day };
  await answerTo(store.dispatch(chooseFlight(criteria as FlightSearchCriteria)));
  store.dispatch(openDraft('Booking'));
  const trip = storeOf(store, 'Booking');
  const { data } = trip.getState().booking.travelOptionDeparture as TravelOptionCalendar;
  const offers = (data[day] ?? []).flatMap((flight) =>
    flight.fareOptions
      .filter(({ fareType }) => fareType.identifier === 'Plus')
      .map((fareOption) => ({ key: fareOption.bookingKey, flight, fareOption })),
  );
  const chosen = offers.at(-1);
  if (!chosen) throw new Error(`Nobody flies on ${day}: ${sandbox.url}`);
  await answerTo(trip.dispatch(setDepartureFly(chosen)));
  await answerTo(trip.dispatch(getAncillary({ key: chosen.key, keyTrip: 'departureFlight' })));
  await answerTo(trip.dispatch(fetchPayment({ bookingKeyDeparture: chosen.key })));
  const lan = { name: 'Lan', surName: 'Tran', birthday: '01/03/1990', gender: 'Female', title: 'Ms' };
  const contact = { email: 'lan@marenne.example', mobileNumber: '+84901234567', phoneNumber: '+84901234567' };
  trip.dispatch(setPassengers(initDataPassengers(pax).map((form) => ({ ...form, ...lan, ...contact }))));
  return { store: trip, typeCall: TYPE_CALL.BOOKING };
}

export async function beginCheckIn(backend: TestBackend, locator: string, flight = 0) {
  const typeCall = TYPE_CALL.CHECKIN_MORE_ANCILLARY;
  const store = storeOf(backend.store, 'CheckIn');
  const names = { lastName: 'Tran', firstName: 'Lan', departureAirport: '' };
  await answerTo(store.dispatch(check_in_reservation({ reservation: locator, ...names, typeCall })));
  backend.store.dispatch(openDraft('CheckIn'));
  const held = reservationAtCheckIn(store.getState());
  const journey = held?.journeys[flight];
  if (!held || !journey) throw new Error('Nothing to check in for');
  const passengers = checkSeatJourney(held.passengers, journey, held.passengerLegDetails);
  return { store, typeCall, held, journey, passengers };
}

async function wishAtCheckIn(backend: TestBackend): Promise<Place> {
  await answerTo(backend.store.dispatch(getParams()));
  const { locator } = backend.sandbox.book({ days: [1], fare: 'Light', seats: true });
  const { store, typeCall, held, journey, passengers } = await beginCheckIn(backend, locator);
  const { dispatch, getState } = store;
  dispatch(set_checkin_confirmation_data({ passengers, journey, seatsChoose: [] }));
  const question = { bookingKey: held.bookingKey ?? '', reservationKey: held.key, journeyIndex: 1 };
  await answerTo(dispatch(getAncillaryMMB({ ...question, keyTrip: 'departureFlight' })));
  const { ancillary, chooseAncillary } = getState().service;
  const bags = Object.values(ancillary.departureFlight?.categories ?? {})
    .flat()
    .filter(({ ancillaryItem }) => ancillaryItem.key === 'bag-20');
  const Baggage = createFreeAncillaryForAllPass(bags, journey, passengers);
  if (!Baggage.length) throw new Error('Nobody sells a bag');
  dispatch(setAncillary({ chooseAncillary: { ...chooseAncillary, Baggage } }));
  return { store, typeCall };
}

export async function begin(backend: TestBackend, purpose: Purpose): Promise<Place> {
  if (purpose === 'trip') return chooseTrip(backend);
  if (purpose === 'check-in') return wishAtCheckIn(backend);
  const wanted = {
    balance: { status: 'held' },
    less: { fare: 'Light', extras: ['bag-20'] },
    extras: { fare: 'Light' },
    flight: { fare: 'Light' },
  } as const;
  const [there] = books(backend);
  const { store, held } = there
    ? await findBooking(backend, there.locator, 'MyFlight')
    : await openBooking(backend, wanted[purpose]);
  if (purpose === 'less') store.dispatch(setAncillary({ chooseAncillary: {} }));
  if (purpose === 'extras') await wish(store, held, 'bag-20');
  if (purpose === 'flight') await changeFlight(store, held, 'Flex');
  return { store, typeCall: TYPE_CALL.MY_BOOKING };
}

const method = (identifier: string): PaymentMethodRecord => ({
  key: `payment-method-${identifier.toLowerCase()}`,
  identifier,
  description: identifier,
});
const card = (number: string) => ({
  kind: 'international_debit_card' as const,
  method: method('VI'),
  criteria: {
    creditCard: {
      number,
      cardHolder: 'Lan Tran',
      expiryMonth: 12,
      expiryYear: 39,
      verificationNumber: '987',
    },
  },
});
const outside = (kind: PaymentKind, identifier: string) => ({
  kind,
  method: method(identifier),
  criteria: { ThirdParty: { ClientIP: '127.0.0.1' } },
});

/** How somebody pays, and what happens there. */
export const ways = {
  'a good card': card('4111111111111111'),
  'a refused card': card('4000000000000002'),
  'a card whose answer gets lost': card('4000000000000119'),
  'PayPal, which pays': { ...outside('payment_third_party_transactional', 'PP'), answer: 'pay' },
  'PayPal, which refuses': { ...outside('payment_third_party_transactional', 'PP'), answer: 'refuse' },
  'PayPal, whose answer gets lost': {
    ...outside('payment_third_party_transactional', 'PP'),
    answer: 'silent',
  },
  'a gateway that pays': { ...outside('payment_external_3rd_party', 'MAYA'), answer: 'pay' },
  'a gateway that keeps its customer': { ...outside('payment_external_3rd_party', 'MAYA'), answer: 'stay' },
  'a gateway that refuses': { ...outside('payment_external_3rd_party', 'MAYA'), answer: 'refuse' },
  'a gateway that takes its time': { ...outside('payment_external_3rd_party', 'MAYA'), answer: 'late' },
  'a gateway that hears nothing': { ...outside('payment_external_3rd_party', 'MAYA'), answer: undefined },
  'a QR code that pays': { ...outside('qr_code', 'PL30'), answer: 'stay' },
  'a QR code that refuses': { ...outside('qr_code', 'PL30'), answer: 'refuse' },
  'a bank’s form that pays': { ...outside('payment_third_party', 'BCEL'), answer: 'pay' },
  'a bank’s form that refuses': { ...outside('payment_third_party', 'BCEL'), answer: 'refuse' },
  later: { kind: 'pay_later' as const, method: method('PL'), criteria: undefined },
};
export type Way = keyof typeof ways;

const press = (page: string, answer: string) =>
  fetch(page, { method: 'POST', body: new URLSearchParams({ answer }).toString(), redirect: 'manual' });

async function pageOf(store: Store, begun: PaymentResult, identifier: string, origin: string) {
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
  { method: { identifier }, answer }: { method: PaymentMethodRecord; answer?: string },
): Promise<End> {
  const { sandbox } = backend;
  const page = await pageOf(store, begun, identifier, sandbox.url);
  const arrive = sandbox.holdPayments();
  if (answer) await press(page, answer);
  // What the provider sends them back with.
  if (answer === 'pay' || answer === 'late') expectPayment(store);
  const isThere = answer === 'refuse' && (await refusePayment(store));
  if (answer === 'refuse' && !isThere && !paymentInPlay(store.getState())) return 'unpaid';
  const { locator: reservationLocator } = begun.data;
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
  await new Promise((resolve) => setTimeout(resolve, 5));
  pass();
  return first === 'unknown' ? look() : first;
}

/** Whether the airline tells already what has become of a card. `isWhole`: all that the booking costs was to be paid. */
function isTold(backend: TestBackend, isWhole: boolean): boolean {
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
  const asBefore = books(backend);
  expect(earlierRisks(store.getState()), 'a question whether to pay once more').not.toEqual([]);
  for (const wait of [0, LONGEST_REQUEST_MS]) {
    pass(wait);
    if (wait && !isLookedAt(backend)) break;
    expect((await settlePayment(begun, store)).stage, 'where it stands while nobody knows').toBe('open');
    expect(books(backend), 'the booking while nobody knows').toEqual(asBefore);
  }
  passReview(backend);
  const settled = await settlePayment(begun, store);
  if (settled.stage === 'paid') return 'paid';
  return mayBePaid(settled) ? 'unknown' : 'unpaid';
}

/** As the pages do it. */
export async function pay(backend: TestBackend, { store, typeCall }: Place, name: Way): Promise<End> {
  const { dispatch, getState } = store;
  const way = ways[name];
  const choice: PaymentChoice & { method: PaymentMethodRecord } = { typeCall, ...way };
  const isQuoted = () => getState().payment.statusGetProcessingFee === FeeQuoteStatus.Quoted;
  const quote = () =>
    way.kind === 'pay_later' ? undefined : answerTo(dispatch(quoteAction(getState(), choice)));
  await quote();
  if (!isNewBooking(typeCall)) {
    const found = await checkBooking(store, typeCall);
    if (found !== 'open') return found === 'paid' ? 'paid' : 'moved';
    if (!isQuoted()) await quote();
  }
  let { criteria } = way as { criteria?: PaymentChoice['criteria'] };
  if (way.kind === 'payment_third_party_transactional') {
    const approval = await openPaypalOrder(toPaypalOrder(getState(), typeCall));
    await press(approval, (way as { answer: string }).answer);
    const reference = new URL(approval).pathname.split('/').at(-1);
    criteria = { ThirdParty: { ...(criteria?.ThirdParty as object), reference } };
  }
  const answer = await answerTo(dispatch(payAction(getState(), { ...choice, criteria })));
  if (!answer || !pay_ok.match(answer)) {
    const left = paymentInPlay(getState());
    if (left?.stage !== 'lost') return 'unpaid';
    const isPaidAfter = async (ms: number) => {
      pass(ms);
      return (await settlePayment(left, store)).stage === 'paid';
    };
    const isFound = left.booking && ((await isPaidAfter(A_WHILE)) || (await isPaidAfter(LONGEST_REQUEST_MS)));
    return isFound ? 'paid' : 'unknown';
  }
  const result = answer.payload;
  if (isPaid(result)) return 'paid';
  if (way.kind === 'pay_later') {
    const text = draw(store, <BookingSuccessfulTitleModule payment={result} />);
    const isOpen =
      text.includes(translate('local_time')) || text.includes(`${result.data.locator} is still waiting`);
    expect(isOpen, `what is still to be paid, in ${text}`).toBe(true);
    return 'unknown';
  }
  if (way.kind === 'international_debit_card') {
    const end = await inPage(store, () => useUnpaid(typeCall, navigation))(result);
    const payment = paymentInPlay(getState());
    if (end !== 'paid' && payment && mayBePaid(payment)) return awaitWord(backend, store, payment);
    expect(isLookedAt(backend), 'a card that is looked at, and counts as refused').toBe(false);
    return end === 'paid' ? 'paid' : end === 'outdated' ? 'moved' : 'unpaid';
  }
  if (way.kind === 'payment_third_party_transactional') {
    pass();
    const payment = paymentInPlay(getState());
    return payment && (await settlePayment(payment, store)).stage !== 'paid' ? 'unknown' : 'paid';
  }
  return payOutside(backend, store, result, way as { method: PaymentMethodRecord; answer?: string });
}

async function applyVoucher({ getState, dispatch }: Store) {
  const voucher = getState().payment.methods.find(({ identifier }) => identifier === 'VO');
  if (!voucher) throw new Error('Nobody takes vouchers');
  const entry = { giftCode: 'SEA50', password: '', pinCode: '' };
  await answerTo(dispatch(checkVoucher(voucherRequest(getState(), voucher, entry))));
  expect(getState().booking.voucher_data).toMatchObject([{ currencyAmounts: [{ totalAmount: 50 }] }]);
}

/** Tries one way after the other until it is paid, wherever the app leads. */
export async function buy(
  backend: TestBackend,
  purpose: Purpose,
  tries: readonly Way[],
  hasVoucher = false,
): Promise<void> {
  let place = await begin(backend, purpose);
  if (hasVoucher) await applyVoucher(place.store);
  const ends: End[] = [];
  for (const name of tries) {
    const end = await pay(backend, place, name);
    ends.push(end);
    const [standing, ...others] = books(backend).filter(({ isCancelled }) => !isCancelled);
    expect(others, 'a second booking').toEqual([]);
    const isUndone = purpose !== 'trip' && purpose !== 'balance' && !hasWish(purpose, backend);
    const isDone = standing !== undefined && isNothing(standing.due) && !isUndone;
    // Nobody knows of a new booking whose answer got lost.
    const isUnheard = end === 'unknown' && /lost/.test(name);
    if (!isUnheard)
      expect(end === 'paid', `${name}: "${end}", and the booking is ${JSON.stringify(standing)}`).toBe(
        isDone,
      );
    for (const { isCancelled, received } of books(backend))
      if (isCancelled)
        expect(received, 'money of a cancelled booking').toBeLessThanOrEqual(hasVoucher ? 5000 : 0);
    await expectAgreement(backend);
    if (isDone) break;
    // Whoever has a booking that waits for its money pays there.
    if (standing && (purpose === 'trip' || !isUndone)) {
      const { store } = await findBooking(backend, standing.locator, 'InfoTripHistory');
      place = { store, typeCall: TYPE_CALL.HISTORY_FLIGHT };
    }
  }
  const [standing] = books(backend).filter(({ isCancelled }) => !isCancelled);
  const isPaidLast = /good|pays|lost|keeps|time/.test(tries.at(-1) ?? '');
  if (isPaidLast) expect(standing && isNothing(standing.due), `paid in the end: ${ends}`).toBe(true);
}

/** Whether what was wished for stands in the booking. */
function hasWish(purpose: Purpose, backend: TestBackend): boolean {
  const [one] = backend.sandbox.reservations();
  if (purpose === 'flight')
    return one?.journeys[0]?.passengerJourneyDetails[0]?.fareClass.description === 'Flex';
  const hasBag = one?.ancillaryPurchases.some(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20');
  return hasBag === (purpose !== 'less');
}
