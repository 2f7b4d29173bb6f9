import { compact, delay } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { showAlert } from '@/app/core/messages';
import { format } from '@/app/core/text';
import { dateFormat, translate } from '@/app/core/translation';
import type { useAppStore } from '@/state/hooks';
import {
  codeOf,
  isInPlay,
  isInTime,
  isUnheard,
  isWaiting,
  lostTry,
  mayBePaid,
  type PaymentPurpose,
  type PaymentRecord,
  subjectOfAttempt,
} from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settlePayment';
import { openReservation } from '@/state/trip/openReservation';
import { isTripStack, stateOf, storeOf } from '@/state/trip/openTrips';
import { readAgain } from '@/state/trip/readAgain';
import { hasMoreWishes, loadPaid } from './showSuccess';

type Store = ReturnType<typeof useAppStore>;

/** The payment page in front leads on by itself when an earlier payment for the same has come to its end. */
let inFront: { store: Store; goOn: (payment: PaymentRecord) => void } | undefined;

export function expectMoney(store: Store, goOn: (payment: PaymentRecord) => void): () => void {
  const page = { store, goOn };
  inFront = page;
  return () => {
    if (inFront === page) inFront = undefined;
  };
}

/** That page, wherever the payment was left. One for another trip has nothing to do with it. */
const pageFor = (payment: PaymentRecord) =>
  inFront && isInPlay(inFront.store.getState(), payment) ? inFront : undefined;

export const timeOf = (until: string | undefined) =>
  until ? dateFormat(new Date(until), '%a, %d %b %Y, %H:%M') : '';

/** What the money is for, also when it is paid as a part of what the booking owes. */
export const subjectOf = ({ purpose, wishes, cancellationToken }: PaymentRecord): PaymentPurpose => {
  if (wishes && purpose !== 'flight') return 'extras';
  return cancellationToken ? 'trip' : purpose;
};

/** What isn't paid by then ends with the booking that is held for it, is still owed, or was added just now. */
function codeTextFor(payment: PaymentRecord): string {
  if (payment.until) return 'payment_by_code';
  return subjectOf(payment) === 'extras' ? 'extras_by_code' : 'balance_by_code';
}

/** By when to pay with the code for a counter, if there is one. */
export function describeCode(payment: PaymentRecord): string | undefined {
  const code = payment.stage === 'open' && codeOf(payment);
  return code
    ? format(translate(codeTextFor(payment)), payment.booking?.locator ?? '', timeOf(code.until))
    : undefined;
}

/** In words, what has become of a payment whose page was left; nothing where the traveller has lost nothing. */
export function describePayment(payment: PaymentRecord): string | undefined {
  const { stage, booking } = payment;
  const subject = subjectOf(payment);
  const say = (key: string) => format(translate(key), booking?.locator ?? '');
  const isFree = subjectOfAttempt(payment) === 'change';
  if (stage === 'paid') {
    const arrived = say(isFree ? 'change_done' : 'payment_arrived');
    return payment.isAtCheckIn ? `${arrived} ${translate('check_in_again')}` : arrived;
  }
  if (booking && isUnheard(payment)) return say('change_waits');
  if (isFree) return stage === 'givenBack' ? say('change_undone') : undefined;
  const byCode = describeCode(payment);
  if (byCode) return byCode;
  if (subject === 'trip') {
    if (stage === 'givenBack') return say('nothing_booked');
    // Why it isn't cancelled has been told.
    if (stage === 'owed') return undefined;
    return mayBePaid(payment) ? describeHeld(booking?.locator ?? '') : describeUnpaid(payment);
  }
  if (stage === 'givenBack') return subject === 'balance' ? undefined : say('extras_given_back');
  return subject === 'balance' ? undefined : say('booking_owes');
}

const headings: Record<PaymentPurpose, string> = {
  trip: 'trip_waits',
  extras: 'extras_wait',
  flight: 'flight_waits',
  balance: 'trip_waits',
};

/** What waits to be paid, and until when. */
export function describeUnpaid(payment: PaymentRecord): string {
  const until = codeOf(payment)?.until ?? payment.until;
  const isUnsure = isUnheard(payment) || subjectOfAttempt(payment) === 'change';
  const heading = isUnsure ? 'change_waits' : headings[subjectOf(payment)];
  return compact([
    format(translate(heading), payment.booking?.locator ?? ''),
    until && isInTime({ until }) && format(translate('pay_until'), timeOf(until)),
  ]).join(' ');
}

