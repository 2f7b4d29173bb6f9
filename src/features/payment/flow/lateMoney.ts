import { delay } from 'es-toolkit';
import { TYPE_CALL } from '@/app/core/constants/enums';
import { showAlert } from '@/app/core/messages';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { useAppStore } from '@/state/hooks';
import { isStillWaiting, lostTry } from '@/state/payment/earlier';
import { isInPlay, isWaiting } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settlePayment';
import type { PaymentRecord } from '@/state/payment/types';
import { openReservation } from '@/state/trip/openReservation';
import { isTripStack, stateOf, storeOf } from '@/state/trip/openTrips';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import { describePayment, subjectOf } from './describePayment';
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

/** That nothing was paid for one booking isn't all, when another try for its trip may have been paid. */
export function tellPayment({ getState }: Pick<Store, 'getState'>, payment: PaymentRecord): void {
  const text = describePayment(payment);
  const isUnsure =
    payment.stage === 'givenBack' && subjectOf(payment) === 'trip' && lostTry(getState(), payment);
  // Where the money is still awaited, the page behind may go on by itself.
  const holds = isWaiting(payment) ? isStillWaiting(getState, payment) : undefined;
  if (text) showAlert(isUnsure ? `${text} ${translate('try_without_answer')}` : text, { holds });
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
  await Promise.all(showing.map(refreshOpenReservation));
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
