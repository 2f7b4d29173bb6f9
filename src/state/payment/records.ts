import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import { selectOwner } from '../auth/selectors';
import { getReservationDetailsSuccess } from '../booking/actions';
import type { TravelOptionFlight } from '../booking/types';
import { get_reservation_success } from '../myBooking/actions';
import type { RootState } from '../rootState';
import { openReservation } from '../trip/openReservation';
import type { Wishes } from '../trip/wishes';
import {
  getThirdPartyPaymentStatusSuccess,
  pay_ok,
  payment_aurel_ok,
  verificaiton_transaction_id_ok,
} from './actions';
import { isPaid } from './isPaid';
import { type BookingBefore, isUntouched } from './outcome';
import type { BankReference } from './readings';
import type { PaymentResult } from './types';

/**
 * The life of a payment, from "Confirm" to its end.
 *
 * | stage         | what is known                                             | what it leads to                                                                      |
 * | ------------- | --------------------------------------------------------- | ------------------------------------------------------------------------------------- |
 * | `sent`        | the request is under way                                  | by its answer `paid` or `open`; without one `perhapsPaid`                             |
 * | `open`        | it stands in the booking, to be paid on a page or by code | `paid`, or `perhapsPaid` while money is on its way; left unpaid `givenBack` or `owed` |
 * | `perhapsPaid` | the money may have been taken, or be on its way           | `paid`; when none has come `open`, `givenBack` or `owed`                              |
 * | `owed`        | it stays in the booking, and the money for it isn't there | `paid`; `givenBack` when nobody wants it any more                                     |
 * | `paid`        | the booking has what was wished for, and owes nothing     | the end                                                                               |
 * | `givenBack`   | nothing was paid, and nothing of it is booked             | the end                                                                               |
 *
 * A booking has one record, whoever tries to pay for it and how often. Whoever tries once more is back at `sent`. When
 * that request is refused, the record is again what it was before; the first attempt leaves none.
 *
 * Each attempt for a new trip may make a booking of its own, so it has a record of its own:
 *
 * | the answer         | what is known of the attempt                                                             |
 * | ------------------ | ---------------------------------------------------------------------------------------- |
 * | names a booking    | that is its record from now on, and moves on as above                                    |
 * | refuses            | nothing was booked, and no record stays                                                  |
 * | never came         | `perhapsPaid` without a booking: nobody can be asked, only the traveller can find it out |
 *
 * The last one stays and warns whatever later attempts come to, until its time on the device is over. Several of them for
 * one trip are one record, since there is one thing to find out. Whoever pays once more all the same has decided that for
 * the next booking, and is asked again before the one after it.
 *
 * `pay.ts` sends and hears the answer. After that `settlePayment.ts` asks the reservation and the gateway, and goes by
 * what they say, never by how a page was left or by the clock of the device. Only a provider's word that it was paid
 * counts at once, as `perhapsPaid`. A record also ends when its booking is read for another reason and has been paid.
 * What has received money is never given back.
 */
export type PaymentStage = 'sent' | 'open' | 'perhapsPaid' | 'paid' | 'owed' | 'givenBack';

/** What is paid for: a new trip, extras, another flight, or what a booking owes. */
export type PaymentPurpose = 'trip' | 'extras' | 'flight' | 'balance';

/** One way in which it was tried. The money may still come by an earlier one when the latest has failed. */
export interface PaymentAttempt {
  begun: number;
  /** Without an answer the request may still be under way. */
  isAnswered?: boolean;
  /** Nothing is charged with it: the money comes later. */
  onlyBooks?: boolean;
  /** The money is asked for on a page that opens after the answer. */
  paysAfterwards?: boolean;
  /** What is wished for costs nothing. */
  isFree?: boolean;
  /** Number under which a gateway keeps a record of it. */
  gatewayPaymentId?: string;
  /** With which a bank is asked that gets its customers by a form. */
  bankReference?: BankReference;
  /** What happens on a bank's own page nobody sees. */
  isUnseen?: boolean;
  /** The provider says that it was paid. */
  isExpected?: boolean;
  /** The page with a code that is paid elsewhere. Leaving that page is the usual way to pay. */
  code?: PaymentCode;
}

interface PaymentCode {
  page: string;
  until?: string;
}

