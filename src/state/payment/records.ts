import { createAction, createReducer, isAnyOf, nanoid } from '@reduxjs/toolkit';
import { selectOwner } from '../auth/selectors';
import { getReservationDetailsSuccess } from '../booking/actions';
import type { PaymentTransaction } from '../booking/types';
import { get_reservation_success } from '../myBooking/actions';
import type { Reservation, ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { journeysOf, wishesIn } from '../trip/journeys';
import { openReservation } from '../trip/openReservation';
import { isNothing, type Wishes } from '../trip/wishes';
import {
  getThirdPartyPaymentStatusSuccess,
  payment_aurel_ok,
  verificaiton_transaction_id_ok,
} from './actions';
import { bankFormOf, isPaid } from './isPaid';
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
 * | `paid`        | the reservation system has received money for it          | the end                                                                               |
 * | `givenBack`   | nothing was paid, and nothing of it is booked             | the end                                                                               |
 *
 * Whoever tries once more is back at `sent`. When that request is refused, the record is again what it was before; the
 * first attempt leaves none. `pay.ts` sends and hears the answer. After that `movePayment.ts` asks the reservation system
 * and the gateway, and goes by what they say, never by how a page was left. Only a provider's word that it was paid
 * counts at once, as `perhapsPaid`. A record also ends when its booking is read for another reason and has been paid.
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
  /** Number under which a gateway keeps a record of it. */
  gatewayPaymentId?: string;
  /** What happens on a bank's own page nobody sees. */
  isUnseen?: boolean;
  /** The provider says that it was paid. */
  isExpected?: boolean;
  /** The page with a code that is paid elsewhere. Leaving that page is the usual way to pay. */
  code?: { page: string; until?: string };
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
  /** The name of a new trip, from before it has a booking. */
  tripId?: string;
  /** The flights of a new trip. */
  flights?: string;
  /** How many payments the booking had received, and what it owed, when the latest attempt began. */
  before: { received: number; owed: number };
  /** Gives a new trip back. */
  cancellationToken?: string;
  /** The extras, as a difference to what was held before. */
  wishes?: Wishes;
  /** Until when the booking is held. */
  until?: string;
  /** Serial numbers of the vouchers that stand in the booking. */
  vouchers?: string[];
}

/** Puts a payment where it stands now. */
export const paymentMoved = createAction<PaymentRecord>('PAYMENT_MOVED');
/** The request was refused: all is as it was before. */
export const paymentRefused = createAction<{ id: string; before?: PaymentRecord }>('PAYMENT_REFUSED');
export const paymentsRestored = createAction<PaymentRecord[]>('PAYMENTS_RESTORED');

/** What can still be given up. Another flight can't, and neither can what a booking owed before. */
export const canGiveUp = ({ wishes, cancellationToken }: PaymentRecord) =>
  Boolean(wishes || cancellationToken);

/** What a booking owed before is no news. */
const isOver = (payment: PaymentRecord) =>
  payment.stage === 'paid' ||
  payment.stage === 'givenBack' ||
  (payment.stage === 'owed' && payment.purpose === 'balance' && !canGiveUp(payment));

const isSamePayment =
  ({ id, booking }: PaymentRecord) =>
  (other: PaymentRecord) =>
    other.id === id || (booking !== undefined && other.booking?.locator === booking.locator);

/** Payments that the reservation system has received; one without a key is only wished for. */
export const receivedBy = ({ paymentTransactions }: Pick<Reservation, 'paymentTransactions'>) =>
  paymentTransactions.filter(({ key }) => key).length;

/** Whether the booking is as it was before the latest attempt, whose request was never answered. */
export const isUntouched = (
  { before, attempts }: PaymentRecord,
  booking: Pick<ReservationView, 'paymentTransactions' | 'remainingAmount'>,
) =>
  attempts.at(-1)?.isAnswered !== true &&
  receivedBy(booking) === before.received &&
  booking.remainingAmount === before.owed;

/** A booking that is read and owes nothing shows what has been paid, but not what may still be under way. */
const withoutPaid = (payments: PaymentRecord[], data: PaymentResult['data']) =>
  isPaid({ data })
    ? payments.filter((payment) => payment.booking?.locator !== data.locator || isUntouched(payment, data))
    : payments;