/** A trip that is booked and waits for its money, and how to pay in another way. */
export const describeHeld = (locator: string) =>
  `${format(translate('payment_open'), locator)} ${translate(App.serverlessEnabled ? 'pay_from_booking' : 'pay_by_phone')}`;

/** That nothing was paid for one booking isn't all, when another try for its trip may have been paid. */
export function tellPayment({ getState }: Pick<Store, 'getState'>, payment: PaymentRecord): void {
  const text = describePayment(payment);
  const isUnsure =
    payment.stage === 'givenBack' && subjectOf(payment) === 'trip' && lostTry(getState(), payment);
  if (text) showAlert(isUnsure ? `${text} ${translate('try_without_answer')}` : text);
}

/** Pauses between two looks at a booking: short at first, then for as long as it is usually held. */
const waits = [...Array(12).fill(5000), ...Array(40).fill(30_000)] as number[];

/** One attempt after the other: who pays once more is left alone until they leave that page, too. */
const attemptOf = ({ id, attempts }: PaymentRecord) => `${id} ${attempts.at(-1)?.begun}`;

const isTriedAgain = (present: PaymentRecord, { attempts }: PaymentRecord) =>
  present.attempts.length > attempts.length;

const followed = new Set<string>();

/**
 * No page may show anything else than what the traveller is told. Says whether they wish for more on one of them than
 * the booking has by now.
 */
async function readWhereOpen(store: Store, payment: PaymentRecord): Promise<boolean> {
  const locator = payment.booking?.locator;
  const state = store.getState();
  const showing = Object.keys(state.openTrips)
    .filter(isTripStack)
    .filter((stack) => openReservation(stateOf(state, stack))?.locator === locator)
    .map((stack) => storeOf(store, stack));
  await Promise.all(showing.map(readAgain));
  return showing.some(({ getState }) => {
    const isCheckIn = !getState().myBooking.reservation;
    return hasMoreWishes(
      getState(),
      payment,
      isCheckIn ? TYPE_CALL.CHECKIN_MORE_ANCILLARY : TYPE_CALL.MY_BOOKING,
    );
  });
}

/** Goes on where its success is awaited, or tells it wherever the traveller is by then. */
async function endPayment(store: Store, ended: PaymentRecord): Promise<void> {
  const awaiting = pageFor(ended);
  if (awaiting && ended.stage === 'paid') await loadPaid(ended, awaiting.store);
  const page = pageFor(ended);
  if (page) {
    page.goOn(ended);
    return;
  }
  const locator = ended.booking?.locator ?? '';
  const hasMoreWishes = await readWhereOpen(store, ended);
  if (hasMoreWishes && ended.stage === 'paid')
    showAlert(format(translate('earlier_payment_arrived'), locator));
  else tellPayment(store, ended);
}

/** Looks until the payment has come to its end. */
async function followPayment(store: Store, left: PaymentRecord, reason?: 'left'): Promise<void> {
  const attempt = attemptOf(left);
  followed.add(attempt);
  for (const wait of waits) {
    await delay(wait);
    const payment = store.getState().payments.find((one) => attemptOf(one) === attempt);
    // A page that shows the booking has found it out.
    if (!payment) break;
    const settled = await settlePayment(payment, store, reason);
    if (isTriedAgain(settled, payment)) break;
    if (isWaiting(settled)) continue;
    await endPayment(store, settled);
    break;
  }
  followed.delete(attempt);
}

/**
 * Settles a payment while nobody pays, and tells how it ended: it may cancel a booking, or take extras out of one. With
 * `left` its page has just been left, in whatever way; without, nobody knows what its request has done, or it is found
 * again later.
 */
export async function settleInBackground(
  store: Store,
  payment: PaymentRecord,
  reason?: 'left',
): Promise<void> {
  if (followed.has(attemptOf(payment))) return;
  const settled = await settlePayment(payment, store, reason);
  if (isTriedAgain(settled, payment)) return;
  // Whoever comes back to the payment page finds it out there.
  const isToldThere = reason === 'left' && pageFor(settled) !== undefined;
  if (isWaiting(settled)) {
    if (reason && !isToldThere) tellPayment(store, settled);
    await followPayment(store, settled, reason);
  } else if (!isToldThere && (reason || settled.stage !== payment.stage)) await endPayment(store, settled);
}