export interface PaymentRecord {
  id: string;
  /** The owner of the session in which it was begun, with which it goes. Empty for guests. */
  owner: string;
  stage: PaymentStage;
  purpose: PaymentPurpose;
  /** From the first to the latest. */
  attempts: PaymentAttempt[];
  /** Absent for a new trip until an answer names it. */
  booking?: { key: string; locator: string; firstName: string; lastName: string };
  /** The new trip that it is for, by its own name. */
  tripId?: string;
  /** The flights of a new trip, or the one that a booking is changed to. */
  flights?: string;
  /** With which a new trip begins: until there is a booking, travellers know it by that. */
  firstFlight?: Pick<TravelOptionFlight, 'flightCode' | 'departure'>;
  /** As the booking was when the latest attempt began. */
  before: BookingBefore;
  /** Gives a new trip back. */
  cancellationToken?: string;
  /** The extras, as a difference to what was held before. */
  wishes?: Wishes;
  /** Until when the airline holds the booking, as it said last. */
  until?: string;
  /** When its first flight departs: nothing can be paid at a counter after that. */
  departure?: string;
  /** Serial numbers of the vouchers that stand in the booking. */
  vouchers?: string[];
  /** The traveller has decided to pay once more all the same. */
  isPaidAnyway?: boolean;
  /** Begun on the way to a boarding pass, which doesn't come by itself once it is paid. */
  isAtCheckIn?: boolean;
  /** Who has put its notice away, by `selectOwner`. */
  hiddenFrom?: string[];
}

/** Nobody knows whether it has made a booking. */
export const isLost = ({ stage, booking }: PaymentRecord) => stage === 'perhapsPaid' && !booking;

/** Puts a payment where it stands now. */
export const paymentMoved = createAction<PaymentRecord>('PAYMENT_MOVED');
/** The request was refused: all is as it was before. */
export const paymentRefused = createAction<{ id: string; before?: PaymentRecord }>('PAYMENT_REFUSED');
/** An account is gone, and nobody can log in any more to see what was begun there. */
export const ownerDeleted = createAction<string>('PAYMENTS_OWNER_DELETED');
export const paymentsRestored = createAction<PaymentRecord[]>('PAYMENTS_RESTORED');

/** What can still be given up. Another flight can't, and neither can what a booking owed before. */
export const canGiveUp = ({ wishes, cancellationToken }: PaymentRecord) =>
  Boolean(wishes || cancellationToken);

/** What a booking owed before is no news. */
const isOver = (payment: PaymentRecord) =>
  payment.stage === 'paid' ||
  payment.stage === 'givenBack' ||
  (payment.stage === 'owed' && payment.purpose === 'balance' && !canGiveUp(payment));

const isSamePayment = (payment: PaymentRecord) => (other: PaymentRecord) =>
  other.id === payment.id ||
  (payment.booking
    ? other.booking?.locator === payment.booking.locator
    : isLost(payment) && isLost(other) && other.tripId === payment.tripId && other.owner === payment.owner);

/** In the place of what was known of the same before. */
function withPayment(payments: PaymentRecord[], payment: PaymentRecord): PaymentRecord[] {
  const isSame = isSamePayment(payment);
  const others = payments.filter((other) => !isSame(other));
  if (isOver(payment)) return others;
  // Of a try without an answer, or of another tab that has paid for the same booking.
  const earlier = payments.filter((other) => isSame(other) && other.id !== payment.id);
  const attempts = [...earlier.flatMap((other) => other.attempts), ...payment.attempts];
  const doubtful = earlier.find(({ stage }) => stage === 'perhapsPaid');
  return [...others, { ...payment, stage: doubtful?.stage ?? payment.stage, attempts }];
}

/** A booking that is read and owes nothing shows what has been paid, but not what may still be under way. */
const withoutPaid = (payments: PaymentRecord[], data: PaymentResult['data']) =>
  isPaid({ data })
    ? payments.filter((payment) => payment.booking?.locator !== data.locator || isUntouched(payment, data))
    : payments;