export const paymentsReducer = createReducer<PaymentRecord[]>([], (builder) => {
  builder
    .addCase(paymentMoved, (payments, { payload }) => {
      const isSame = isSamePayment(payload);
      return [...payments.filter((payment) => !isSame(payment)), ...(isOver(payload) ? [] : [payload])];
    })
    .addCase(paymentRefused, (payments, { payload: { id, before } }) => [
      ...payments.filter((payment) => payment.id !== id),
      ...(before ? [before] : []),
    ])
    .addCase(paymentsRestored, (payments, { payload }) => [...payload, ...payments])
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

const bookingOf = ({ key, locator, passengers: [owner] }: ReservationView): PaymentRecord['booking'] => ({
  key,
  locator,
  firstName: owner?.name ?? '',
  lastName: owner?.surName ?? '',
});

const flightsOf = (state: RootState) =>
  journeysOf(state)
    .map(({ flight }) => flight.key)
    .join();

/** Whether it is for the booking that is open, or the last one for the trip that is being booked. */
export function isInPlay(state: RootState, { id, booking, flights }: PaymentRecord): boolean {
  const reservation = openReservation(state);
  if (reservation) return booking?.locator === reservation.locator;
  // Without an answer, and after a reload, the flights tell that it may have been booked already.
  return id === state.payment.paymentId || (!booking && flights === flightsOf(state));
}

export const paymentInPlay = (state: RootState): PaymentRecord | undefined =>
  state.payments.find((payment) => isInPlay(state, payment));

/** The money may still come, from wherever the traveller pays. */
export const isWaiting = ({ stage }: PaymentRecord) => stage === 'open' || stage === 'perhapsPaid';

export const isInTime = ({ until }: { until?: string }) => !until || Date.parse(until) > Date.now();

/** The code with which it can be paid elsewhere. */
export const codeOf = ({ attempts }: PaymentRecord) =>
  attempts.findLast(({ code }) => code && isInTime(code))?.code;

/** Whether the money may be on its way: paying once more may then be paying twice. */
export const mayBePaid = (payment: PaymentRecord) =>
  payment.stage === 'perhapsPaid' ||
  (payment.stage === 'open' &&
    (payment.attempts.some(({ isUnseen }) => isUnseen) || Boolean(codeOf(payment))));

const voucherOf = ({ paymentMethodCriteria }: PaymentTransaction) =>
  (paymentMethodCriteria?.voucher as { SerialNumber?: string } | undefined)?.SerialNumber;

/** Payments of the traveller who is there that have come to no end. */
export function waitingPayments(state: RootState): PaymentRecord[] {
  const present = selectOwner(state);
  return state.payments.filter(({ stage, owner }) => stage !== 'sent' && (!owner || owner === present));
}

const MONTH_MS = 30 * 24 * 60 * 60 * 1000;

/** What the device keeps of them. What was sent and perhaps not answered may have been paid. */
export const keptPayments = (state: RootState): PaymentRecord[] =>
  state.payments
    .filter(({ owner }) => !owner || owner === selectOwner(state))
    .filter(({ attempts: [first] }) => first && first.begun > Date.now() - MONTH_MS)
    .map((payment) => (payment.stage === 'sent' ? { ...payment, stage: 'perhapsPaid' } : payment));

interface Beginning extends Pick<PaymentRecord, 'purpose'>, Pick<PaymentAttempt, 'onlyBooks'> {
  transactions?: readonly PaymentTransaction[] | null;
}

/** For the moment of "Confirm". What an earlier attempt has left in the booking is still known afterwards. */
export function beginPayment(
  state: RootState,
  { purpose, onlyBooks, transactions }: Beginning,
): PaymentRecord {
  const reservation = purpose === 'trip' ? undefined : openReservation(state);
  const earlier = reservation && paymentInPlay(state);
  const wishes = purpose === 'extras' ? wishesIn(state) : undefined;
  const isForBalance = wishes && isNothing(wishes.added) && isNothing(wishes.givenUp);
  const vouchers = transactions?.flatMap((transaction) => voucherOf(transaction) ?? []) ?? [];
  return {
    ...earlier,
    id: earlier?.id ?? nanoid(),
    owner: selectOwner(state),
    stage: 'sent',
    purpose: isForBalance ? 'balance' : purpose,
    attempts: [...(earlier?.attempts ?? []), { begun: Date.now(), onlyBooks }],
    booking: reservation && bookingOf(reservation),
    tripId: reservation ? earlier?.tripId : state.booking.tripId,
    flights: reservation ? undefined : flightsOf(state),
    before: {
      received: reservation ? receivedBy(reservation) : 0,
      owed: reservation?.remainingAmount ?? 0,
    },
    wishes: isForBalance ? earlier?.wishes : wishes,
    vouchers: [...(earlier?.vouchers ?? []), ...vouchers],
  };
}

/** With what is known of the latest attempt by now. */
export const withAttempt = (payment: PaymentRecord, news: Partial<PaymentAttempt>): PaymentRecord => ({
  ...payment,
  attempts: payment.attempts.map((attempt, position, { length }) =>
    position === length - 1 ? { ...attempt, ...news } : attempt,
  ),
});

/** As it stands once the request is answered. */
export function answeredPayment(begun: PaymentRecord, result: PaymentResult): PaymentRecord {
  const { data } = result;
  const answered = withAttempt(begun, {
    isAnswered: true,
    gatewayPaymentId: data.velaMetadata?.externalPayment?.paymentId,
    isUnseen: Boolean(data.redirect_url || bankFormOf(result)),
  });
  return {
    ...answered,
    stage: isPaid(result) ? 'paid' : 'open',
    booking: bookingOf(data),
    cancellationToken: begun.purpose === 'trip' ? data.cancellationToken : begun.cancellationToken,
    until: data.bookingInformation.hold?.expiryTime,
  };
}
