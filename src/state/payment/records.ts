import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import { selectOwner } from '../auth/selectors';
import { get_reservation_success } from '../myBooking/actions';
import type { RootState } from '../rootState';
import { openReservation } from '../trip/openReservation';
import {
  getReservationDetailsSuccess,
  getThirdPartyPaymentStatusSuccess,
  pay_ok,
  payment_aurel_ok,
  verificaiton_transaction_id_ok,
} from './actions';
import { isInTime, outcomeOf } from './bookingState';
import type { PaymentCode, PaymentRecord, PaymentResult } from './types';

/** Whether nobody knows if a payment for a new trip has made a booking. */
export const isLost = ({ stage, booking }: PaymentRecord) => stage === 'lost' && !booking;

export const paymentMoved = createAction<PaymentRecord>('PAYMENT_MOVED');
/** The request of a payment was refused: all is as it was before. */
export const paymentRefused = createAction<{ id: string; before?: PaymentRecord }>('PAYMENT_REFUSED');
/** An account is gone, and nobody can log in any more to see what was begun there. */
export const ownerDeleted = createAction<string>('PAYMENTS_OWNER_DELETED');
export const paymentsRestored = createAction<PaymentRecord[]>('PAYMENTS_RESTORED');

/** Matches the actions that bring the booking of a payment as the airline has it now. */
export const isReadAgain = isAnyOf(
  getReservationDetailsSuccess,
  getThirdPartyPaymentStatusSuccess,
  payment_aurel_ok,
  verificaiton_transaction_id_ok,
);

export const isOver = ({ stage }: PaymentRecord) => stage === 'paid' || stage === 'ended';

const isSamePayment = (payment: PaymentRecord) => (other: PaymentRecord) =>
  other.id === payment.id ||
  (payment.booking
    ? other.booking?.locator === payment.booking.locator
    : isLost(payment) && isLost(other) && other.tripId === payment.tripId && other.owner === payment.owner);

/** The payments, with one of them in place of what was known of it before. */
function withPayment(payments: PaymentRecord[], payment: PaymentRecord): PaymentRecord[] {
  const isSame = isSamePayment(payment);
  const others = payments.filter((other) => !isSame(other));
  if (isOver(payment)) return others;
  // What has another id comes from a try without an answer, or from another tab that has paid for the same booking.
  const earlier = payments.filter((other) => isSame(other) && other.id !== payment.id);
  return [
    ...others,
    { ...payment, sources: [...earlier.flatMap(({ sources }) => sources), ...payment.sources] },
  ];
}

/** A booking that is read for another reason shows what has been paid, too. */
export const withoutPaid = (payments: PaymentRecord[], data: PaymentResult['data']) =>
  payments.filter((one) => one.booking?.locator !== data.locator || outcomeOf(one, data) !== 'paid');

export const paymentRecordsReducer = createReducer<PaymentRecord[]>([], (builder) => {
  builder
    .addCase(paymentMoved, (payments, { payload }) => withPayment(payments, payload))
    // Whoever has decided to pay once more has done so now.
    .addCase(pay_ok, (payments) => payments.map((payment) => ({ ...payment, isPaidAnyway: false })))
    .addCase(paymentRefused, (payments, { payload: { id, before } }) => [
      ...payments.filter((payment) => payment.id !== id),
      ...(before ? [before] : []),
    ])
    .addCase(paymentsRestored, (payments, { payload }) => [...payload, ...payments].reduce(withPayment, []))
    // A payment whose money may still come stays with whoever is there, as a guest's does.
    .addCase(ownerDeleted, (payments, { payload: owner }) =>
      payments
        .filter((payment) => payment.owner !== owner || mayBePaid(payment))
        .map((payment) => (payment.owner === owner ? { ...payment, owner: '' } : payment)),
    )
    .addCase(get_reservation_success, (payments, { payload }) => withoutPaid(payments, payload))
    .addMatcher(isReadAgain, (payments, { payload }) => withoutPaid(payments, payload.payment.data));
});

/** Whether a payment is for the booking that is open, or was begun for the new trip as it is chosen now. */
export function isInPlay(state: RootState, { id, booking }: PaymentRecord): boolean {
  const reservation = openReservation(state);
  return reservation ? booking?.locator === reservation.locator : id === state.payment.paymentId;
}

/** The payment that the open pages have begun, and act on. */
export const paymentInPlay = (state: RootState): PaymentRecord | undefined =>
  state.paymentRecords.find((payment) => isInPlay(state, payment));

/** Whether the payment in play was paid by the word of its provider. */
export const isExpected = (state: RootState) => paymentInPlay(state)?.sources.at(-1)?.state === 'promised';

/** Whether nobody knows if a request was carried out: the booking looks as before, or can't be read. */
export const isInDoubt = ({ stage, purpose }: PaymentRecord) => stage === 'lost' && purpose !== 'balance';

/** Whether a payment may still come to its end by itself, wherever its traveller pays: it is worth another look. */
export const isWaiting = ({ stage }: PaymentRecord) => stage === 'open' || stage === 'lost';

const earliest = (...times: (string | undefined)[]) =>
  times.reduce((first, time) => (first && (!time || Date.parse(first) < Date.parse(time)) ? first : time));

/** The code with which it can be paid elsewhere, and until when the airline still has what it is for. */
export function codeOf({ sources, until, departure }: PaymentRecord): PaymentCode | undefined {
  const code = sources.findLast((source) => source.code)?.code;
  const payable = code && { ...code, until: earliest(code.until, until, departure) };
  return payable && isInTime(payable) ? payable : undefined;
}

/** Whether somebody may have paid: paying once more may then be paying twice. */
export const mayBePaid = ({ stage, sources }: PaymentRecord) =>
  stage === 'lost' || sources.some(({ state }) => state !== 'closed');

/** Whether a payment belongs to whoever is there now. Somebody else's waits until they are back. */
export function isOfPresent(state: RootState) {
  const present = selectOwner(state);
  return ({ owner }: PaymentRecord) => !owner || owner === present;
}

/** Payments of the traveller who is there that have come to no end. */
export const waitingPayments = (state: RootState): PaymentRecord[] =>
  state.paymentRecords.filter(isOfPresent(state)).filter(({ stage }) => stage !== 'sent');

/** The waiting payments whose notice the traveller hasn't put away. */
export const shownPayments = (state: RootState): PaymentRecord[] =>
  waitingPayments(state).filter(({ hiddenFrom }) => !hiddenFrom?.includes(selectOwner(state)));

const HOUR_MS = 60 * 60 * 1000;
const MONTH_MS = 30 * 24 * HOUR_MS;

/**
 * A payment after a restart. Its traveller may have loaded the page anew while paying, unless it began an hour ago: no provider's
 * page lasts longer. Where an earlier version has kept no state of a source, somebody may have paid there.
 */
export const restoredPayment = (payment: PaymentRecord, now = Date.now()): PaymentRecord => ({
  ...payment,
  leftAt: Math.abs(now - payment.begun) < HOUR_MS ? now : payment.leftAt,
  sources: payment.sources.map((source) => ({ ...source, state: source.state ?? 'open' })),
});

/** The payments that the device keeps. A request that is under way now may never be answered. */
export const keptPayments = (state: RootState): PaymentRecord[] =>
  state.paymentRecords
    .filter(({ begun }) => begun > Date.now() - MONTH_MS)
    .map((payment) => (payment.stage === 'sent' ? { ...payment, stage: 'lost' } : payment));