export const paymentsReducer = createReducer<PaymentRecord[]>([], (builder) => {
  builder
    .addCase(paymentMoved, (payments, { payload }) => withPayment(payments, payload))
    // Whoever has decided to pay once more has done so now.
    .addCase(pay_ok, (payments) => payments.map((payment) => ({ ...payment, isPaidAnyway: false })))
    .addCase(paymentRefused, (payments, { payload: { id, before } }) => [
      ...payments.filter((payment) => payment.id !== id),
      ...(before ? [before] : []),
    ])
    .addCase(paymentsRestored, (payments, { payload }) => [...payload, ...payments].reduce(withPayment, []))
    // What money may still come for stays with whoever is there, as a guest's does.
    .addCase(ownerDeleted, (payments, { payload: owner }) =>
      payments
        .filter((payment) => payment.owner !== owner || mayBePaid(payment))
        .map((payment) => (payment.owner === owner ? { ...payment, owner: '' } : payment)),
    )
    .addCase(get_reservation_success, (payments, { payload }) => withoutPaid(payments, payload))
    .addCase(payment_aurel_ok, (payments, { payload }) => withoutPaid(payments, payload.paymentSuccess.data))
    .addCase(verificaiton_transaction_id_ok, (payments, { payload }) =>
      withoutPaid(payments, payload.paymentSuccess.data),
    )
    .addMatcher(
      isAnyOf(getReservationDetailsSuccess, getThirdPartyPaymentStatusSuccess),
      (payments, { payload }) => withoutPaid(payments, payload.payment.data),
    );
});

/** Whether it is for the booking that is open, or the one that was begun for the trip as it is chosen now. */
export function isInPlay(state: RootState, { id, booking }: PaymentRecord): boolean {
  const reservation = openReservation(state);
  return reservation ? booking?.locator === reservation.locator : id === state.payment.paymentId;
}

/** The payment that the open pages have begun, and act on. */
export const paymentInPlay = (state: RootState): PaymentRecord | undefined =>
  state.payments.find((payment) => isInPlay(state, payment));

/** Whether the request was done: the booking looks as before, or can't be read. */
export const isUnheard = ({ stage, purpose, attempts }: PaymentRecord) =>
  stage === 'perhapsPaid' && purpose !== 'balance' && attempts.at(-1)?.isAnswered !== true;

/** The money may still come, from wherever the traveller pays. */
export const isWaiting = ({ stage }: PaymentRecord) => stage === 'open' || stage === 'perhapsPaid';

export const isInTime = ({ until }: { until?: string }) => !until || Date.parse(until) > Date.now();

const earliest = (...times: (string | undefined)[]) =>
  times.reduce((first, time) => (first && (!time || Date.parse(first) < Date.parse(time)) ? first : time));

/** The code with which it can be paid elsewhere, and until when the airline still has what it is for. */
export function codeOf({ attempts, until, departure }: PaymentRecord): PaymentCode | undefined {
  const code = attempts.findLast((attempt) => attempt.code)?.code;
  const payable = code && { ...code, until: earliest(code.until, until, departure) };
  return payable && isInTime(payable) ? payable : undefined;
}

/** Whether the money may be on its way: paying once more may then be paying twice. */
export const mayBePaid = (payment: PaymentRecord) =>
  payment.stage === 'perhapsPaid' ||
  (payment.stage === 'open' &&
    (payment.attempts.some(({ isUnseen }) => isUnseen) || Boolean(codeOf(payment))));

/** Somebody else's wait until they are back. */
export function isOfPresent(state: RootState) {
  const present = selectOwner(state);
  return ({ owner }: PaymentRecord) => !owner || owner === present;
}

/** Payments of the traveller who is there that have come to no end. */
export const waitingPayments = (state: RootState): PaymentRecord[] =>
  state.payments.filter(isOfPresent(state)).filter(({ stage }) => stage !== 'sent');

/** Those whose notice they haven't put away. */
export const shownPayments = (state: RootState): PaymentRecord[] =>
  waitingPayments(state).filter(({ hiddenFrom }) => !hiddenFrom?.includes(selectOwner(state)));

const MONTH_MS = 30 * 24 * 60 * 60 * 1000;

/** What the device keeps of them. What was sent and perhaps not answered may have been paid. */
export const keptPayments = (state: RootState): PaymentRecord[] =>
  state.payments
    .filter(({ attempts: [first] }) => first && first.begun > Date.now() - MONTH_MS)
    .map((payment) => (payment.stage === 'sent' ? { ...payment, stage: 'perhapsPaid' } : payment));
