import { nanoid } from '@reduxjs/toolkit';
import { pick } from 'es-toolkit';
import type { PaymentTransaction } from '@/app/core/records/payments';
import { selectOwner } from '../auth/selectors';
import type { ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import type { Wishes } from '../service/types';
import { journeysOf, wishesIn } from '../trip/journeys';
import { openReservation, reservationAtCheckIn } from '../trip/openReservation';
import { isNothing, nothing } from '../trip/wishes';
import { flightsOf, isUncharged } from './earlier';
import { bankFormOf, chargesAtOnce, isPaid } from './isPaid';
import { nothingBefore, readBefore } from './outcome';
import { isUnheard, paymentInPlay } from './records';
import type { BankReference, PaymentAttempt, PaymentPurpose, PaymentRecord, PaymentResult } from './types';

// How the record of a payment begins, and what is made of it by the answers to each attempt.

const bookingOf = ({ key, locator, passengers: [owner] }: ReservationView): PaymentRecord['booking'] => ({
  key,
  locator,
  firstName: owner?.name ?? '',
  lastName: owner?.surName ?? '',
});

function firstFlightOf(state: RootState): PaymentRecord['firstFlight'] {
  const first = journeysOf(state)[0]?.flight.flight.flights[0];
  return first && pick(first, ['flightCode', 'departure']);
}

const voucherOf = ({ paymentMethodCriteria }: PaymentTransaction) =>
  (paymentMethodCriteria?.voucher as { SerialNumber?: string } | undefined)?.SerialNumber;

interface Beginning extends Pick<PaymentRecord, 'purpose'>, Pick<PaymentAttempt, 'onlyBooks'> {
  transactions?: readonly PaymentTransaction[] | null;
  kind: string;
}

/** The extras that a payment is for. What somebody had on another flight before can't come back to them. */
function wishesFor(state: RootState, purpose: PaymentPurpose): Wishes | undefined {
  if (purpose !== 'extras' && purpose !== 'flight') return undefined;
  const { added, givenUp } = wishesIn(state);
  const wishes = { added, givenUp: purpose === 'flight' ? nothing : givenUp };
  return isNothing(wishes.added) && isNothing(wishes.givenUp) ? undefined : wishes;
}

/** For the moment of "Confirm". What an earlier attempt has left in the booking is still known afterwards. */
export function beginPayment(
  state: RootState,
  { purpose, onlyBooks, transactions, kind }: Beginning,
): { begun: PaymentRecord; before?: PaymentRecord } {
  const reservation = purpose === 'trip' ? undefined : openReservation(state);
  const before = purpose === 'trip' ? undefined : paymentInPlay(state);
  const wishes = wishesFor(state, purpose);
  const isForBalance = purpose === 'extras' && !wishes;
  const vouchers = transactions?.flatMap((transaction) => voucherOf(transaction) ?? []) ?? [];
  const isFree = purpose !== 'trip' && !transactions?.length;
  // What a booking owes isn't changed by it.
  const paysAfterwards = !isForBalance && !chargesAtOnce(kind, transactions);
  const begun: PaymentRecord = {
    ...before,
    id: before?.id ?? nanoid(),
    owner: selectOwner(state),
    stage: 'sent',
    purpose: isForBalance ? 'balance' : purpose,
    attempts: [...(before?.attempts ?? []), { begun: Date.now(), onlyBooks, isFree, paysAfterwards }],
    booking: reservation && bookingOf(reservation),
    tripId: reservation ? before?.tripId : state.booking.tripId,
    flights: purpose === 'flight' ? state.myBooking.flightSelected?.key : flightsOf(state),
    firstFlight: reservation ? before?.firstFlight : firstFlightOf(state),
    before: reservation ? readBefore(reservation) : nothingBefore,
    wishes: isForBalance ? before?.wishes : wishes,
    vouchers: [...(before?.vouchers ?? []), ...vouchers],
    isPaidAnyway: false,
    isAtCheckIn: !state.myBooking.reservation && reservationAtCheckIn(state) !== undefined,
    hiddenFrom: [],
  };
  return { begun, before };
}

/** With what is known of the latest attempt by now. */
export const withAttempt = (payment: PaymentRecord, known: Partial<PaymentAttempt>): PaymentRecord => ({
  ...payment,
  attempts: payment.attempts.map((attempt, position, { length }) =>
    position === length - 1 ? { ...attempt, ...known } : attempt,
  ),
});

/**
 * The booking shows what a request has done whose answer got lost, which is as good as that answer. But no page to pay on
 * has opened then.
 */
export const foundInBooking = (payment: PaymentRecord): PaymentRecord => ({
  ...withAttempt(payment, { isAnswered: true }),
  stage: isUnheard(payment) && payment.attempts.every(isUncharged) ? 'open' : payment.stage,
});

/** The times that the airline names. */
export const timesOf = ({
  bookingInformation,
  journeys,
}: Pick<ReservationView, 'bookingInformation' | 'journeys'>): Pick<PaymentRecord, 'until' | 'departure'> => {
  const departures = journeys
    .filter(({ isCancelled }) => !isCancelled)
    .map(({ fromMinutesLocal }) => fromMinutesLocal * 1000);
  return {
    until: bookingInformation.hold?.expiryTime,
    departure: departures.length ? new Date(Math.min(...departures)).toISOString() : undefined,
  };
};

function bankReferenceOf(result: PaymentResult): BankReference | undefined {
  const paymentMethodIdentifier = result.data.paymentTransactions[0]?.paymentMethod.identifier;
  const referenceNumber = bankFormOf(result)?.postParameters.reference_number;
  return paymentMethodIdentifier && referenceNumber
    ? { paymentMethodIdentifier, referenceNumber }
    : undefined;
}

/** As it stands once the request is answered. */
export function answeredPayment(begun: PaymentRecord, result: PaymentResult): PaymentRecord {
  const { data } = result;
  const answered = withAttempt(begun, {
    isAnswered: true,
    gatewayPaymentId: data.velaMetadata?.externalPayment?.paymentId,
    bankReference: bankReferenceOf(result),
    isUnseen: Boolean(data.redirect_url || bankFormOf(result)),
  });
  return {
    ...answered,
    ...timesOf(data),
    stage: isPaid(result) ? 'paid' : 'open',
    booking: bookingOf(data),
    cancellationToken: begun.purpose === 'trip' ? data.cancellationToken : begun.cancellationToken,
  };
}
